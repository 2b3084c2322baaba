/*
 * Shows a floating picture at the edge of the page when the settings ask for it, and opens the
 * game's web page in a modal on a press. Settings are read once, while the order tile is followed
 * in the app's state and moves the button.
 */
import {useMemo, useState} from 'react';
import {isLooselyTrue, wholeNumber} from '#/corvana-core/settings/readings';
import {useAppStorage} from '#/corvana-core/state/app-storage';
import {osName} from '#/platform/device';
import {Image} from '#/platform/images';
import {Modal} from '#/platform/overlays';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {WebView} from '#/platform/web-view';
import {trackBoth} from '../../analytics/track';
import {color, font} from '../../design/tokens';
import {getSettings} from '../../settings/settings';

/** Floats at the edge of the home page and opens the shop's game. */
export function GameButton() {
  // `getSettings` is passed as the initialiser and runs only at mounting, so a later change of
  // settings does not reach a button that is already drawn.
  const [{show_game_button, floating_button_url, floating_button_size, game_url}] = useState(getSettings);
  const hasOrderTile = useAppStorage((state) => Boolean(state.orderTile));
  const [isOpen, setOpen] = useState(false);
  // Opening, closing or a change of the order tile redraws the component; the memo keeps those
  // redraws from giving the web view a new source object.
  const game = useMemo(() => ({uri: game_url ?? ''}), [game_url]);
  // This return has to stay below the hooks, since React needs them to run in the same order at
  // each draw.
  if (!isLooselyTrue(show_game_button)) return null;

  // 0 stands for no usable size and leads to the default of 30 by 151. A size of 60 gives a square
  // of 60 by 60.
  const size = wholeNumber(floating_button_size, 0);
  const open = () => {
    trackBoth('floating_widget_clicked', {});
    setOpen(true);
  };
  const close = () => setOpen(false);
  // The button stands 125 above the bottom with an order tile and 250 without one.
  return (
    <>
      <Touchable
        accessibilityRole="button"
        accessibilityLabel="Play the game"
        activeOpacity={0.8}
        onPress={open}
        style={[styles.button, {bottom: hasOrderTile ? 125 : 250, zIndex: osName() === 'ios' ? -1 : 0}]}
      >
        <Image source={floating_button_url ?? ''} fit="contain" style={{width: size || 30, height: size || 151}} />
      </Touchable>
      <Modal visible={isOpen} onClose={close} name="Game">
        <View style={styles.box}>
          <View style={styles.frame}>
            <WebView source={game} style={styles.page} />
          </View>
          <Touchable accessibilityRole="button" accessibilityLabel="Close" hitSlop={10} onPress={close} style={styles.close}>
            <Text maxFontSizeMultiplier={1.4} style={styles.cross}>
              X
            </Text>
          </Touchable>
        </View>
      </Modal>
    </>
  );
}

/**
 * Only the frame has `overflow: 'hidden'`. On the box it would cut off the close button, which
 * hangs 10 over the corner; of the side margin of 14 that leaves 4.
 */
const styles = StyleSheet.create({
  button: {position: 'absolute', end: 0, overflow: 'hidden', borderTopStartRadius: 16, borderBottomStartRadius: 16},
  // The margins leave the close button, which stands over the corner, on the screen.
  box: {alignSelf: 'stretch', height: '90%', marginHorizontal: 14},
  frame: {flex: 1, overflow: 'hidden', borderRadius: 10, backgroundColor: color.black},
  page: {flex: 1},
  close: {
    position: 'absolute',
    top: -10,
    end: -10,
    width: 30,
    height: 30,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 15,
    backgroundColor: color.white,
    boxShadow: '0 1px 4px rgba(0, 0, 0, 0.3)',
  },
  cross: {color: color.black, fontFamily: font.family.gotham_bold},
});
