import {useEffect} from 'react';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {getOption} from '#/corvana-core/settings/build-config';
import {View} from '#/platform/views';
import {FullImage} from './app-image';

/**
 * Stays for the time that the build or the theme gives it, even when the shop is ready before. It has that time again after the
 * page of errors: the shop's own pages come meanwhile.
 */
export function SplashScreenPage({setTimeoutCompeted}: {setTimeoutCompeted(ended: boolean): void}) {
  useEffect(() => {
    setTimeoutCompeted(false);
    const time = applyFilters('corvana-splash-screen-timeout', Number(getOption('splash_screen_timeout')));
    const timer = setTimeout(() => setTimeoutCompeted(true), Number(time) || 0);
    return () => clearTimeout(timer);
  }, [setTimeoutCompeted]);

  const Splash = applyFilters('corvana-splash-screen-component', SplashScreenDefaultComponent) || SplashScreenDefaultComponent;
  return <Splash />;
}

export function SplashScreenDefaultComponent() {
  return (
    <View style={{flex: 1, backgroundColor: getOption('splash_color')}}>
      <FullImage name="SPLASH_IMAGE" />
    </View>
  );
}
