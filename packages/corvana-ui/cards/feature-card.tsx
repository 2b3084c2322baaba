/*
 * Stacks an image, an icon and two centred texts in one pressable tile. Image and icon are
 * independent: either, both or neither may show. The tile grows into the spare space of its row,
 * and a press goes through the shared action helper.
 */
import {wholeNumber} from '#/corvana-core/settings/readings';
import {actionOnPressHelper} from '#/corvana-screens/actions/press';
import {lengthOf} from '#/corvana-screens/core-blocks/attributes';
import {Icon} from '#/platform/icons';
import {StyleSheet} from '#/platform/views';
import {AppImage} from '../atoms/app-image';
import type {PressableBlockProps} from '../atoms/presses';
import {useSurface} from '../atoms/surface';
import {ThemeText} from '../atoms/theme-text';
import {PressRow} from '../rows/press-row';

interface Attributes {
  title?: string;
  subTitle?: string;
  iconName?: string;
  /**
   * Read as a whole number; where that gives 0 or nothing usable, the icon is drawn at 18.
   */
  iconSize?: number | string;
  imgSrc?: string;
  /**
   * Sets the width alone. The aspect ratio of 1 makes the height follow, and "contain" fits the
   * image into that square uncropped.
   */
  imgSize?: number | string;
}

/** A small tile for a row of the shop's promises. */
export function FeatureCard(props: PressableBlockProps<Attributes>) {
  const {title, subTitle, iconName, iconSize, imgSrc, imgSize} = props.attributes;
  const {ground, ink} = useSurface();
  return (
    <PressRow onPress={actionOnPressHelper(props)} style={[styles.card, {backgroundColor: ground}]}>
      {imgSrc ? <AppImage uri={imgSrc} resizeMode="contain" style={{width: lengthOf(imgSize, 48), aspectRatio: 1}} /> : null}
      {iconName ? <Icon name={iconName} size={wholeNumber(iconSize) || 18} color={ink()} /> : null}
      <ThemeText fontFamily="bold" color={ink()} style={styles.text}>
        {title}
      </ThemeText>
      <ThemeText size="sm" fontFamily="medium" color={ink()} style={styles.text}>
        {subTitle}
      </ThemeText>
    </PressRow>
  );
}

const styles = StyleSheet.create({
  card: {flexGrow: 1, alignItems: 'center', gap: 4, paddingVertical: 12, paddingHorizontal: 8},
  text: {textAlign: 'center'},
});
