import {useReducedMotion} from 'react-native-reanimated';
import {useIsFocused} from '../navigation';

/**
 * Whether what moves without end may move: on the page in front alone, and not for those who have asked their device for less
 * motion. A phone passes each frame through the tree of all views, also for a page that nobody sees.
 */
export function useEndlessMotion(): boolean {
  const isCalm = useReducedMotion();
  return useIsFocused() && !isCalm;
}
