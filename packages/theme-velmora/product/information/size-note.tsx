/*
 * Turns the tags of the page's product into a short note in italics, or into nothing when
 * sizeNoteOf finds none to give.
 */
import {StyleSheet, Text} from '#/platform/views';
import {face} from '../../design/face';
import {color, spacing} from '../../design/tokens';
import {sizeNoteOf} from '../../tile/sheets/product-facts';
import {usePageProduct} from '../page-state';

/** For products that run small or large. */
export function SizeNote() {
  // While the product is not there, sizeNoteOf gets undefined in place of tags.
  const note = sizeNoteOf(usePageProduct()?.node?.tags);
  return note ? <Text style={styles.note}>{note}</Text> : null;
}

const styles = StyleSheet.create({
  note: {
    ...face('book', 'mini', '#5e5e5e'),
    fontStyle: 'italic',
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.small,
    backgroundColor: color.white,
  },
});
