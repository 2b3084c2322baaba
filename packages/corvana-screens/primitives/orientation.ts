import {useWindowSize} from '#/platform/device';

/** The space that the app has; changes when the phone is turned. */
export function useOrientation(): {screenWidth: number; screenHeight: number} {
  const {width, height} = useWindowSize();
  return {screenWidth: width, screenHeight: height};
}
