/*
 * Shows a campaign with banner, clock and sale products for as long as its end lies ahead. The end
 * comes from `dealEndOf`, and a check each second turns `isOn` off once it has passed. The clock
 * counts by itself in `TimerBox`, so the seconds do not redraw the banner or the strip.
 */
import {useEffect, useState} from 'react';
import type {BlockViewProps} from '#/corvana-core/types';
import {useWindowSize} from '#/platform/device';
import {useIsFocused} from '#/platform/navigation';
import {View} from '#/platform/views';
import {getOptimizedImageUrl} from '../../design/optimized-image';
import {spacing} from '../../design/tokens';
import {type CampaignAttributes, CampaignBanner} from './campaign-banner';
import {dealEndOf} from './deal-end';
import {useSaleProducts} from './sale-products';
import {SaleStrip} from './sale-strip';
import {TimerBox, type TimerColors} from './timer-box';

interface Attributes extends CampaignAttributes, TimerColors {
  /** Date and time with their zone. */
  deal_end?: string;
  show_timer?: unknown;
  no_of_tile?: unknown;
}

/** A deal that hides itself when it is over. */
export function CustTimer({attributes, clientId, onAction}: BlockViewProps<Attributes>) {
  const {deal_end, show_timer, no_of_tile, bannerUrl} = attributes;
  const end = dealEndOf(deal_end);
  // A deal with an end of its own does not wait for the first tick, which would push the page down.
  const [isOn, setOn] = useState(Boolean(deal_end) && end > Date.now());
  const isInFront = useIsFocused();
  // Ticks run only while the screen is in front, and a new end restarts them.
  useEffect(() => {
    if (!isInFront) return;
    const ticks = setInterval(() => setOn(end > Date.now()), 1000);
    return () => clearInterval(ticks);
  }, [end, isInFront]);
  const {width} = useWindowSize();
  // Asked before the early return, because React needs the same hooks on each draw.
  const products = useSaleProducts(attributes.corvanaAction?.collectionId);
  if (!isOn) return null;

  // At a width of 390 this is 40 with `no_of_tile` and 17.5 without, unless `spacing.small` is
  // larger.
  const gap = Math.max(spacing.small, (width - (no_of_tile ? 270 : 337.5)) / 3);
  return (
    <View style={{backgroundColor: attributes.background_color}}>
      <CampaignBanner attributes={attributes} clientId={clientId} onAction={onAction} picture={getOptimizedImageUrl(bannerUrl)} />
      {show_timer ? <TimerBox end={end} colors={attributes} /> : null}
      <SaleStrip products={products} attributes={attributes} gap={gap} onAction={onAction} />
    </View>
  );
}
