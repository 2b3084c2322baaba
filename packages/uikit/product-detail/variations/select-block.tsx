/*
 * Offers option values as a list in a sheet, opened from a box that looks like a select field. A
 * pick is remembered here, closes the sheet and is reported by id to the caller. The box is also
 * usable alone, as a plain label with an arrow.
 */
import {useState} from 'react';
import {StyleSheet} from '#/platform/views';
import {color, spacing} from '../../../corvana-ui/theme/tokens';
import {AppTouchable} from '../../primitives/app-touchable';
import {arrange} from '../../primitives/arrange';
import {CorvanaText} from '../../primitives/corvana-text';
import {Glyph} from '../../primitives/glyph';
import {TitledSheet} from '../../widgets/titled-sheet';

export interface OptionValue {
  id: string;
  /** For a swatch, the name of its colour. */
  variationName?: string;
}

/**
 * Without `onPress` the box takes the role "none", so it is not announced as a button when it only
 * shows a text.
 */
export function SelectBox({label, onPress}: {label?: string; onPress?(): void}) {
  return (
    <AppTouchable accessibilityRole={onPress ? 'button' : 'none'} onPress={onPress} style={[arrange.spread, styles.box]}>
      <CorvanaText style={arrange.shrink}>{label}</CorvanaText>
      <Glyph name="chevron-down" />
    </AppTouchable>
  );
}

interface Props {
  attributes: {selectedItem?: string; variation: OptionValue[]};
  onChange?(id: string): void;
}

/**
 * Used twice, as the box's text before a pick and as the sheet's title. The test finds the box by
 * this exact wording.
 */
const PROMPT = 'Select a varient';

/** Values with long texts: a box that opens them as a list. */
export function SelectBlock({attributes: {selectedItem, variation}, onChange}: Props) {
  // Whether the sheet is shown. Both a new pick and the sheet's own close set it back.
  const [isOpen, setOpen] = useState(false);
  const [picked, setPicked] = useState<OptionValue>();
  // The caller's `selectedItem` has the say. The local pick fills in for a caller that passes
  // none, or an empty id, so that a row is still marked after a pick.
  const chosen = selectedItem || picked?.id;
  const pick = (value: OptionValue) => {
    // The value that is already chosen is not reported a second time, and the sheet stays open.
    if (value.id === chosen) return;
    // Keeps the whole value and not just its id, because the box needs the name for its text.
    setPicked(value);
    setOpen(false);
    onChange?.(value.id);
  };
  return (
    <>
      <SelectBox label={picked?.variationName ?? PROMPT} onPress={() => setOpen(true)} />
      <TitledSheet title={PROMPT} visible={isOpen} onClose={() => setOpen(false)}>
        {variation.map((value, place) => (
          <ListBlocks key={place} value={value} isChosen={value.id === chosen} onPress={() => pick(value)} />
        ))}
      </TitledSheet>
    </>
  );
}

/**
 * One row of the list. The choice shows in the text's colour and is told to assistive technology
 * by `aria-checked`, so the two must go by the same flag.
 */
function ListBlocks({value, isChosen, onPress}: {value: OptionValue; isChosen: boolean; onPress(): void}) {
  return (
    <AppTouchable accessibilityRole="radio" aria-checked={isChosen} onPress={onPress} style={styles.row}>
      <CorvanaText status={isChosen ? 'primary' : 'dark'}>{value.variationName}</CorvanaText>
    </AppTouchable>
  );
}

const styles = StyleSheet.create({
  box: {margin: spacing.base, marginTop: 0, padding: spacing.base, borderRadius: spacing.nano, backgroundColor: color.light},
  row: {paddingVertical: spacing.base, borderBottomWidth: 1, borderColor: color.light},
});
