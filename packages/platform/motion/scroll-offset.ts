import {makeMutable, type SharedValue} from 'react-native-reanimated';

/** How far a view is scrolled. Few pages have anything that moves with it, and the others load no animations for it. */
export interface ScrollOffset {
  set(offset: number): void;
  /** For animations; always the same value. */
  animated(): SharedValue<number>;
}

export function createScrollOffset(): ScrollOffset {
  let last = 0;
  let value: SharedValue<number> | undefined;
  return {
    set(offset) {
      last = offset;
      if (value) value.value = offset;
    },
    animated: () => (value ??= makeMutable(last)),
  };
}
