import type {BlockAttributes} from '#/corvana-core/types';
import type {ViewStyle} from '#/platform/views';

/** Read as they stand in the page definition; only the attributes of the items are templates. */
export interface BlockListAttributes extends BlockAttributes {
  /** Further pages are asked for when the list is scrolled to its end. */
  hasPages?: unknown;
  /** The view is drawn once and gets all items. */
  viewSingle?: unknown;
  numColumns?: number | string;
  /** The page-state member that holds the shopper's choice of columns. */
  numColumnsPageStateKey?: string;
  numColumnsDefault?: number | string;
  horizontal?: boolean;
  /** Two columns in which some items take the whole width. */
  dynamicColumn?: unknown;
  layoutControlProp?: SpanRule;
  /** Shown at most, however many the data source answers. */
  mostItems?: number;
  /** In visible lengths of the list. */
  onEndReachedThreshold?: number;
  loadingLayout?: string;
  containerStyle?: ViewStyle;
  columnWrapperStyle?: ViewStyle;
  /** Leaves room for a button that lies over the end of the list. */
  loadBottomButton?: unknown;
  __corvanaAttributes?: {
    errorViewAttribute?: {message?: string; icon?: string};
    emptyViewAttribute?: {message?: string; icon?: string; showEmptyView?: boolean};
  };
  __corvanaFlatListProps?: {
    flatListStyle?: ViewStyle;
    showsHorizontalScrollIndicator?: boolean;
    showsVerticalScrollIndicator?: boolean;
    contentContainerStyle?: ViewStyle;
  };
}

export interface SpanRule {
  condition(position: number): boolean;
  trueSpan: number;
  falseSpan: number;
}
