import {View} from '#/platform/views';

/** How far a page has loaded; `percent` runs from 0 to 1. */
export function LoadingBar({percent = 0, color = '#3B78E7', height = 3}: {percent?: number; color?: string; height?: number}) {
  return <View testID="web-view-progress" style={{height, width: `${percent * 100}%`, backgroundColor: color}} />;
}
