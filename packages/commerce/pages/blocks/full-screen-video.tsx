/*
 * Takes the video's address and size from the action that opened the page, not from the block's
 * attributes, and plays it with a close button that sends GO_BACK. The button is drawn after the
 * video so that it lies on top.
 */
import {usePageState} from '#/corvana-core/state/page-state';
import type {BlockViewProps} from '#/corvana-core/types';
import {CorvanaVideo} from '#/corvana-screens/core-blocks/video/corvana-video';
import {useTexts} from '#/corvana-screens/texts/translations';
import {AppTouchable} from '#/corvana-ui/atoms/app-touchable';
import {osName} from '#/platform/device';
import {Icon} from '#/platform/icons';
import {StyleSheet, View} from '#/platform/views';

type Source = {url?: string; width?: number; height?: number};

/** The video that the page was opened with, again and again on a black screen. */
export function FullScreenVideo(props: BlockViewProps) {
  const {t} = useTexts();
  const source = usePageState((state) => state.currentAction?.params?.source as Source | undefined);
  // This check has to stay below the hooks, which must run in the same order on each render.
  if (!source?.url) return null;
  const {url: sourceUrl, width, height} = source;
  const video = {sourceUrl, meta: {width, height}};
  return (
    <View style={styles.screen}>
      <CorvanaVideo {...props} attributes={{video, controls: true, forceDefaultControls: true, repeat: true}} />
      <AppTouchable
        accessibilityLabel={t('Close')}
        hitSlop={10}
        onPress={() => props.onAction({action: 'GO_BACK'})}
        style={[styles.close, {top: osName() === 'ios' ? 64 : 18}]}
      >
        <Icon name="x" size={22} color="#ffffff" />
      </AppTouchable>
    </View>
  );
}

/**
 * The button is placed by end and not by right, so it changes sides in right-to-left layouts.
 */
const styles = StyleSheet.create({
  screen: {flex: 1, justifyContent: 'center', backgroundColor: '#000000'},
  close: {position: 'absolute', end: 18, padding: 6, borderRadius: 20, backgroundColor: '#00000066'},
});
