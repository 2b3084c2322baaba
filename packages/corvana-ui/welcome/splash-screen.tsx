import {getOption} from '#/corvana-core/settings/build-config';
import {textOf} from '#/corvana-screens/core-blocks/attributes';
import {CorvanaRemoteImage} from '#/corvana-screens/primitives/remote-image';
import {useWindowSize} from '#/platform/device';
import {View} from '#/platform/views';

/** The splash picture on the splash colour. It never moves on by itself. */
export function SplashScreen() {
  const {width, height} = useWindowSize();
  return (
    <View style={{backgroundColor: textOf(getOption('splash_color'))}}>
      <CorvanaRemoteImage name="SPLASH_IMAGE" resizeMode="contain" style={{width, height}} />
    </View>
  );
}
