/*
 * Opens a size chart's web page in a modal window, with a thin bar that grows while the page
 * loads. The caller owns the visible flag; the close button and the modal both report through
 * onClose, and a tap beside the window does not close it.
 */
import {useMemo, useState} from 'react';
import {useTexts} from '#/corvana-screens/texts/translations';
import {Modal, showAlert} from '#/platform/overlays';
import {StyleSheet, View} from '#/platform/views';
import {WebView} from '#/platform/web-view';
import {CloseButton} from '../close-button';

export function SizeChart({visible, onClose, url}: {visible: boolean; onClose(): void; url: string}) {
  const {t} = useTexts();
  return (
    <Modal testID="modal" name={t('Size Chart')} visible={visible} onClose={onClose} closeOnBackdrop={false}>
      <View style={styles.window}>
        <ProgressBarWebview uri={url} />
        <CloseButton size={18} top={12} end={12} onPress={onClose} />
      </View>
    </Modal>
  );
}

function ProgressBarWebview({uri}: {uri: string}) {
  const [progress, setProgress] = useState(0);
  // Set by the first finished load and not reset here, so the bar does not return afterwards.
  const [isLoaded, setLoaded] = useState(false);
  // The memo keeps one source object per address, since every progress report renders this
  // component again. Progress is a fraction: 0.4 draws the bar 40% wide. Load errors and messages
  // from the page appear as alerts.
  return (
    <>
      <WebView
        source={useMemo(() => ({uri}), [uri])}
        onProgress={setProgress}
        onLoadEnd={() => setLoaded(true)}
        onError={({description}) => showAlert(`Webview error: ${description}`)}
        onMessage={({data}) => showAlert(data)}
        style={styles.page}
      />
      {isLoaded ? null : <View style={[styles.progress, {width: `${progress * 100}%`}]} />}
    </>
  );
}

const styles = StyleSheet.create({
  window: {width: '92%', height: '75%', borderRadius: 12, overflow: 'hidden', backgroundColor: '#FFFFFF'},
  page: {flex: 1},
  progress: {position: 'absolute', top: 0, start: 0, height: 3, backgroundColor: '#1B1B1B'},
});
