import {
  createContext,
  type ReactNode,
  type RefObject,
  useCallback,
  useContext,
  useEffect,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react';
import type {Block} from '#/corvana-core/types';

export interface ViewableBlock {
  item: Block;
  index: number | null;
}

export interface ScrollableList {
  scrollToIndex(to: {index: number; animated?: boolean}): void;
  scrollToOffset(to: {offset: number; animated?: boolean}): void;
}

interface PageList {
  /** The list that draws the page's blocks. */
  flatListRef?: RefObject<ScrollableList | null>;
  /** All blocks of the page, also those that no step has reached yet. */
  blocks?: Block[];
}

/** The blocks of the enclosing list that can be seen; nothing where no list encloses the block. */
export const ViewableItemContext = createContext<ViewableBlock[] | Record<string, never>>({});
export const FlatListContext = createContext<PageList & {viewableItems?: ViewableBlock[]}>({});
/** The same without what can be seen: whoever only scrolls the page is not drawn again while it scrolls. */
export const PageListContext = createContext<PageList>({});

/** Tells the blocks inside a list what can be seen. Only those that ask are drawn again when it changes. */
export function ViewableBlocks({
  flatListRef,
  blocks,
  report,
  children,
}: Required<PageList> & {
  /** Receives the function that takes the changes. */
  report: RefObject<(items: ViewableBlock[]) => void>;
  children?: ReactNode;
}) {
  const [viewableItems, setViewableItems] = useState<ViewableBlock[]>([]);
  useLayoutEffect(() => {
    report.current = setViewableItems;
  }, [report]);
  const pageList = useMemo(() => ({flatListRef, blocks}), [flatListRef, blocks]);
  const seenList = useMemo(() => ({...pageList, viewableItems}), [pageList, viewableItems]);
  return (
    <PageListContext value={pageList}>
      <ViewableItemContext value={viewableItems}>
        <FlatListContext value={seenList}>{children}</FlatListContext>
      </ViewableItemContext>
    </PageListContext>
  );
}

/** Scrolls the enclosing list to the block with the given client id. */
export function useScrollToBlock(): (clientId: string) => void {
  const {flatListRef, blocks} = useContext(PageListContext);
  return useCallback(
    (clientId) => {
      const index = blocks?.findIndex((block) => block?.clientId === clientId) ?? -1;
      if (index >= 0) flatListRef?.current?.scrollToIndex({index, animated: true});
    },
    [flatListRef, blocks],
  );
}

/**
 * For a list that stands inside the page's own, which does the scrolling: after another choice of filters or order it begins
 * at its top. What is compared must stay the same record while the choice is.
 */
export function useTopAfterChoice(choice: unknown): void {
  const {flatListRef} = useContext(PageListContext);
  const last = useRef(choice);
  useEffect(() => {
    if (last.current === choice) return;
    last.current = choice;
    flatListRef?.current?.scrollToOffset({offset: 0, animated: false});
  }, [choice, flatListRef]);
}
