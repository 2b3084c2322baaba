import {useState} from 'react';
import {windowSize} from '#/platform/device';
import {CorvanaRemoteImage} from '../primitives/remote-image';

/** A picture of the app over the whole window. */
export function FullImage({name}: {name: string}) {
  const [{width, height}] = useState(windowSize);
  return <CorvanaRemoteImage name={name} resizeMode="contain" style={{width, height}} />;
}
