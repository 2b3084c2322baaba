import type {ComponentType} from 'react';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {usePluginStore} from '#/corvana-core/plugins/store';
import {View} from '#/platform/views';
import type {EdgeOrNode, ProductNode} from '../../types';
import {useShopifyProduct} from '../prices/card-prices';
import {type BadgeViewProps, CountdownBadge, ImageBadge, TextBadge} from './kinds';
import {badgeFor, type ProductBadgeConfig} from './rules';

type BadgeViews = Record<string, ComponentType<BadgeViewProps> | undefined>;

interface ProductBadgeProps {
  /** The corner, such as "top-left". */
  slot: string;
  product?: EdgeOrNode<ProductNode> | null;
  /** "list" on a tile; anything else is the product page. */
  type?: string;
  /** The views by kind of badge, in place of those that the app knows. */
  blockType?: BadgeViews;
}

/** The labels in one corner of a product's picture. Most corners have no rules, and cost nothing more than asking. */
export function ProductBadge({type = 'list', ...props}: ProductBadgeProps) {
  // The rules are those of plugins, whose settings may change while the product stays as it is.
  usePluginStore(({plugins}) => plugins);
  const filter = type === 'list' ? 'shopify-product-badges' : 'shopify-product-detail-badges';
  const rules = applyFilters<ProductBadgeConfig[] | undefined>(filter, [], {slot: props.slot});
  return rules?.length ? <Badges {...props} type={type} rules={rules} /> : null;
}

function Badges({slot, product, type, blockType, rules}: ProductBadgeProps & {type: string; rules: ProductBadgeConfig[]}) {
  const facts = {...useShopifyProduct({product}), product};
  const views =
    blockType ??
    applyFilters<BadgeViews>('shopify-product-badge-block-type', {
      default: TextBadge,
      countdown: CountdownBadge,
      image: ImageBadge,
    });
  return (
    <View>
      {rules.map((rule, position) => {
        const Shown = views[rule.type ?? 'default'] ?? views.default;
        const badge = badgeFor(rule, facts);
        return Shown && badge ? <Shown key={position} badge={badge} type={type} slot={slot} /> : null;
      })}
    </View>
  );
}
