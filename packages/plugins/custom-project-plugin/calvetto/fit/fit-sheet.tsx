/*
 * Lists the trial garments as checkboxes above a button that confirms them. The sheet keeps no
 * choice of its own: the ticks come from chosen, a press goes back through onToggle, and the
 * parent's next render redraws the rows. A choice is a product and not a row, so two rows of one
 * product are ticked and unticked together.
 */
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {Button} from '#/corvana-ui/controls/button';
import {Icon} from '#/platform/icons';
import {Image} from '#/platform/images';
import {Sheet} from '#/platform/overlays';
import {useSafeAreaInsets} from '#/platform/safe-area';
import {ScrollView, StyleSheet, Touchable, View} from '#/platform/views';
import {type LineStatus, productIdOf} from './trials';

const DARK = '#1B1B1B';

/**
 * The check icon is drawn whether or not the row is ticked. It is white on a white box until the
 * ticked style darkens the box, which keeps the row from shifting when it is pressed.
 */
function TrialRow({row: {node}, isTicked, onPress}: {row: LineStatus; isTicked: boolean; onPress(): void}) {
  const {title, variant, discountedTotalPrice: total} = node;
  // The url stands in when originalSrc is missing. With neither, the row is drawn without a
  // picture.
  const picture = variant?.image?.originalSrc ?? variant?.image?.url;
  return (
    <Touchable accessibilityRole="checkbox" aria-checked={isTicked} onPress={onPress} style={styles.row}>
      <View style={[styles.box, isTicked && styles.ticked]}>
        <Icon name="check" size={14} color="#FFFFFF" />
      </View>
      {picture ? <Image source={picture} fit="cover" style={styles.picture} /> : null}
      <View style={styles.fill}>
        <ThemeText size="sm" color="#A9AEB7">
          {variant?.product?.vendor}
        </ThemeText>
        <ThemeText>{title}</ThemeText>
        {total ? <ThemeText fontFamily="bold">{`${total.currencyCode} ${total.amount}`}</ThemeText> : null}
      </View>
    </Touchable>
  );
}

interface FitSheetProps {
  visible: boolean;
  rows: LineStatus[];
  /** Ids of products. */
  chosen: string[];
  /**
   * How many ids a confirmation would send. This can be less than chosen.length, because a chosen
   * product without an open trial yields no id.
   */
  count: number;
  isBusy: boolean;
  onToggle(productId: string): void;
  onConfirm(): void;
  onClose(): void;
}

export function FitSheet({visible, rows, chosen, count, isBusy, onToggle, onConfirm, onClose}: FitSheetProps) {
  // The bottom inset is added to the panel's own padding of 16, so an inset of 34 gives 50 and the
  // button stays clear of the system's bar.
  const {bottom} = useSafeAreaInsets();
  return (
    <Sheet visible={visible} onClose={onClose} backdrop={0}>
      <View style={[styles.panel, {paddingBottom: bottom + 16}]}>
        <View style={styles.row}>
          <ThemeText size="xl" fontFamily="bold" style={styles.fill}>
            Confirm fit
          </ThemeText>
          <Touchable accessibilityRole="button" accessibilityLabel="Close" hitSlop={12} onPress={onClose}>
            <Icon name="x" size={22} color={DARK} />
          </Touchable>
        </View>
        <ThemeText size="sm" color="#4F4F4F">
          Choose the trial garments that fit you as they are.
        </ThemeText>
        <ScrollView style={styles.list}>
          {rows.map((row, place) => {
            // The caller passes only rows that have a product id, and the empty string is there
            // for the type. Rows without an id would all share one tick. The place serves as key
            // because two rows may have the same product.
            const id = productIdOf(row) ?? '';
            return <TrialRow key={place} row={row} isTicked={chosen.includes(id)} onPress={() => onToggle(id)} />;
          })}
        </ScrollView>
        <Button
          title={`Confirm fit ${count} of ${rows.length} products)`}
          color={DARK}
          disabled={count === 0}
          isLoading={isBusy}
          onPress={onConfirm}
        />
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  panel: {flexShrink: 1, gap: 12, padding: 16, borderTopWidth: 1, borderColor: '#E9EDF1', backgroundColor: '#FFFFFF'},
  list: {maxHeight: 300},
  row: {flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 6},
  fill: {flex: 1},
  box: {padding: 2, borderWidth: 1, borderColor: '#4F4F4F', borderRadius: 3, backgroundColor: '#FFFFFF'},
  ticked: {borderColor: DARK, backgroundColor: DARK},
  picture: {width: 56, height: 72},
});
