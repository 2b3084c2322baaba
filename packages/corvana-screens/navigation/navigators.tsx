import {memo, useEffect, useState} from 'react';
import {CoreEvents, emitEvent} from '#/corvana-core/hooks/events';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {usePluginStore} from '#/corvana-core/plugins/store';
import {appSettings, getExtensionBuildConfig, getOption} from '#/corvana-core/settings/build-config';
import {isSet} from '#/corvana-core/settings/readings';
import {useIsSignedIn} from '#/corvana-core/state/user';
import {hideLaunchScreen} from '#/platform/app';
import {NavigationContainer} from '#/platform/navigation';
import {joinParts} from '#/platform/values';
import {isReadyRef, popToTop, replace} from '../actions/navigation';
import {Boundary} from '../layout/boundary';
import {useNavigationTheme} from './appearance';
import {BottomBar, TopBar} from './bar-slots';
import {MainStackScreen} from './main-stack';

const Nothing = (_: {isReady: boolean}) => null;

/** What the browser calls the page. */
const documentTitle = {
  formatter: (options: {title?: string} | undefined) => joinParts([options?.title?.trim(), getOption('appname')], ' | '),
};

/** That the navigator has become ready is nothing to draw them again for. */
const Screens = memo(function Screens() {
  return (
    <>
      <TopBar />
      <MainStackScreen />
      <BottomBar />
    </>
  );
});

/** All screens of the app. */
export function App() {
  const isActivated = usePluginStore((state) => state.allPluginsActivated);
  const theme = useNavigationTheme();
  const [isReady, setReady] = useState(false);

  useEffect(() => {
    // With a splash page of its own, the app has hidden the launch screen before.
    if (isActivated && !isSet(getExtensionBuildConfig('app-settings', 'enable_custom_splash'))) hideLaunchScreen();
  }, [isActivated]);

  useEffect(() => {
    if (isReady) emitEvent(CoreEvents.APP_LOADED);
  }, [isReady]);

  if (!isActivated) return null;
  const CustomView = applyFilters('app-custom-views', Nothing);
  return (
    <NavigationContainer
      theme={theme}
      documentTitle={documentTitle}
      onReady={() => {
        isReadyRef.current = true;
        setReady(true);
      }}
    >
      <AuthStateManager isReady={isReady} />
      <Boundary name="The app's custom view" instead={() => null}>
        <CustomView isReady={isReady} />
      </Boundary>
      <Screens />
    </NavigationContainer>
  );
}

/** Leads whoever signs out of an app that insists on signing in back to its beginning. */
export function AuthStateManager({isReady}: {isReady: boolean}) {
  const isSignedIn = useIsSignedIn();
  const mustSignIn = appSettings.getExtensionOptionAsBoolean('app-settings', 'app_force_login');
  useEffect(() => {
    if (!isReady || !mustSignIn || isSignedIn) return;
    popToTop();
    replace('OnboardingScreen', {pageId: 'Onboarding'});
  }, [isReady, mustSignIn, isSignedIn]);
  return null;
}
