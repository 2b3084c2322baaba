/*
 * Draws a picture pinned to a corner of its page and hands the configured action to the page when
 * it is tapped. The settings and the corner are read anew at each render.
 */
import {wholeNumber} from '#/corvana-core/settings/readings';
import type {BlockViewProps} from '#/corvana-core/types';
import {useTexts} from '#/corvana-screens/texts/translations';
import {Image} from '#/platform/images';
import {StyleSheet, Touchable} from '#/platform/views';
import {corner, getSettings} from './settings';

export function HomeFloatButton({onAction}: BlockViewProps) {
  const {t} = useTexts();
  const {image, verticalMargin, corvanaAction} = getSettings();
  // Without a picture it would be a hole in the page that swallows taps.
  if (!image?.url) return null;
  // The setting wraps the action in a member of the same name. Without an action the button still
  // shows, but a tap does nothing.
  const action = corvanaAction?.corvanaAction;
  // Only the vertical distance can be configured; the one to the side is fixed in the styles.
  const {isTop, isLeft} = corner();
  const margin = wholeNumber(verticalMargin, 20);
  return (
    <Touchable
      accessibilityRole="button"
      accessibilityLabel={action?.title || t('Open offer')}
      onPress={() => action && void onAction(action)}
      style={[styles.button, isTop ? {top: margin} : {bottom: margin}, isLeft ? styles.left : styles.right]}
    >
      <Image source={image.url} fit="contain" style={styles.picture} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: {position: 'absolute', zIndex: 10},
  left: {left: 20},
  right: {right: 20},
  picture: {width: 60, height: 60},
});
