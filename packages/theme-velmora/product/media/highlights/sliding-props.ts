import type {ViewProps} from '#/platform/views';

export interface SlidingProps extends Pick<ViewProps, 'style' | 'children'> {
  /** Where it is heading: 0, or less towards the edge of the screen. */
  offset: number;
  damping: number;
}
