/** The shop's own web flows inside the app, such as booking a vet. Only for a customer who is signed in. */
import {useMemo, useRef, useState} from 'react';
import {useUser} from '#/corvana-core/state/user';
import type {BlockViewProps, OnAction} from '#/corvana-core/types';
import {usePageTitle} from '#/corvana-screens/navigation/core-routes';
import {useHardwareBack, useSwipesOfPage} from '#/corvana-screens/web-view/back';
import {useLeaveGuard} from '#/platform/navigation';
import {Spinner, StyleSheet, Text, View} from '#/platform/views';
import {WebView, type WebViewHandle} from '#/platform/web-view';
import {color, font, spacing} from '../../design/tokens';
import {useCustomersOnly} from '../../shell/customers-only';
import {VERIFYING, Waiting} from '../status/status-views';
import type {BookingStage} from './booking';
import {BRIDGE_SCRIPT} from './bridge';
import {showConfirmation} from './confirmation';
import {ExitAlert} from './exit-alert';
import {handleMessage, type WebScreen} from './messages';
import {getUrlToLoad, isTrusted, pageSource} from './page-address';

/**
 * Used where nobody awaits the action, so a rejected promise ends in the log and not as an
 * unhandled one.
 */
const logFailure = (error: unknown) => console.error('The web page could not be left:', error);

/**
 * Gates the page. useCustomersOnly is given the action that would open this same page again, with
 * its pageData. ShopPage, and with it the web view, is mounted only once there is an address.
 */
export function WebViewPage({onAction, blockData, currentAction}: BlockViewProps) {
  const {user, isLoggedin} = useUser();
  const pageData = pageSource(blockData, currentAction);
  useCustomersOnly({action: 'OPEN_INAPP_PAGE', pageId: 'WebViewPage', params: {resetNavigation: true, pageData}}, onAction);

  // The address is built from the user, so getUrlToLoad is not called before someone is signed in.
  const url = isLoggedin ? getUrlToLoad(pageData, user) : '';
  // Only the boolean true switches the question off. A missing parameter, or the text "true",
  // leaves it on.
  return url ? <ShopPage url={url} asksFirst={currentAction?.params?.bypassAlert !== true} onAction={onAction} /> : null;
}

function ShopPage({url, asksFirst, onAction}: {url: string; asksFirst: boolean; onAction: OnAction}) {
  const page = useRef<WebViewHandle>(null);
  // Title, spinner and guard all cause renders here. The memo hands the web view the same source
  // object through them, and a new one only when the address changes.
  const source = useMemo(() => ({uri: url}), [url]);
  const [, setTitle] = usePageTitle();
  const [isLoading, setLoading] = useState(true);
  const [loadError, setLoadError] = useState('');
  const [stage, setStage] = useState<BookingStage>('page');
  const [hasUnsavedChanges, setUnsaved] = useState(false);
  const [canGoBack, setCanGoBack] = useState(false);
  // The prop is only the starting value. From then on this state goes one way, to false, and the
  // guard stays off until the page is mounted anew.
  const [mayAsk, setMayAsk] = useState(asksFirst);
  // The function is wrapped in an object because a state setter given a bare function would call
  // it at once as an updater, and the shopper would leave unasked.
  const [question, setQuestion] = useState<{leave(): void}>();
  const askToLeave = (leave: () => void) => setQuestion({leave});

  // Both must hold: the web page has reported unsaved changes, and asking is still allowed. The
  // guard passes its way out to askToLeave, which keeps it until the alert is answered.
  useLeaveGuard(hasUnsavedChanges && mayAsk, askToLeave);
  useSwipesOfPage(canGoBack);
  // The way back meets the guard like any other.
  useHardwareBack(() => {
    // The handler answers synchronously and cannot wait for the action, so a failure is caught
    // here.
    onAction({action: 'GO_BACK'}).catch(logFailure);
    return true;
  });

  // Everything a message from the web page can do to this screen. It is rebuilt with each render,
  // so handleMessage gets the current onAction and address.
  const screen: WebScreen = {
    loadedUrl: url,
    onAction,
    setTitle,
    setUnsaved,
    askToLeave,
    stopAsking: () => setMayAsk(false),
    post: (message) => page.current?.post(JSON.stringify(message)),
    showConfirmation: (text) => page.current && showConfirmation(page.current, text),
    show(next) {
      // The guard must go off together with the change of stage. ExitAlert is drawn only in the
      // stage "page", so a guard still on would hold the shopper back with no question to answer.
      setMayAsk(false);
      setStage(next);
    },
  };

  // Closes the alert, then goes the way the guard had held up. The variable still has this
  // render's value after the state is cleared, so the call below finds its function.
  function leave() {
    setQuestion(undefined);
    question?.leave();
  }

  // Any stage but "page" takes the web view off the screen. This return has to stay below the
  // hooks, which must run in the same order on every render.
  if (stage !== 'page') return <Waiting title={VERIFYING} stepMs={30} isFull={stage === 'answered'} />;
  return (
    <View style={styles.page}>
      {loadError ? (
        <Text accessibilityRole="alert" style={styles.error}>
          {loadError}
        </Text>
      ) : null}
      <WebView
        handle={page}
        testID="web-view-page"
        source={source}
        script={isTrusted(url) ? BRIDGE_SCRIPT : undefined}
        onMessage={(message) => void handleMessage(message, screen)}
        onLoadEnd={() => setLoading(false)}
        swipes
        onNavigate={(page) => setCanGoBack(page.canGoBack)}
        // Of a page that does not come at all, the web view tells by itself.
        onError={({status}) => status && setLoadError(`HTTP error: ${status}`)}
      />
      {isLoading && (
        <View pointerEvents="none" style={[StyleSheet.absoluteFill, styles.middle]}>
          <Spinner size="large" color={color.dark_orange} />
        </View>
      )}
      <ExitAlert visible={Boolean(question)} onLeave={leave} onStay={() => setQuestion(undefined)} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: color.white},
  middle: {alignItems: 'center', justifyContent: 'center'},
  error: {padding: spacing.base, textAlign: 'center', fontFamily: font.family.lato_regular, color: color.errorText},
});
