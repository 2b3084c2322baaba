/*
 * Draws how far a return has come, as a timeline or as a single status. statusRows decides which
 * rows there are, and their number decides the layout: with more than one, the messages stand
 * beside the rail, while a lone row has its message underneath in full width. No rows leave an
 * empty view.
 */
import {getUser} from '#/corvana-core/state/user';
import {Icon} from '#/platform/icons';
import {StyleSheet, Text, View} from '#/platform/views';
import {face} from '../../../design/face';
import {color, spacing} from '../../../design/tokens';
import {look} from '../../../orders/parts/look';
import {openPage} from '../../../shell/ways';
import {form} from '../../parts/look';
import {TextLink} from '../../parts/texts';
import {type ReturnProgress, type StatusKind, type StatusRow, statusRows} from './timeline';

const RED = '#C72226';
/**
 * Both the size of the round sign and the least height of the title, so that the label stays level
 * with its sign. The radius is half of it, 11.
 */
const SIGN = 22;

/**
 * The Record type makes a new StatusKind without a label and icon a type error. Two kinds share
 * the label "Refund Initiated" but differ in their icon.
 */
const KINDS: Record<StatusKind, [label: string, icon: string]> = {
  requested: ['Return Requested', 'check'],
  approved: ['Return Approved', 'check'],
  pickedUpStep: ['Picked Up', 'check'],
  itemPickedUp: ['Item Picked Up', 'check'],
  refundStep: ['Refund Initiated', 'check'],
  refundInitiated: ['Refund Initiated', 'credit-card'],
  refunded: ['Refunded', 'credit-card'],
  reprocessed: ['Order Reprocessed', 'refresh-cw'],
  rejected: ['Return Rejected', 'x'],
};

/**
 * The user is read at the moment of the tap, not when the row is drawn.
 */
const openOrders = () => openPage('OrderList', {pageData: getUser()});

function RefundStatus({row, isTimeline, isLast}: {row: StatusRow; isTimeline: boolean; isLast: boolean}) {
  // A reached row has a filled sign with an icon, any other an empty ring. The line down to the
  // next row follows this row's state, not the next one's, and the last row has none.
  const {kind, isReached, date} = row;
  const [label, icon] = KINDS[kind];
  const tint = kind === 'rejected' ? RED : color.green;
  // Only a reprocessed order gets the link, which completes a sentence that ends in "here". A row
  // without a message draws nothing in its place.
  const message = row.message ? (
    <Text style={[form.paragraph, kind === 'rejected' && styles.rejection]}>
      {row.message} {kind === 'reprocessed' ? <TextLink title="here" onPress={openOrders} /> : null}
    </Text>
  ) : null;
  return (
    <>
      <View style={styles.row}>
        <View style={styles.rail}>
          <View style={[look.middle, styles.sign, isReached ? {backgroundColor: tint} : styles.hollow]}>
            {isReached ? <Icon name={icon} size={13} color={color.white} /> : null}
          </View>
          {isLast ? null : <View style={isReached ? styles.takenWay : styles.openWay} />}
        </View>
        <View style={[look.fill, !isLast && styles.spaced]}>
          <View style={[look.row, styles.title]}>
            <Text style={isReached ? face('bold', 'base', tint) : look.text}>{label}</Text>
            {date ? <Text style={look.small}>{date}</Text> : null}
          </View>
          {isTimeline ? message : null}
        </View>
      </View>
      {isTimeline ? null : message}
    </>
  );
}

export function RenderRefundStatus(progress: ReturnProgress) {
  // The kind serves as the key of each row, so a kind may occur only once in a result.
  const rows = statusRows(progress);
  return (
    <View style={rows.length === 1 && styles.single}>
      {rows.map((row, index) => (
        <RefundStatus key={row.kind} row={row} isTimeline={rows.length > 1} isLast={index === rows.length - 1} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  single: {gap: spacing.small},
  row: {flexDirection: 'row', gap: spacing.base},
  rail: {alignItems: 'center'},
  sign: {width: SIGN, height: SIGN, borderRadius: SIGN / 2},
  hollow: {borderWidth: 1, borderColor: color.black},
  takenWay: {flex: 1, width: 2, backgroundColor: color.green},
  openWay: {flex: 1, width: 1, backgroundColor: color.black},
  spaced: {paddingBottom: spacing.semiLg},
  title: {minHeight: SIGN},
  rejection: {width: '75%'},
});
