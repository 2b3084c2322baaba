/*
 * Builds the app's element tree from the outside in. The outer component sets the overlay root,
 * the theme and an error boundary around the app; the next one starts the session, registers the
 * actions of the configuration and lets filters wrap what is drawn. Innermost stand the providers
 * for queries, state and checkout, with the sheets and the screens below them. The state factory
 * and the screens' element are made once for the module, so drawing again reuses both.
 */
import {type ComponentType, useEffect, useLayoutEffect} from 'react';
import {initSession} from '#/corvana-core/analytics/session';
import {appConfig} from '#/corvana-core/configuration/app-config';
import {log} from '#/corvana-core/developer-log/log';
import {emitEvent} from '#/corvana-core/hooks/events';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {ConfigLoader} from '#/corvana-core/pages/config-loader';
import {corvana} from '#/corvana-core/registry/corvana';
import {getOption} from '#/corvana-core/settings/build-config';
import {AppStateProvider, createAppStateStore} from '#/corvana-core/state/app-state';
import {ModalAlertProvider} from '#/corvana-ui/alert/modal-alert';
import {styles} from '#/corvana-ui/theme/tokens';
import {restartApp} from '#/platform/app';
import {type CheckoutSheetConfiguration, CheckoutSheetProvider} from '#/platform/checkout-sheet';
import {OverlayRoot} from '#/platform/overlays';
import {PaymentSheet} from '#/platform/payment/sheet';
import {QueryClientProvider, queryClient} from '#/platform/query';
import {AccountChooserSheet} from '#/platform/social-login/sheet';
import {CvThemeProvider} from '#/uikit/theme/theme-provider';
import {AppLoader, Gate} from '../gates/app-loader';
import {ErrorPage} from '../gates/error-page';
import {Boundary} from '../layout/boundary';
import {App} from '../navigation/navigators';
import {ThemeProvider} from '../styles/theme';
import {CustomRoots} from './custom-roots';
import {LanguageSwitcher} from './language';

/** The view that the phone or the browser creates. */
export function CustomCorvanaApp() {
  // The theme and the overlay root stand outside the boundary, so the error page still has both;
  // an error thrown by either of these two is not caught here.
  return (
    <OverlayRoot>
      <CvThemeProvider styles={styles}>
        <Boundary
          name="The app"
          instead={() => (
            <Gate>
              <ErrorPage onReload={restartApp} />
            </Gate>
          )}
        >
          <ModalAlertProvider />
          <CorvanaApp />
        </Boundary>
      </CvThemeProvider>
    </OverlayRoot>
  );
}

/** The app itself, as a package may have wrapped it. */
export function CorvanaApp() {
  useEffect(() => {
    initSession();
    log('app open');
    emitEvent('appOpen');
  }, []);

  // The whole configuration, since packages that it has activated may wrap the app or add to its root.
  const {actions} = appConfig.use();
  // A layout effect runs before the ordinary effects of the same commit, so actions that are there
  // at the first drawing are registered before 'appOpen' is emitted.
  useLayoutEffect(() => {
    if (actions) corvana.actions.registerServerActions(actions);
  }, [actions]);

  // The filters run at every drawing and have to give the same component each time: for another
  // one React discards the tree below, with its state, and builds it anew.
  const Wrapped = applyFilters<ComponentType>('wrap-corvana-app-component', AppComponent);
  return <Wrapped />;
}

/**
 * Runs at each drawing of AppComponent, not once at loading. Filters get the finished defaults and
 * have the last word.
 */
function checkoutSheetConfiguration(): CheckoutSheetConfiguration {
  const barColor = getOption('toolbar_color');
  const barTextColor = getOption('toolbar_text_color');
  return applyFilters('corvana-checkout-sheet-configuration', {
    colorScheme: 'light',
    colors: {
      ios: {backgroundColor: barColor, tintColor: barTextColor},
      android: {
        backgroundColor: '#ffffff',
        progressIndicator: barTextColor,
        headerBackgroundColor: barColor,
        headerTextColor: barTextColor,
      },
    },
  });
}

const createAppState = createAppStateStore();

/** Always the same element: a change of the configuration draws what the packages add around the screens, not the screens. */
const screens = (
  <AppLoader>
    <App />
  </AppLoader>
);

export function AppComponent() {
  return (
    <ThemeProvider>
      <QueryClientProvider client={queryClient}>
        <AppStateProvider createStore={createAppState}>
          <CheckoutSheetProvider configuration={checkoutSheetConfiguration()}>
            <LanguageSwitcher />
            <ConfigLoader />
            <PaymentSheet />
            <AccountChooserSheet />
            <CustomRoots />
            {screens}
          </CheckoutSheetProvider>
        </AppStateProvider>
      </QueryClientProvider>
    </ThemeProvider>
  );
}
