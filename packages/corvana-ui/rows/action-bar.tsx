/*
 * Draws one row of a menu: an optional icon and picture, a title with an optional second text, and
 * a spinner, icon or chevron at the end. Colours come from the surface the row lies on, unless the
 * row's attributes or the caller's look name others. The press handler is made from the row's own
 * props, and PressRow turns the row into a button only where there is one. While the row is
 * loading, the press is disabled and the spinner takes the place of the end icon.
 */
import {actionOnPressHelper} from '#/corvana-screens/actions/press';
import {addressOf, numberOf, recordOf, textOf} from '#/corvana-screens/core-blocks/attributes';
import {isGround} from '#/corvana-screens/styles/block-colors';
import {Icon} from '#/platform/icons';
import {Spinner, StyleSheet, View, type ViewStyle} from '#/platform/views';
import {AppImage, type ResizeMode} from '../atoms/app-image';
import {Chevron} from '../atoms/chevron';
import type {PressableBlockProps} from '../atoms/presses';
import {useSurface} from '../atoms/surface';
import {type TextLook, ThemeText} from '../atoms/theme-text';
import {PressRow} from './press-row';

export interface ActionBarAttributes {
  testId?: string;
  featureImg?: string;
  image?: {url?: string};
  imageResize?: ResizeMode;
  imageSize?: number | string;
  leftIcon?: string;
  title?: string;
  /** Counts where there is no title. */
  text?: string;
  /** A longer title is cut: after one line unless told. */
  titleLines?: number;
  subTitle?: string;
  rightIcon?: string;
  drawerItem?: boolean;
  /** "title" heads a group of rows. */
  type?: string;
  loading?: boolean;
  containerStyle?: ViewStyle;
  fontColor?: string;
}

/**
 * Spread after the row's own text settings, so a size or colour given here wins even over
 * fontColor.
 */
interface ActionBarLook {
  title: TextLook;
  subTitle: TextLook;
  iconSize: number;
}

/** A row of a menu. */
export function ActionBar(props: PressableBlockProps<ActionBarAttributes> & {look?: ActionBarLook}) {
  const {attributes, clientId, look} = props;
  const {leftIcon, subTitle, rightIcon, drawerItem, loading, fontColor} = attributes;
  const {ground, line, ink: inkOfPage} = useSurface();
  // Stands last in the row's style list, so its padding, border and background win over those set
  // before it.
  const containerStyle = recordOf<ViewStyle>(attributes.containerStyle);
  // On a ground that the page has given the row, the texts are those of a light screen.
  const ink = (light = '#000000') => (isGround(containerStyle?.backgroundColor) ? light : inkOfPage(light));
  const isHeading = attributes.type === 'title';
  // featureImg goes first; the address in image is looked at only where the first gives no text.
  const picture = textOf(attributes.featureImg) ?? addressOf(attributes.image);
  // A size of 0 counts as none and gives 30 too. The one number is both width and height, so the
  // picture's box is a square.
  const side = numberOf(attributes.imageSize) || 30;
  // Shared by the named icon and the chevron, so both ends look alike. The icon on the left takes
  // the size but not the colour, and so ignores fontColor.
  const endLook = {size: look?.iconSize ?? 18, color: fontColor || ink('#1B1B1B')};
  const endIcon = rightIcon ? <Icon name={rightIcon} {...endLook} /> : <Chevron {...endLook} />;
  return (
    <PressRow
      testID={attributes.testId}
      disabled={Boolean(loading)}
      onPress={actionOnPressHelper(props)}
      style={[
        styles.row,
        {padding: drawerItem ? 8 : 12, backgroundColor: ground},
        isHeading && {borderTopWidth: 1, borderTopColor: line()},
        containerStyle,
      ]}
    >
      {leftIcon ? <Icon name={leftIcon} size={endLook.size} color={loading ? '#A9AEB7' : ink('#4F4F4F')} /> : null}
      {picture ? <AppImage uri={picture} resizeMode={attributes.imageResize} style={{width: side, height: side}} /> : null}
      <View style={styles.texts}>
        <ThemeText
          testID={clientId && `${clientId}-title`}
          size={drawerItem ? 'md' : 'lg'}
          fontFamily="medium"
          color={fontColor || ink()}
          numberOfLines={attributes.titleLines ?? 1}
          {...look?.title}
        >
          {textOf(attributes.title) ?? textOf(attributes.text)}
        </ThemeText>
        {subTitle ? (
          <ThemeText size="sm" color="#A9AEB7" {...look?.subTitle}>
            {subTitle}
          </ThemeText>
        ) : null}
      </View>
      {loading ? <Spinner color={fontColor || ink('#4F4F4F')} /> : !isHeading && endIcon}
    </PressRow>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: 12, borderRadius: 4},
  texts: {flex: 1, alignItems: 'flex-start'},
});
