/** Who is a member of Dovrane's programme "Orrinel", and what in a cart is a plan of it. */
import type {Attribute} from '#/commerce/types';
import {textOr} from '#/corvana-core/settings/readings';
import type {AnyRecord, AppUser} from '#/corvana-core/types';

export const PLAN_TYPE = 'membership';
export const PLAN_MARK: Attribute = {key: '_membership', value: '_membership'};

/** Without settings, only the loyalty service's usual tag counts. */
export function isMember(user: AppUser | null | undefined, settings?: AnyRecord): boolean {
  const prefix = textOr(settings?.userTagsForXenoStartsWith, 'Xeno Tier:Member');
  return Boolean(user?.tags?.some((tag) => tag.startsWith(prefix)));
}

interface Variant {
  price?: {amount?: string; currencyCode?: string};
  product?: {productType?: string};
}

/** In the shape of the store's carts, or in the older one of its checkouts. */
export interface Line {
  id?: string;
  quantity?: number;
  merchandise?: Variant;
  variant?: Variant | null;
  attributes?: Attribute[];
  customAttributes?: Attribute[];
}

export function linesOf(cart: unknown): Line[] {
  const {lines, lineItems} = (cart ?? {}) as {lines?: {nodes?: Line[]}; lineItems?: {edges?: {node: Line}[]}};
  return lines?.nodes ?? lineItems?.edges?.map(({node}) => node) ?? [];
}

export const variantOf = (line: Line): Variant | undefined => line.merchandise ?? line.variant ?? undefined;

export const isPlan = (line: Line): boolean => variantOf(line)?.product?.productType === PLAN_TYPE;

export const hasPlanMark = (line: Line | undefined): boolean =>
  Boolean(
    (line?.attributes ?? line?.customAttributes)?.some(({key, value}) => key === PLAN_MARK.key && value === PLAN_MARK.value),
  );
