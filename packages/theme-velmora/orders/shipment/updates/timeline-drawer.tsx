import {useContext, useEffect, useState} from 'react';
import {ScrollView, Spinner, StyleSheet, Text, View} from '#/platform/views';
import {postOrderRevamp} from '../../../backend/orders';
import {spacing} from '../../../design/tokens';
import type {OrderId, TrackingScan} from '../../model/records';
import {OrderDrawer} from '../../parts/drawer';
import {ink, look} from '../../parts/look';
import {BottomSheetContext} from '../context';
import {TimelineDrawerTile} from './scan-tile';

/** Newest first, asked for at each opening. A failure keeps the scans of the last one. */
function useScans(isOpen: boolean, orderId: OrderId, awb?: string) {
  const [scans, setScans] = useState<TrackingScan[]>([]);
  const [isLoading, setLoading] = useState(true);
  useEffect(() => {
    if (!isOpen) return;
    let isNewest = true;
    async function loadTrackingDetails() {
      setLoading(true);
      try {
        const {response} = (await postOrderRevamp.getTrackingDetails(orderId, awb)).data;
        if (response && isNewest) setScans([...response].reverse());
      } catch (error) {
        console.error('Error fetching data:', error);
      }
      if (isNewest) setLoading(false);
    }
    void loadTrackingDetails();
    return () => {
      isNewest = false;
    };
  }, [isOpen, orderId, awb]);
  return {scans, isLoading};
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
  const {scans, isLoading} = useScans(openTimelineDrawer, orderId, awb);
  const title = trackingId ? (
    <>
      <Text style={look.text}>{'Tracking ID: '}</Text>
      <Text selectable>{trackingId}</Text>
    </>
  ) : undefined;
  return (
    <OrderDrawer name="Tracking updates" title={title} visible={openTimelineDrawer} onClose={() => setOpenTimelineDrawer(false)}>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.scans}>
        {isLoading ? (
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
