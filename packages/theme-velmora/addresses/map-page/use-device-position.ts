import {useEffect, useState} from 'react';
import {onAppState} from '#/platform/app';
import {currentPosition, type Position} from '#/platform/location';

/** For the dot on the map: taken when the location is allowed, and each time the shopper comes back to the app. */
export function useDevicePosition(isAllowed: boolean): Position | undefined {
  const [position, setPosition] = useState<Position>();
  useEffect(() => {
    if (!isAllowed) return;
    const locate = () =>
      currentPosition({timeout: 60_000, maxAge: 10_000}).then(setPosition, (error) =>
        console.warn('The map shows no dot for the device:', error),
      );
    void locate();
    return onAppState((state) => void (state === 'active' && locate()));
  }, [isAllowed]);
  return position;
}
