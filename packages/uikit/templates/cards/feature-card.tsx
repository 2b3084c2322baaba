/*
 * Draws a pressable card that stacks an optional picture, an icon, a title and a subtitle. The
 * press is built from the block's whole props, so the card itself knows nothing of the action
 * behind it.
 */
import {wholeNumber} from '#/corvana-core/settings/readings';
import {actionOnPressHelper} from '#/corvana-screens/actions/press';
import type {PressableBlockProps} from '#/corvana-ui/atoms/presses';
import {PressRow} from '#/corvana-ui/rows/press-row';
import {Icon} from '#/platform/icons';
import type {ImageSource} from '#/platform/images';
import {StyleSheet} from '#/platform/views';
import {color, spacing} from '../../../corvana-ui/theme/tokens';
import {arrange} from '../../primitives/arrange';
import {CorvanaText} from '../../primitives/corvana-text';
import {AppImage} from '../../primitives/images';

interface Attributes {
  title?: string;
  subTitle?: string;
  /**
   * The picture does not replace the icon: the icon is rendered in either case, and this name is
   * handed over even when it is missing.
   */
  iconName?: string;
  iconSize?: string | number;
  imgSrc?: ImageSource;
  imgSize?: string | number;
}

/** One of the shop's promises, such as free delivery. */
export function FeatureCard(props: PressableBlockProps<Attributes>) {
  const {title, subTitle, iconName, iconSize, imgSrc, imgSize} = props.attributes;
  // The picture is fitted into a square of this side. Sizes may come as strings, and because of
  // `||` a size of 0 gives the default of 40, just as an unset one does; the icon does the same
  // with 18.
  const side = wholeNumber(imgSize) || 40;
  return (
    <PressRow onPress={actionOnPressHelper(props)} style={styles.card}>
      {imgSrc ? <AppImage src={imgSrc} fit="contain" style={{width: side, height: side}} /> : null}
      <Icon name={iconName} size={wholeNumber(iconSize) || 18} color="black" />
      <CorvanaText category="bodyParagraphBold" style={arrange.centred}>
        {title}
      </CorvanaText>
      <CorvanaText category="bodySubText" hideText={!subTitle} style={arrange.centred}>
        {subTitle}
      </CorvanaText>
    </PressRow>
  );
}

/**
 * The border is on the end side only, so cards in a row are parted by single lines, on the correct
 * side in right-to-left layouts too.
 */
const styles = StyleSheet.create({
  card: {
    flexGrow: 1,
    alignItems: 'center',
    gap: spacing.nano,
    padding: spacing.base,
    borderEndWidth: 1,
    borderColor: color.light,
    backgroundColor: color.white,
  },
});
