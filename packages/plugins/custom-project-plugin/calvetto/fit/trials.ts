/*
 * Joins an order's lines with the order module's entries, and works out which trials can be
 * confirmed and under which ids. The joined rows come first, and the checks and the choice of ids
 * then work on them. Nothing here keeps state or changes its input.
 */
import type {Money} from '#/commerce/types';
import type {ProductStatusEntry} from './order-module';

export interface GarmentLine {
  node: {
    title?: string;
    discountedTotalPrice?: Money;
    variant?: {
      sku?: string;
      image?: {originalSrc?: string; url?: string} | null;
      product?: {id?: string; vendor?: string; productType?: string};
    } | null;
  };
}

/**
 * The entry's id is renamed to confirmId, because a shopper's choice is kept by product id and the
 * two must not be mixed up.
 */
export type LineStatus = GarmentLine & Omit<ProductStatusEntry, 'id' | 'sku'> & {confirmId: ProductStatusEntry['id']};

export const lineStatusesOf = (lines: GarmentLine[], entries: ProductStatusEntry[]): LineStatus[] =>
  lines.flatMap((line) => {
    // The first entry with the line's SKU is taken, and a line without an entry drops out of the
    // result.
    const entry = entries.find(({sku}) => sku === line.node.variant?.sku);
    if (!entry) return [];
    const {id: confirmId, shippingDate, status, isTrial, isTrialConfirmed, message} = entry;
    return [{...line, confirmId, shippingDate, status, isTrial, isTrialConfirmed, message}];
  });

/**
 * Written in lower case because the status is lowered before the comparison: 'Delivered' matches,
 * while a missing status becomes '' and does not.
 */
const WITH_CUSTOMER = ['shipped', 'delivered', 'ready at store'];

export const isEligible = ({isTrial, isTrialConfirmed, status}: LineStatus): boolean =>
  Boolean(isTrial) && !isTrialConfirmed && WITH_CUSTOMER.includes(status?.toLowerCase() ?? '');

export const productIdOf = ({node}: GarmentLine): string | undefined => node.variant?.product?.id;

/** For each chosen product its first open trial; one that has none any more no longer counts. */
export const confirmationIds = (rows: LineStatus[], chosen: string[]): LineStatus['confirmId'][] =>
  chosen.flatMap((id) => rows.find((row) => productIdOf(row) === id)?.confirmId ?? []);

/**
 * A gift card answers with 'Gift Card' in place of its vendor, so one sold under Tessaly does not
 * bring up the request for an alteration.
 */
export const vendorsOf = (lines: GarmentLine[]): (string | undefined)[] =>
  lines.map(({node: {variant}}) => (variant?.product?.productType === 'Gift Card' ? 'Gift Card' : variant?.product?.vendor));
