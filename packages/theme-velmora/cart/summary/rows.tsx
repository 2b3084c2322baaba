/*
 * Draws the single rows of the price table: a plain one, one for a fee, and one for delivery that
 * can read as free. The rows hold no state. Which explanation is open is known to the parent,
 * which passes isOpen and is told through onToggle by the title of the pressed row. All three are
 * memoised, so they stay undrawn only as long as the parent passes the same onToggle and the same
 * entry.
 */
import {memo} from 'react';
import {Icon} from '#/platform/icons';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import type {OrderFee} from '../../backend/cart';
import {TargetText, TargetView} from '../../design/campaign-target';
import {spacing} from '../../design/tokens';
import {DashedLine} from '../dashed-line';
import {ink, look} from '../look';

/**
 * Struck out beside FREE when the delivery entry brings no max_fee of its own.
 */
const USUAL_DELIVERY_FEE = 49;

interface Explained {
  isOpen: boolean;
  /** Opens or closes the explanation of the row with this title. */
  onToggle(title: string): void;
}

/**
 * A text that is absent or only blanks gives no tooltip, even while the row counts as open. The
 * tooltip takes no presses itself, so a tap on it goes to what lies beneath.
 */
function ExplainedTitle({title, text, isOpen, onToggle}: Explained & {title: string; text?: string}) {
  return (
    <View>
      <Touchable accessibilityRole="button" aria-expanded={isOpen} hitSlop={spacing.mini} onPress={() => onToggle(title)}>
        <Text style={[look.text, styles.title]}>{title}</Text>
        <DashedLine color="#A8ADB0" />
      </Touchable>
      {isOpen && text?.trim() ? (
        <View pointerEvents="none" style={styles.tooltip}>
          <Text style={[look.small, look.white]}>{text}</Text>
          <View style={styles.arrow} />
        </View>
      ) : null}
    </View>
  );
}

interface RowProps {
  title: string;
  isSaving?: boolean;
  isTotal?: boolean;
  value: string;
}

/**
 * The title is also part of the label, so renaming a row changes the name under which tests find
 * it.
 */
export const Row = memo(function Row({title, isSaving, isTotal, value}: RowProps) {
  return (
    <TargetView page="cart" label={`price-details-${title}`} style={styles.row}>
      <Text style={[look.text, styles.title, isTotal && look.title]}>{title}</Text>
      <Text style={[isTotal ? look.title : look.text, isSaving && look.green]}>{value}</Text>
    </TargetView>
  );
});

interface FeeRowProps extends Explained {
  title: string;
  entry: OrderFee;
  /** The fee's own text, after what it was before. */
  showsEarlier: boolean;
}

/**
 * With showsEarlier, a max_fee of 19 and a fee of 9 read "₹19 9", the 19 struck out and the sign
 * written once. Without it the same entry reads "₹9". What is left of the props, isOpen and
 * onToggle, goes on to the title.
 */
export const FeeRow = memo(function FeeRow({title, entry, showsEarlier, ...explained}: FeeRowProps) {
  const {fee, max_fee, helper_text} = entry;
  return (
    <TargetView page="cart" label={`price-details-${title}`} style={styles.row}>
      <ExplainedTitle title={title} text={helper_text} {...explained} />
      {showsEarlier ? (
        <Text style={look.text}>
          {max_fee ? <Text style={look.struck}>{`₹${max_fee}`}</Text> : null}
          {` ${fee}`}
        </Text>
      ) : (
        <Text style={look.text}>{`₹${fee}`}</Text>
      )}
    </TargetView>
  );
});

/** Free also while no fee is known. */
export const FreeDelivery = memo(function FreeDelivery({entry, ...explained}: Explained & {entry?: OrderFee}) {
  // No entry and a fee of 0 both lead to FREE, with the truck in front and max_fee or else 49
  // struck out. A fee of 30 with a max_fee of 49 shows "₹49" struck and then "30"; without a
  // max_fee it shows "₹30", so the sign is not lost.
  const {fee, max_fee, helper_text} = entry ?? {};
  return (
    <View style={styles.row}>
      <View style={look.row}>
        {fee ? null : <Icon name="truck" size={16} color={ink.green} />}
        <ExplainedTitle title="Delivery Fee" text={helper_text} {...explained} />
      </View>
      {fee ? (
        <View style={styles.amounts}>
          {max_fee ? (
            <TargetText
              page="cart"
              label="max-shipping-fee-with-currency"
              style={[look.text, look.struck]}
            >{`₹${max_fee}`}</TargetText>
          ) : null}
          <TargetText page="cart" label="shipping-fee-with-currency" style={look.text}>
            {max_fee ? fee : `₹${fee}`}
          </TargetText>
        </View>
      ) : (
        <View style={styles.amounts}>
          <TargetText
            page="cart"
            label="free-delivery-strike-text"
            style={[look.text, look.struck]}
          >{`₹${max_fee || USUAL_DELIVERY_FEE}`}</TargetText>
          <Text style={[look.text, look.bold, look.green]}>FREE</Text>
        </View>
      )}
    </View>
  );
});

/**
 * The arrow is a square of 10 turned by 45 degrees and pushed 4 below the tooltip. It shares the
 * tooltip's colour, so only its lower tip stands out.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: spacing.small},
  title: {color: ink.quiet, textTransform: 'capitalize'},
  amounts: {flexDirection: 'row', gap: spacing.nano},
  tooltip: {position: 'absolute', bottom: 28, width: 243, padding: 10, borderRadius: 8, backgroundColor: ink.text},
  arrow: {
    position: 'absolute',
    bottom: -4,
    start: 24,
    width: 10,
    height: 10,
    transform: [{rotate: '45deg'}],
    backgroundColor: ink.text,
  },
});
