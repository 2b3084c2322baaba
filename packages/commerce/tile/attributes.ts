import type {Action, AnyRecord, DataSourceDescriptor} from '#/corvana-core/types';
import type {Rating} from '../product/rating';

/** What a list tells the model of each of its tiles. */
export interface TileAttributes extends Rating {
  gridViewListing?: boolean;
  numColumns?: number | string | false;
  brandColor?: {primary?: string; secondary?: string};
  /** Sent when a product with variants is to be added and none was chosen. */
  corvanaAction?: Action;
  isInsideCartPage?: unknown;
  cartActionParams?: AnyRecord;
  /** Where the list stands; for analytics. */
  surface?: string;
  referrer?: AnyRecord;
  isWishlist?: unknown;
  /** From these the list is read again for the swipe page. */
  collectionId?: string;
  collectionHandle?: string;
  productIds?: unknown;
  productRecommendationId?: string;
  limit?: number;
  hasPages?: boolean;
  dataSource?: DataSourceDescriptor;
  blockItem?: unknown;
}
