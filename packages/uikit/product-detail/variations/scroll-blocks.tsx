/*
 * Draws one value of a product option as a radio button, in a form set by `variationType`. The
 * three forms share their role, checked state, test id and press handler through one object and
 * differ only in look and label. Whether the value is chosen follows from comparing its id with
 * `selectedItem`, so the caller must pass a new `selectedItem` for a tap to show.
 */
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {CrossLine} from '#/corvana-ui/product/product-options';
import {StyleSheet, type ViewStyle} from '#/platform/views';
import {color, spacing} from '../../../corvana-ui/theme/tokens';
import {AppTouchable} from '../../primitives/app-touchable';
import {CorvanaText} from '../../primitives/corvana-text';
import {Glyph} from '../../primitives/glyph';
import {AppImage} from '../../primitives/images';
import {useCvThemeState} from '../../theme/theme-provider';
import sampleTile from './sample-tile.svg';

/**
 * Style overrides for the chosen value: the first for the frame of a tile or chip, the second for
 * a chip's text. Swatches use neither.
 */
export interface VariationSlots {
  variation_block?: {variation_item_selected_container?: ViewStyle; variation_item_text_selected?: {color?: string}};
}

interface Attributes {
  /** The value's id, and its text. */
  key: string;
  variation?: string;
  variationType?: string;
  selectedItem?: string;
  /** It is crossed out, and can still be chosen. */
  disabled?: boolean;
  __corvanaCustomStyles?: VariationSlots;
}

interface Props {
  attributes: Attributes;
  clientId?: string;
  testId?: string;
  onChange?(attributes: Attributes): void;
}

/** One value of an option: a swatch, a tile or a chip. */
export function ScrollBlocks({attributes, clientId = '', testId, onChange}: Props) {
  const {key, variation = '', variationType, disabled} = attributes;
  const {primary} = useCvThemeState().color;
  const slots = attributes.__corvanaCustomStyles?.variation_block;
  // Compared by id and not by shown text, which a filter may change.
  const isChosen = attributes.selectedItem === key;
  // Stands last in the style lists, so the primary border wins over the plain and the crossed-out
  // one. The slot's style follows the primary colour and can replace it in turn.
  const chosenFrame = isChosen && [{borderColor: primary}, slots?.variation_item_selected_container];
  // Without a `testId` the id is built from both parts: `variation-select-item-Size` and the key s
  // give `variation-select-item-Size-s`.
  const choice = {
    accessibilityRole: 'radio',
    'aria-checked': isChosen,
    testId: testId || `${clientId}-${key}`,
    // A tap on the chosen value does nothing, so a choice can be changed but not taken back.
    onPress: () => isChosen || onChange?.(attributes),
  } as const;

  if (variationType === 'color') {
    // The value's name is itself the colour. "White" becomes "white", which also gets the dark
    // check mark, as a white one could not be seen on it.
    const fill = variation.toLowerCase();
    return (
      <AppTouchable {...choice} accessibilityLabel={variation} style={[styles.swatch, {backgroundColor: fill}]}>
        {isChosen ? <Glyph name="check" status={fill === 'white' ? 'dark' : 'white'} /> : null}
      </AppTouchable>
    );
  }
  if (variationType === 'image') {
    // The tile shows no words, so the name is given as its accessibility label.
    return (
      <AppTouchable {...choice} accessibilityLabel={variation} style={[styles.frame, chosenFrame]}>
        <AppImage src={sampleTile} fit="cover" style={styles.tile} />
      </AppTouchable>
    );
  }
  // Only chips pass their text through the filter. The result is used for the text and the label,
  // while the id that is reported stays the same: L may read "Large" and is still l.
  const label = applyFilters('product-detail-page-variation-title', variation);
  return (
    <AppTouchable
      {...choice}
      accessibilityLabel={label}
      style={[styles.frame, styles.chip, disabled && styles.disabled, chosenFrame]}
    >
      <CorvanaText fontColor={isChosen ? slots?.variation_item_text_selected?.color || primary : '#1B1B1B'}>{label}</CorvanaText>
      {disabled ? <CrossLine /> : null}
    </AppTouchable>
  );
}

/**
 * The swatch is a circle because its radius of 18 is half of its 36 by 36 size. `disabled` comes
 * after `chip` in the list and so turns the filled chip into a white one with a grey border.
 */
const styles = StyleSheet.create({
  swatch: {
    width: 36,
    height: 36,
    borderRadius: 18,
    borderWidth: 1,
    borderColor: color.light,
    alignItems: 'center',
    justifyContent: 'center',
  },
  frame: {borderWidth: 1, borderColor: color.light, borderRadius: spacing.nano, overflow: 'hidden'},
  tile: {width: 75, height: 75},
  chip: {
    minWidth: 44,
    alignItems: 'center',
    paddingVertical: spacing.small,
    paddingHorizontal: spacing.base,
    backgroundColor: color.light,
  },
  disabled: {backgroundColor: color.white, borderColor: color.grey},
});
