/*
 * Shows a list of pictures as swipeable pages with dots, and turns to the wanted page shortly
 * after mounting or after `index` changes. Each render turns the list into picture records, works
 * out the dot styles from their count and hands both to the pager along with a ref. The delayed
 * jump scrolls through that ref, so it does nothing while no carousel is attached. A press travels
 * the other way, from the page to the caller's action or plain press handler.
 */
import {useEffect, useEffectEvent, useRef} from 'react';
import {asList} from '#/corvana-core/templates/values';
import type {Action, OnAction} from '#/corvana-core/types';
import type {CarouselHandle, DotStyles} from '#/platform/carousel';
import {useCvThemeState} from '../theme/theme-provider';
import {Pages} from './pages';
import {type Picture, PicturePage, pictureOf, useSmallDots} from './picture-page';

export interface NewSwiperAttributes {
  imageList?: unknown;
  /** The page to open at, counted from 1. */
  index?: number | string;
  /** False turns to the first page in place of `index`. */
  goToIndexNeeded?: boolean;
  resizeMode?: string;
  /** Any true value switches the pictures' own captions on. */
  title?: unknown;
  /** Runs with `indexImage` among its params: the page that was pressed, counted from 0. */
  corvanaAction?: Action;
  customDotColor?: string;
  centerPagination?: boolean;
  smallPagination?: boolean;
}

/**
 * Milliseconds. A new `index` within this time replaces the waiting jump.
 */
const JUMP_AFTER = 500;
/**
 * 23 pictures still get a whole row of dots; from 24 on the row is held to 90% of the width and
 * clipped.
 */
const MOST_DOTS_UNCUT = 23;

function useDots({customDotColor, centerPagination, smallPagination}: NewSwiperAttributes, count: number): DotStyles {
  const {spacing} = useCvThemeState();
  const {row, dot, active} = useSmallDots(customDotColor);
  const isCut = count > MOST_DOTS_UNCUT;
  // The cut row is 90% wide, so starting at 5% leaves 5% on the other side. The whole row is
  // pinned to both edges instead.
  const centred = isCut ? ({start: '5%'} as const) : {start: 0, end: 0};
  return {
    row: {
      ...row,
      bottom: smallPagination ? -15 : 4,
      paddingVertical: smallPagination ? 0 : spacing.small,
      ...(centerPagination ? centred : {start: 4, paddingStart: spacing.small}),
      ...(isCut && {maxWidth: '90%', overflow: 'hidden', justifyContent: 'flex-start'}),
    },
    dot: smallPagination ? dot : {...dot, width: spacing.small, height: spacing.small},
    active: smallPagination ? active : {...active, width: spacing.md},
  };
}

/** A product's pictures, one a page. It never moves by itself. */
export function NewSwiper(props: {attributes: NewSwiperAttributes; onPress?(): unknown; onAction?: OnAction}) {
  const {attributes, onPress, onAction} = props;
  const {imageList, index, goToIndexNeeded = true, resizeMode, title, corvanaAction} = attributes;
  const pictures = asList<Picture | string>(imageList).map(pictureOf);
  const {color} = useCvThemeState();
  const dots = useDots(attributes, pictures.length);
  const handle = useRef<CarouselHandle>(null);

  // An effect event sees the newest `goToIndexNeeded` when the timer fires, without that flag
  // being a dependency that restarts the timer.
  const jump = useEffectEvent((page: number) => handle.current?.scrollTo(goToIndexNeeded ? page : 0));
  useEffect(() => {
    const page = Number(index) - 1;
    // Written as a negation so that NaN stops here too: a missing `index` gives NaN, and 0 gives
    // -1. An `index` of '3' goes on as page 2.
    if (!handle.current || !(page >= 0)) return;
    const timer = setTimeout(() => jump(page), JUMP_AFTER);
    return () => clearTimeout(timer);
  }, [index]);

  function press(indexImage: number) {
    // `indexImage` is spread in last, so it wins over a param of the same name. Without both an
    // action and a handler for it, the press falls to `onPress`.
    return corvanaAction && onAction ? onAction({...corvanaAction, params: {...corvanaAction.params, indexImage}}) : onPress?.();
  }

  const draw = (picture: Picture, page: number) => (
    <PicturePage
      picture={picture}
      resizeMode={resizeMode}
      hasCaption={title}
      onPress={() => press(page)}
      style={{backgroundColor: color.white}}
    />
  );
  return <Pages items={pictures} draw={draw} dots={dots} handle={handle} />;
}
