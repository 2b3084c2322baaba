/*
 * Draws one scan of a parcel as a row: its time and day, an icon with a line down to the next
 * scan, and what happened where. TimelineDrawerTile works out two facts, a failed attempt and a
 * parcel sent back, which together with isFirst decide the icon and the colour of the line. The
 * times are read as UTC, and the sentence comes from the scan's number.
 */
import {Icon} from '#/platform/icons';
import {Gradient, StyleSheet, Text, View} from '#/platform/views';
import {face} from '../../../design/face';
import {color, spacing} from '../../../design/tokens';
import {SHIPMENT_STATUS} from '../../model/status';
import {utcDate} from '../../model/texts';
import {ink, look} from '../../parts/look';
import {StepCircle, Tick} from '../status/timeline';
import {FAILED_ATTEMPT_CODE, getStatusText} from './scan-texts';

const GREEN = ['#01B23D', '#0B672B'];
const RED = ['#E67377', '#D71212'];

interface TimelineDrawerTileProps {
  /** The newest scan, on top. */
  isFirst: boolean;
  /**
   * Left out for the last tile of a list, which has nothing below to lead to.
   */
  showVerticalLine: boolean;
  statusCode: number;
  address?: string;
  dateTime?: string;
  shipmentStatus: string;
}

/**
 * A failed attempt comes before the rest, so it shows the cross even as the newest scan of a
 * parcel that was sent back. Older scans get a dot, and the newest a tick or the arrow back.
 */
function TileIcon({hasFailed, isFirst, isSentBack}: Record<'hasFailed' | 'isFirst' | 'isSentBack', boolean>) {
  if (hasFailed) {
    return (
      <View style={[look.middle, styles.cross]}>
        <Icon name="x" size={14} color={color.white} />
      </View>
    );
  }
  if (!isFirst) return <Gradient colors={GREEN} style={styles.dot} />;
  return isSentBack ? <StepCircle icon="corner-up-left" isError /> : <Tick size={24} />;
}

export function TimelineDrawerTile({
  isFirst,
  showVerticalLine,
  statusCode,
  address,
  dateTime,
  shipmentStatus,
}: TimelineDrawerTileProps) {
  const hasFailed = statusCode === FAILED_ATTEMPT_CODE;
  // The status belongs to the whole shipment, so it colours the newest scan alone; older ones stay
  // green unless they failed. The comparison is exact, so the letter case of shipmentStatus
  // matters.
  const isSentBack = isFirst && shipmentStatus === SHIPMENT_STATUS.RETURNED_TO_VELMORA;
  return (
    <View accessible testID="scan" style={styles.tile}>
      <View style={styles.time}>
        <Text style={look.strong}>{utcDate(dateTime, 'HH:mm')}</Text>
        <Text style={styles.day}>{utcDate(dateTime, 'MMM DD')}</Text>
      </View>
      <View style={styles.way}>
        <TileIcon hasFailed={hasFailed} isFirst={isFirst} isSentBack={isSentBack} />
        {showVerticalLine ? <Gradient colors={hasFailed || isSentBack ? RED : GREEN} style={styles.line} /> : null}
      </View>
      <View style={look.fill}>
        <Text style={look.strong}>{getStatusText(statusCode)}</Text>
        <Text numberOfLines={1} style={look.small}>
          {address ? `(${address})` : ''}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  tile: {flexDirection: 'row', gap: spacing.base, minHeight: 56},
  time: {alignItems: 'center', width: 50},
  day: face('book', 'nano', ink.faint),
  way: {alignItems: 'center', gap: spacing.small, width: 24},
  line: {flex: 1, width: 2, borderRadius: 1},
  dot: {width: 10, height: 10, marginTop: 5, borderRadius: 5},
  cross: {width: 20, height: 20, borderRadius: 10, backgroundColor: ink.red},
});
