import {type ReactNode, useCallback, useEffect, useRef, useState} from 'react';
import {appConfig, loadInititalConfig} from '#/corvana-core/configuration/app-config';
import {reusableBlockStoreApi, templateStoreApi} from '#/corvana-core/pages/stored-pages';
import {usePluginStore} from '#/corvana-core/plugins/store';
import {getExtensionBuildConfig} from '#/corvana-core/settings/build-config';
import {isExactlyTrue, isSet} from '#/corvana-core/settings/readings';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {hideLaunchScreen} from '#/platform/app';
import {onNetworkBack} from '#/platform/app/network';
import {loadFonts} from '#/platform/fonts';
import {useReturn} from '#/platform/navigation';
import {pauseAfter} from '#/platform/time/pause';
import {ErrorPage} from './error-page';
import {prepareFirstPage} from './first-page';
import {NewVersionAvailable} from './new-version';
import {SplashScreenPage} from './splash-screen';

/** The first screen depends on what the device has stored: without it, a shopper of long standing is welcomed anew. */
function useDeviceIsRead(): boolean {
  const [isRead, setRead] = useState(false);
  useEffect(() => {
    Promise.all([appStorageApi().loaded, templateStoreApi().loaded, reusableBlockStoreApi().loaded, loadFonts()]).then(() =>
      setRead(true),
    );
  }, []);
  return isRead;
}

/**
 * What a store's change draws is painted only after all of its effects have run. Drawn from a state of its own, the first
 * screen is seen before it starts its requests and reports.
 */
function useIsActivated(): boolean {
  const inStore = usePluginStore((state) => state.allPluginsActivated);
  const [isActivated, setActivated] = useState(inStore);
  useEffect(() => setActivated(inStore), [inStore]);
  return isActivated;
}

/**
 * Most starts fail for want of a network: the shopper need not press a button when it is back. The page of errors stays until the
 * shop is there, and a press on its button then only shows that it is loading.
 */
function useFailure(): {isShown: boolean; reload(): void} {
  const status = appConfig.use((config) => config.status);
  const [isLoadingBehind, setLoadingBehind] = useState(false);
  const hasFailed = status === 'error';
  const loadBehind = useCallback(() => {
    setLoadingBehind(true);
    loadInititalConfig().finally(() => setLoadingBehind(false));
  }, []);
  useReturn(hasFailed ? loadBehind : undefined);
  const failures = useRef(0);
  useEffect(() => {
    if (!hasFailed) return;
    const timer = setTimeout(loadBehind, pauseAfter(++failures.current));
    const stopListening = onNetworkBack(loadBehind);
    return () => {
      clearTimeout(timer);
      stopListening();
    };
  }, [hasFailed, loadBehind]);
  return {
    isShown: hasFailed || (status === 'loading' && isLoadingBehind),
    reload: () => (hasFailed ? loadInititalConfig() : setLoadingBehind(false)),
  };
}

/** Shows the app once the shop's plugins and theme are active; until then, or in their place, one of the gates. */
export function AppLoader({children}: {children?: ReactNode}) {
  const failure = useFailure();
  const isTooOld = appConfig.use(({forceUpdate}) => isExactlyTrue(forceUpdate));
  const isActivated = useIsActivated();
  const isRead = useDeviceIsRead();
  const [splashHasEnded, setSplashHasEnded] = useState(false);
  const hasSplash = isSet(getExtensionBuildConfig('app-settings', 'enable_custom_splash', false));

  if (failure.isShown)
    return (
      <Gate>
        <ErrorPage onReload={failure.reload} />
      </Gate>
    );
  if (isTooOld)
    return (
      <Gate>
        <NewVersionAvailable />
      </Gate>
    );
  if (hasSplash && !(isActivated && isRead && splashHasEnded)) {
    return (
      <Gate>
        <SplashScreenPage setTimeoutCompeted={setSplashHasEnded} />
        {isActivated && isRead ? <Ahead /> : null}
      </Gate>
    );
  }
  return isRead ? children : null;
}

/** Works while the splash stands, and ends with it. */
function Ahead(): null {
  useEffect(prepareFirstPage, []);
  return null;
}

/** Takes the place of the launch screen, which the phone has shown since the tap on the app's icon. */
export function Gate({children}: {children: ReactNode}) {
  useEffect(hideLaunchScreen, []);
  return children;
}
