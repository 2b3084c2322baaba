/** Which labels a product's picture carries. The rules come from plugins; none is built in. */
import {parse} from '#/corvana-core/templates/parse';
import type {AnyRecord} from '#/corvana-core/types';
import type {ImageStyle, TextStyle, ViewStyle} from '#/platform/views';
import {type MetafieldName, metafieldAlias} from '../../data-source/extra-fields';
import type {EdgeOrNode, Metafield, ProductNode} from '../../types';
import type {ProductEdge} from '../product';

export interface ProductBadgeConfig {
  /** "default" is a text; also "countdown", "image", and what plugins add. */
  type?: string;
  /** Templates over `product`, `inStock` and `percentageValue`. The badge shows only where `visibility` gives the text "true". */
  label?: string;
  visibility?: unknown;
  display_when?: string;
  /** The tag, for "tags". */
  display_value?: string;
  metafield_values?: MetafieldName;
  labelTextColor?: string;
  labelBackgroundColor?: string;
  labelFontSize?: number | string;
  labelBorderRadius?: number | string;
  badge_text_custom_styles?: TextStyle;
  badge_custom_styles?: ViewStyle;
  countdown_end_date?: string;
  image_badge?: {image?: {url?: string}; imageStyles?: ImageStyle};
}

interface BadgeFacts {
  /** As the caller gave it. */
  product?: EdgeOrNode<ProductNode> | null;
  tags?: string[];
  availableForSale?: boolean;
  onSale: boolean;
  salePercentage: string | null;
}

function isAbout({display_when, display_value, metafield_values: name}: ProductBadgeConfig, facts: BadgeFacts): boolean {
  switch (display_when) {
    case 'tags':
      return Boolean(facts.tags?.some((tag) => tag === display_value));
    case 'out_of_stock':
      return facts.availableForSale === false;
    case 'in_stock':
      return facts.availableForSale === true;
    case 'is_on_sale':
      return facts.onSale;
    case 'meta_field':
      return Boolean(
        name && ((facts.product as ProductEdge | undefined)?.node?.[metafieldAlias(name)] as Metafield | null)?.value,
      );
    default:
      return display_when === 'always';
  }
}

function evaluated(template: unknown, data: AnyRecord): unknown {
  return typeof template === 'string' && template ? parse({template: {template}, data}).template : template;
}

/** The rule with its label filled in; nothing where it does not hold. */
export function badgeFor(rule: ProductBadgeConfig, facts: BadgeFacts): ProductBadgeConfig | undefined {
  if (!isAbout(rule, facts)) return undefined;
  const data = {product: facts.product, inStock: facts.availableForSale, percentageValue: facts.salePercentage};
  const visibility = (rule.visibility ?? '') === '' ? 'true' : evaluated(rule.visibility, data);
  return visibility === 'true' ? {...rule, label: String(evaluated(rule.label, data) || '')} : undefined;
}
