/*
 * Shows the scans of a parcel in a drawer that opens and closes through BottomSheetContext. While
 * it is open, useScans asks the backend by order and waybill and turns the answer round, so that
 * the newest scan comes first. The drawer shows a spinner while the answer is awaited, and then
 * one tile for each scan.
 */
import {useContext} from 'react';
import {useAnswer} from '#/corvana-core/state/use-answer';
import {ScrollView, Spinner, StyleSheet, Text, View} from '#/platform/views';
import {postOrderRevamp} from '../../../backend/orders';
import {spacing} from '../../../design/tokens';
import type {OrderId} from '../../model/records';
import {OrderDrawer} from '../../parts/drawer';
import {ink, look} from '../../parts/look';
import {BottomSheetContext} from '../context';
import {TimelineDrawerTile} from './scan-tile';

/** Newest first, asked for at each opening. A failure keeps the scans of the last one. */
function useScans(isOpen: boolean, orderId: OrderId, awb?: string) {
  const ask = async () => {
    const {response} = (await postOrderRevamp.getTrackingDetails(orderId, awb)).data;
    // The copy is needed because reverse works in place and would turn the answer itself round. An
    // answer without a list gives undefined.
    return response && [...response].reverse();
  };
  // The key is false while the drawer is closed, and holds both ids when open. Until there is an
  // answer the list is empty, so the map below has something to run on.
  const {lastAnswer: scans = [], isAwaited} = useAnswer(isOpen && [orderId, awb], ask, 'Error fetching data:');
  return {scans, isAwaited};
}

interface TimelineDrawerProps {
  orderId: OrderId;
  awb?: string;
  trackingId?: string;
  /** In lower case. */
  shipmentStatus: string;
}

export function TimelineDrawer({orderId, awb, trackingId, shipmentStatus}: TimelineDrawerProps) {
  const {openTimelineDrawer, setOpenTimelineDrawer} = useContext(BottomSheetContext);
  const {scans, isAwaited} = useScans(openTimelineDrawer, orderId, awb);
  const title = trackingId ? (
    <>
      <Text style={look.text}>{'Tracking ID: '}</Text>
      <Text selectable>{trackingId}</Text>
    </>
  ) : undefined;
  // Place 0 is the newest scan and the last place gets no line: of three scans, 0 and 1 have one.
  // The status code passes through a string, so 9 and "9" both become the number that the tile
  // compares.
  return (
    <OrderDrawer name="Tracking updates" title={title} visible={openTimelineDrawer} onClose={() => setOpenTimelineDrawer(false)}>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.scans}>
        {isAwaited ? (
          <View style={[look.middle, styles.waiting]}>
            <Spinner color={ink.orange} />
          </View>
        ) : (
          scans.map((scan, place) => (
            <TimelineDrawerTile
              key={place}
              isFirst={place === 0}
              showVerticalLine={place < scans.length - 1}
              statusCode={Number.parseInt(String(scan.status_code), 10)}
              address={scan.scan_location}
              dateTime={scan.timestamp}
              shipmentStatus={shipmentStatus}
            />
          ))
        )}
      </ScrollView>
    </OrderDrawer>
  );
}

const styles = StyleSheet.create({scans: {gap: spacing.small, padding: spacing.md}, waiting: {minHeight: 60}});
