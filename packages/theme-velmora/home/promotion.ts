import type {Action, AnyRecord} from '#/corvana-core/types';
import {trackBoth} from '../analytics/track';

/** What the page service puts on a block that advertises something. */
export interface Promoted {
  __corvana_analytics?: {blockLabel?: string; resourceName?: string};
  corvanaAction?: Action;
}

type Label = keyof NonNullable<Promoted['__corvana_analytics']>;

/** Dashboards know some blocks' creative by the label and others' by the resource; the remaining one names the promotion. */
export function promotionOf({__corvana_analytics: labels}: Promoted, creativeBy: Label): AnyRecord {
  const creative = labels?.[creativeBy];
  const promotion = labels?.[creativeBy === 'blockLabel' ? 'resourceName' : 'blockLabel'];
  return {creative_name: creative, creative_slot: creative, promotion_id: promotion, promotion_name: promotion};
}

export function trackPromotionChoice(block: Promoted, creativeBy: Label, more?: {type: string}): void {
  trackBoth('select_promotion', {...promotionOf(block, creativeBy), collection_name: block.corvanaAction?.title, ...more});
}
