import {type ReactNode, useEffect, useImperativeHandle, useRef, useState} from 'react';
import NativeMap, {Marker as NativeMarker} from 'react-native-maps';
import type {Position, Region} from '../location/types';
import {useTimer} from '../time/timers';
import type {MapViewProps, MarkerProps} from './types';

export type {MapHandle, MapViewProps, MarkerProps} from './types';

const MIDDLE = {x: 0.5, y: 0.5};
const TIME_TO_DRAW = 500;

export function MapView({initialRegion, onRegion, handle, ...props}: MapViewProps): ReactNode {
  const map = useRef<NativeMap>(null);
  const isReady = useRef(false);

  async function stop(): Promise<Position | undefined> {
    // Android ends the app when a map is asked that has not been made yet.
    if (!isReady.current) return undefined;
    try {
      const {center} = await map.current!.getCamera();
      map.current?.setCamera({center});
      return center;
    } catch (error) {
      console.warn('The map did not tell where it stands:', error);
      return undefined;
    }
  }
  useImperativeHandle(handle, () => ({animateTo: (region) => map.current?.animateToRegion(region), stop}));

  return (
    <NativeMap
      {...props}
      ref={map}
      initialRegion={initialRegion}
      onMapReady={() => {
        isReady.current = true;
      }}
      onRegionChangeComplete={(region: Region) => onRegion?.(region)}
      // A tilted map tells the middle of all that is seen, up to the horizon. That is streets away from the middle of the view.
      pitchEnabled={false}
      userInterfaceStyle="light"
      renderToHardwareTextureAndroid
      moveOnMarkerPress={false}
      toolbarEnabled={false}
    />
  );
}

/** The map keeps a picture of the view, taken once the pictures inside it have had time to appear. */
export function Marker({at, ...props}: MarkerProps): ReactNode {
  const [isDrawn, setDrawn] = useState(false);
  const after = useTimer();
  useEffect(() => after(TIME_TO_DRAW, () => setDrawn(true)), [after]);
  return <NativeMarker {...props} coordinate={at} anchor={MIDDLE} tracksViewChanges={!isDrawn} />;
}
