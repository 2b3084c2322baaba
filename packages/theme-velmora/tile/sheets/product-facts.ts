/** What a product tells about its sizes. */
import {customMetafield, providedField} from '../../analytics/product-categories';

type Product = {[field: string]: unknown} | null | undefined;

/**
 * An empty value counts as missing: `||` moves on to the second field, and then to undefined.
 */
export const sizeChartImageOf = (product: Product): string | undefined =>
  customMetafield(product, 'sizechart_image') || providedField(product, 'mf_custom_sizechart_image') || undefined;

export const measuringVideoOf = (product: Product): string | undefined =>
  customMetafield(product, 'video_highlight') || providedField(product, 'mf_custom_video_highlight') || undefined;

/**
 * Tags must match exactly, capital included. With both tags "Larger" wins, being looked for first;
 * with neither the result is undefined.
 */
export function sizeNoteOf(tags: string[] | undefined): string | undefined {
  const fit = ['Larger', 'Smaller'].find((tag) => tags?.includes(tag));
  return fit && `* We recommend a size ${fit.toLowerCase()} than your usual size for a better fit`;
}
