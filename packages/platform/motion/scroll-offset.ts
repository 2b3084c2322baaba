/** How far a view is scrolled. Few pages have anything that moves with it, and the others load no animations for it. */
export interface ScrollOffset {
  set(offset: number): void;
  /** The one value that follows it from now on, made when it is first asked for. See `animatedOffset`. */
  follower<Value extends {value: number}>(make: (offset: number) => Value): Value;
}

export function createScrollOffset(): ScrollOffset {
  let last = 0;
  let follower: {value: number} | undefined;
  return {
    set(offset) {
      last = offset;
      if (follower) follower.value = offset;
    },
    follower(make) {
      follower ??= make(last);
      return follower as ReturnType<typeof make>;
    },
  };
}
