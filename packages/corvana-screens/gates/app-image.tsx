import {useState} from 'react';
import {windowSize} from '#/platform/device';
import {CorvanaRemoteImage} from '../primitives/remote-image';

/** A picture of the app over the whole window. */
export function FullImage({name}: {name: string}) {
  const [size] = useState(windowSize);
  return <CorvanaRemoteImage name={name} resizeMode="contain" style={size} />;
}
