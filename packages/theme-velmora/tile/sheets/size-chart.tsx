/*
 * Shows a product's size chart and, behind a second tab, its measuring video, with one event for
 * each view. The chosen tab drives everything: it picks the medium, the event and whether the
 * spinner or the video's controls lie over it. Picture and video share one set of size and load
 * handlers, and report back into the same state. Playing and muting are kept here and not in the
 * video, so they outlast a switch of tabs.
 */
import {useEffect, useEffectEvent, useState} from 'react';
import type {ProductEdge, VariantEdge} from '#/commerce/product/product';
import {useWindowSize} from '#/platform/device';
import {Icon} from '#/platform/icons';
import {Image} from '#/platform/images';
import {Video} from '#/platform/video';
import {Spinner, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {variantItem} from '../../analytics/product-categories';
import {trackBoth} from '../../analytics/track';
import {getOptimizedImageUrl} from '../../design/optimized-image';
import {color, font, spacing} from '../../design/tokens';
import {measuringVideoOf, sizeChartImageOf} from './product-facts';

export interface SizeChartProps {
  /** For the events. */
  attributes?: {product?: unknown; selectedVariant?: VariantEdge};
  /** The product's edge. */
  blockData?: unknown;
}

/**
 * The order of the keys is the order of the tabs on screen, and the keys are also the values of
 * the `tab` state.
 */
const TABS = {
  SizeChart: {title: 'Size Chart', event: 'view_size_chart'},
  HowToMeasure: {title: 'How to Measure', event: 'view_video_highlight'},
};
type Tab = keyof typeof TABS;

function Tabs({current, onChoose}: {current: Tab; onChoose(tab: Tab): void}) {
  return (
    <View accessibilityRole="tablist" style={styles.tabs}>
      {(Object.keys(TABS) as Tab[]).map((tab) => (
        <Touchable
          key={tab}
          accessibilityRole="tab"
          aria-selected={tab === current}
          onPress={() => onChoose(tab)}
          style={[styles.tab, tab === current && styles.currentTab]}
        >
          <Text style={[styles.tabText, tab === current && styles.currentTabText]}>{TABS[tab].title}</Text>
        </Touchable>
      ))}
    </View>
  );
}

function VideoControl({icon, name, onPress}: {icon: string; name: string; onPress(): void}) {
  return (
    <Touchable accessibilityRole="button" accessibilityLabel={name} onPress={onPress} style={styles.control}>
      <Icon name={icon} size={22} color={color.white} />
    </Touchable>
  );
}

/** The size chart's picture and, where the product has one, a video that shows how to measure. */
export function SizeChart({attributes: {product, selectedVariant} = {}, blockData}: SizeChartProps) {
  const node = (blockData as ProductEdge | undefined)?.node;
  // The picture defaults to an empty string because the image address is built from a string. A
  // missing video stays undefined, which hides the tabs and so keeps the view on the chart.
  const [picture = '', video] = [sizeChartImageOf(node), measuringVideoOf(node)];
  const [tab, setTab] = useState<Tab>('SizeChart');
  // The video starts by itself and with sound.
  const [isPlaying, setPlaying] = useState(true);
  const [isMuted, setMuted] = useState(false);
  const [error, setError] = useState<string>();
  // Names the tab whose medium loaded last, not merely that something has loaded.
  const [loaded, setLoaded] = useState<Tab>();
  // After the chart has loaded, choosing "HowToMeasure" makes the two differ, so the spinner shows
  // until the video reports. Going back mounts the picture anew, which then reports again. An
  // error ends the waiting too.
  const isLoading = loaded !== tab && !error;
  // A square that leaves 16 of the window's width free: a window of 390 gives 374 by 374.
  const side = useWindowSize().width - 16;
  const media = {
    style: {width: side, height: side},
    onLoad: () => setLoaded(tab),
    // An empty reason would count as no error and leave the spinner turning, hence the fallback
    // text.
    onError: (reason: string) => setError(reason || 'Failed to load image'),
  };

  // An effect event sees the newest product and variant without being a dependency, so choosing
  // another size while the chart is open doesn't send the view again.
  const trackTab = useEffectEvent((shown: Tab) => {
    // A view without product or variant goes unreported, and isn't made up for when they arrive
    // later.
    if (!product || !selectedVariant) return;
    // `product` is expected to be an edge; where it has no node, the one from `blockData` is used.
    const item = variantItem((product as Partial<ProductEdge>).node ?? node, selectedVariant.node);
    trackBoth(TABS[shown].event, {value: item.price, items: [item]});
  });
  // Runs on mount as well, so opening the chart counts as a view of "SizeChart". A tap on the
  // current tab changes nothing and sends nothing.
  useEffect(() => trackTab(tab), [tab]);

  // The order matters: an error replaces either medium, then comes the video, and the picture is
  // what remains.
  function content() {
    if (error) {
      return (
        <View style={styles.failure}>
          <Text style={styles.failureText}>
            {tab === 'SizeChart' ? 'Unable to load size chart. Please try again later.' : error}
          </Text>
        </View>
      );
    }
    if (tab === 'HowToMeasure' && video) {
      return <Video {...media} source={video} repeat paused={!isPlaying} muted={isMuted} />;
    }
    const source = getOptimizedImageUrl(picture, 'collection');
    return <Image {...media} accessibilityLabel="Size chart" source={source} fit="contain" priority="high" />;
  }

  return (
    <>
      {video ? <Tabs current={tab} onChoose={setTab} /> : null}
      <View style={styles.content}>
        {content()}
        {isLoading ? (
          <View style={[styles.overlay, styles.spinner]}>
            <Spinner color={color.black} />
          </View>
        ) : null}
        {tab === 'HowToMeasure' && !error && !isLoading ? (
          <View style={styles.overlay}>
            <VideoControl
              icon={isPlaying ? 'pause-circle' : 'play-circle'}
              name={isPlaying ? 'Pause' : 'Play'}
              onPress={() => setPlaying(!isPlaying)}
            />
            <VideoControl
              icon={isMuted ? 'volume-x' : 'volume-2'}
              name={isMuted ? 'Unmute' : 'Mute'}
              onPress={() => setMuted(!isMuted)}
            />
          </View>
        ) : null}
      </View>
    </>
  );
}

/**
 * `overlay` lies over the top of the medium and pushes the two controls to opposite sides;
 * `spinner` is added to it to bring a single child to the middle.
 */
const styles = StyleSheet.create({
  tabs: {flexDirection: 'row', justifyContent: 'space-evenly', borderBottomWidth: 1, borderBottomColor: color.grey1},
  tab: {padding: spacing.base, borderBottomWidth: 3, borderBottomColor: 'transparent'},
  currentTab: {borderBottomColor: color.darkOrange},
  tabText: {fontFamily: font.family.lato_bold, fontSize: font.size.base, color: color.black},
  currentTabText: {color: color.orange_text},
  content: {alignItems: 'center', paddingTop: spacing.small},
  overlay: {
    position: 'absolute',
    top: spacing.md,
    left: spacing.md,
    right: spacing.md,
    flexDirection: 'row',
    justifyContent: 'space-between',
  },
  spinner: {justifyContent: 'center'},
  control: {padding: spacing.small, borderRadius: 19, backgroundColor: '#1A1A1D99'},
  failure: {justifyContent: 'center', height: 395, padding: spacing.lg},
  failureText: {fontFamily: font.family.lato_regular, fontSize: font.size.base, textAlign: 'center', color: color.grey_txt},
});
