/*
 * Fills the screen with a picture viewer, fed by the parameters of the action that opened the
 * page. Each picture gets the size left over by the safe areas and the close bar. The close button
 * and the viewer's own closing both send GO_BACK.
 */
import {useMemo, useState} from 'react';
import {asList} from '#/corvana-core/templates/values';
import type {Action, OnAction} from '#/corvana-core/types';
import {numberOf} from '#/corvana-screens/core-blocks/attributes';
import {t} from '#/corvana-screens/texts/translations';
import {useWindowSize} from '#/platform/device';
import {useSafeAreaInsets} from '#/platform/safe-area';
import {StyleSheet, View} from '#/platform/views';
import {ZoomViewer} from '#/platform/zoom';
import {AppTouchable} from '../primitives/app-touchable';
import {Glyph} from '../primitives/glyph';

/**
 * Both the height of the close bar and the amount taken off the pictures' height, so that the two
 * cannot drift apart.
 */
const BAR_HEIGHT = 50;

/** The pictures with which its page was opened, over the whole screen. */
export function ZoomableSwiper({currentAction, onAction}: {currentAction?: Action; onAction?: OnAction}) {
  const {imageList, index: first} = currentAction?.params ?? {};
  const window = useWindowSize();
  const {top, bottom} = useSafeAreaInsets();
  // The opening index is read once, and the first picture is the fallback. After that the viewer's
  // swipes move it.
  const [index, setIndex] = useState(numberOf(first) ?? 0);
  // A window 800 high with insets of 40 and 30 leaves 800 - 40 - 30 - 50 = 680 for a picture.
  const [width, height] = [window.width, window.height - top - bottom - BAR_HEIGHT];
  // Swiping redraws this component through `setIndex`. The memo keeps the array the same until the
  // list or the size changes.
  const images = useMemo(() => asList<string>(imageList).map((url) => ({url, width, height})), [imageList, width, height]);
  const close = () => onAction?.({action: 'GO_BACK'});
  return (
    <View style={[styles.screen, {height: window.height, paddingTop: top, paddingBottom: bottom}]}>
      <AppTouchable accessibilityLabel={t('Close')} onPress={close} style={styles.close}>
        <Glyph name="x" size={30} status="white" />
      </AppTouchable>
      <ZoomViewer images={images} index={index} onIndex={setIndex} onClose={close} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {backgroundColor: '#000000'},
  close: {alignSelf: 'flex-end', height: BAR_HEIGHT, justifyContent: 'center', paddingHorizontal: 12},
});
