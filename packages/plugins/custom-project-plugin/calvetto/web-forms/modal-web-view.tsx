/*
 * Shows a web page in a full-size modal, with a loading bar and a button to close it. The modal
 * adds the frame and hands the remaining props to the inner component, which keeps the address and
 * the progress. That address is fixed when the inner component mounts, so another uri takes effect
 * only with a new mount.
 */
import {useMemo, useState} from 'react';
import {shopOrigins} from '#/commerce/web-view/shop-origins';
import {isTrustedSender, type WebViewMessage} from '#/corvana-screens/web-view/messages';
import {Icon} from '#/platform/icons';
import {Modal, showAlert} from '#/platform/overlays';
import {useSafeAreaInsets} from '#/platform/safe-area';
import {StyleSheet, Touchable, View} from '#/platform/views';
import {WebView} from '#/platform/web-view';

interface PageProps {
  uri: string;
  /** Hears only the opened site and the shop's own: a link may have led anywhere. */
  onMessage(message: WebViewMessage): void;
}

export function ProgressBarWebview({uri, onMessage}: PageProps) {
  // A token that is renewed meanwhile must not load the half-filled form anew.
  const [startUrl] = useState(uri);
  // Each progress step renders this component again. Keeping one source object through those
  // renders avoids handing the web view a new one, which it could take for a new page to load.
  const source = useMemo(() => ({uri: startUrl}), [startUrl]);
  // Runs from 0 to 1, as the bar's width is this times 100: 0.4 draws 40%.
  const [progress, setProgress] = useState(0);
  // Nothing sets this back to false, so the bar belongs to the first load, and following a link
  // inside the page does not bring it back.
  const [isLoaded, setIsLoaded] = useState(false);
  return (
    <View style={styles.fill}>
      <WebView
        source={source}
        style={styles.fill}
        onProgress={setProgress}
        onLoadEnd={() => setIsLoaded(true)}
        onError={({description}) => showAlert(`Webview error: ${description}`)}
        onMessage={(message) => isTrustedSender(message.url, {startUrl, shopOrigins: shopOrigins()}) && onMessage(message)}
      />
      {isLoaded ? null : <View accessibilityRole="progressbar" style={[styles.bar, {width: `${progress * 100}%`}]} />}
    </View>
  );
}

export function ModalWebview({visible, close, ...page}: PageProps & {visible: boolean; close(): void}) {
  // The top inset is used twice. The screen's padding moves the page down but not the absolutely
  // placed button, which therefore adds the inset itself: 47 puts it at 59.
  const {top, bottom} = useSafeAreaInsets();
  return (
    <Modal visible={visible} onClose={close} place="full" motion="slide" testID="modal">
      <View style={[styles.screen, {paddingTop: top, paddingBottom: bottom}]}>
        <ProgressBarWebview {...page} />
        <Touchable
          accessibilityRole="button"
          accessibilityLabel="Close"
          hitSlop={8}
          onPress={close}
          style={[styles.close, {top: top + 12}]}
        >
          <Icon name="x" size={20} color="#FFFFFF" />
        </Touchable>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  fill: {flex: 1},
  screen: {flex: 1, backgroundColor: '#FFFFFF'},
  bar: {position: 'absolute', top: 0, start: 0, height: 3, backgroundColor: '#2563EB'},
  close: {position: 'absolute', end: 12, padding: 8, borderRadius: 18, backgroundColor: 'rgba(0, 0, 0, 0.5)'},
});
