/*
 * Draws a header, with or without a picture, that folds and unfolds the blocks below it. The open
 * state lives here and begins closed, and a tap anywhere on the header tracks the change and flips
 * it. The inner blocks are mounted only while the menu is open, so whatever state they hold
 * themselves is lost on folding.
 */
import {useState} from 'react';
import type {BlockViewProps} from '#/corvana-core/types';
import {addressOf} from '#/corvana-screens/core-blocks/attributes';
import {InnerBlocks} from '#/corvana-screens/core-blocks/inner-blocks';
import {type SizedPicture, usePictureRatio} from '#/corvana-screens/core-blocks/picture-shape';
import {Icon} from '#/platform/icons';
import {Image} from '#/platform/images';
import {StyleSheet, Touchable, View} from '#/platform/views';
import {trackBoth} from '../../analytics/track';
import {ThemeText} from '../../design/theme-text';
import {color, spacing} from '../../design/tokens';
import {placeOnPicture} from '../on-picture';

interface Attributes extends SizedPicture {
  image?: {url?: string};
  label?: string;
  description?: string;
  text_color?: string;
}

/**
 * Kept outside the component so that the inner blocks get the same object on every render.
 */
const INNER_PAGE = {renderType: 'normal', marginHorizontal: spacing.base};

/** A picture that unfolds the blocks below it. */
export function OfferMenu({attributes, innerBlocks, onAction}: BlockViewProps<Attributes>) {
  const {label, description} = attributes;
  const [isOpen, setOpen] = useState(false);
  const picture = addressOf(attributes.image);
  // Without a known ratio the picture is drawn twice as wide as high: 360 wide gives 180 high.
  const aspectRatio = usePictureRatio([attributes.thumbnail_meta], picture) ?? 2;
  const ink = attributes.text_color || color.black;
  const toggle = () => {
    // `isOpen` is still the state before the tap, so false means that the menu is about to open. A
    // menu without a label is tracked without a category.
    trackBoth(isOpen ? 'dropdown_close' : 'dropdown_open', label ? {category_name: label} : {});
    setOpen(!isOpen);
  };
  // The picture fills its parent absolutely and gives it no height, so the ratio on the header
  // makes the room for it. Without a picture the ratio is left off and the words set the height.
  // The chevron belongs to the label: a menu without one shows no arrow but can still be tapped.
  return (
    <View>
      <Touchable
        accessibilityRole="button"
        aria-expanded={isOpen}
        activeOpacity={0.9}
        onPress={toggle}
        style={picture ? {aspectRatio} : undefined}
      >
        {picture ? <Image accessibilityIgnoresInvertColors={false} source={picture} style={StyleSheet.absoluteFill} /> : null}
        <View style={[styles.words, placeOnPicture('flex-start', 20)]}>
          {label ? (
            <View style={styles.head}>
              <ThemeText fontFamily="bold" color={ink} style={styles.label}>
                {label}
              </ThemeText>
              <View style={isOpen && styles.turned}>
                <Icon name="chevron-down" size={22} color={ink} />
              </View>
            </View>
          ) : null}
          {description ? (
            <ThemeText fontFamily="medium" color={ink} style={styles.description}>
              {description}
            </ThemeText>
          ) : null}
        </View>
      </Touchable>
      {isOpen ? <InnerBlocks blocks={innerBlocks} attributes={INNER_PAGE} onAction={onAction} /> : null}
    </View>
  );
}

/**
 * The words take less than half the width, which leaves the rest of the picture uncovered.
 * `turned` points the chevron up while the menu is open.
 */
const styles = StyleSheet.create({
  words: {width: '48%', gap: spacing.nano, marginTop: 20},
  head: {flexDirection: 'row', alignItems: 'center', gap: 8},
  label: {flexShrink: 1, fontSize: 20},
  turned: {transform: [{rotate: '180deg'}]},
  description: {fontSize: 14, lineHeight: 20},
});
