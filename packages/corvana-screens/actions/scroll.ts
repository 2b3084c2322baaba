interface ScrollPosition {
  contentOffset?: {y?: number};
  contentSize?: {height?: number};
  layoutMeasurement?: {height?: number};
}

/** How far a scroll view is scrolled, from 0 to 100; takes the event or what it carries. */
export function calculateScrollPercentage(scrollEvent?: (ScrollPosition & {nativeEvent?: ScrollPosition}) | null): number {
  const {nativeEvent, ...own} = scrollEvent ?? {};
  const offset = nativeEvent?.contentOffset?.y ?? own.contentOffset?.y ?? 0;
  const content = nativeEvent?.contentSize?.height ?? own.contentSize?.height ?? 0;
  const viewport = nativeEvent?.layoutMeasurement?.height ?? own.layoutMeasurement?.height ?? 0;
  if (viewport <= 0 || content <= 0 || content === viewport) return 0;
  return Math.min(100, Math.max(0, (offset / (content - viewport)) * 100));
}
