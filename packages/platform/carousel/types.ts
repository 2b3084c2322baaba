import type {ReactElement, ReactNode, Ref} from 'react';
import type {DotStyles} from './dots';

export interface CarouselHandle {
  index(): number;
  /** A page that is not there is ignored. */
  scrollTo(index: number, animated?: boolean): void;
}

export interface CarouselProps<T> {
  items: T[];
  draw(item: T, index: number): ReactElement;
  keyOf?(item: T, index: number): string;
  pageWidth: number;
  /** Slides narrower than the carousel leave room for their neighbours. */
  slideWidth?: number;
  /** Where such a slide comes to rest: at the start unless told. */
  align?: 'start' | 'center';
  /** False: only `scrollTo` and autoplay move it. */
  draggable?: boolean;
  height: number;
  startIndex?: number;
  loop?: boolean;
  /** How long a page stands before the next one comes by itself. */
  autoplayMs?: number;
  startAfterMs?: number;
  dots?: boolean | DotStyles;
  /** A page has settled, after a drag as after `scrollTo`. */
  onIndex?(index: number): void;
  onDragStart?(): void;
  handle?: Ref<CarouselHandle>;
  testID?: string;
}

/** The page at which it starts is one that is there. */
export type PagesProps<T> = CarouselProps<T> & {
  startIndex: number;
  slideWidth: number;
  /** The room before the slide that is at rest. */
  inset: number;
};

export interface SlideProps {
  index: number;
  /** Its neighbours can be seen. */
  peeks: boolean;
  /** The Tab key has come to this page, or with nothing has left the pages. */
  visit(index: number | undefined): void;
  children: ReactNode;
}
