/*
 * Draws lists of pictures as a carousel, or as a plain picture page when there is just one.
 * `ImageSwiper` gives all its pictures the same press, while `AnySwiper` looks up the action of
 * the banner pressed, reports it and then runs it. Both normalise their entries with `pictureOf`,
 * since a list may mix plain strings and objects, and both turn to the page in `index` through a
 * shared handle.
 */
import {useEffect, useRef} from 'react';
import {redactAction} from '#/corvana-core/analytics/redact-action';
import {wholeNumber} from '#/corvana-core/settings/readings';
import {asList} from '#/corvana-core/templates/values';
import type {Action, OnAction} from '#/corvana-core/types';
import {actionOnPressHelper} from '#/corvana-screens/actions/press';
import {announceBannerClick, type PressableAttributes, reportBlockClick} from '#/corvana-screens/core-blocks/press';
import {useOrientation} from '#/corvana-screens/primitives/orientation';
import {isWideScreen} from '#/corvana-screens/styles/tokens';
import type {CarouselHandle} from '#/platform/carousel';
import {LEAST_HEIGHT, Pages} from './pages';
import {type Picture, PicturePage, pictureOf, useSmallDots} from './picture-page';

interface SwiperAttributes {
  imageList?: unknown;
  autoplay?: unknown;
  showsButtons?: unknown;
  resizeMode?: string;
  /** Any true value switches the pictures' own captions on. */
  title?: unknown;
  /** The page to turn to, counted from 0. */
  index?: number | string;
}

interface SwiperProps<Attributes> {
  attributes: SwiperAttributes & Attributes;
  onPress?(): unknown;
  onAction?: OnAction;
}

function useTurnTo(index: SwiperAttributes['index']) {
  const handle = useRef<CarouselHandle>(null);
  // Runs after the first drawing and whenever `index` changes. The handle is empty when a single
  // picture is drawn without a carousel, hence the optional call.
  useEffect(() => handle.current?.scrollTo(Number(index), true), [index]);
  return handle;
}

/** Pictures that all run one action. */
export function ImageSwiper(props: SwiperProps<{showLoadingIndicator?: unknown; corvanaAction?: Action}>) {
  const {imageList, autoplay, showsButtons, resizeMode, title, index, showLoadingIndicator} = props.attributes;
  const pictures = asList<Picture | string>(imageList).map(pictureOf);
  const handle = useTurnTo(index);
  // The hooks stand above the return for a single picture, because React needs them in the same
  // order when the list grows from one picture to several.
  const dots = useSmallDots();
  const page = {resizeMode, hasCaption: title, waits: showLoadingIndicator, onPress: actionOnPressHelper(props)};
  // Without a carousel to set the height, the picture needs a least height of its own.
  if (pictures.length === 1) return <PicturePage {...page} picture={pictures[0]!} style={{minHeight: LEAST_HEIGHT}} />;
  const draw = (picture: Picture) => <PicturePage {...page} picture={picture} />;
  return <Pages items={pictures} draw={draw} loop {...{handle, dots, autoplay, showsButtons}} />;
}

interface Banner extends Picture {
  id?: unknown;
  corvanaAction?: Action;
  dimensions?: {width?: number; height?: number};
  attributes?: Pick<PressableAttributes, '__corvana_analytics'>;
}

type BannerAttributes = PressableAttributes & {
  hidePagination?: unknown;
  activeDotColor?: string;
  customImageHeight?: number | string;
};

function reportBanner(banner: Banner, action: Action, swiper: BannerAttributes, clientId: string | undefined): void {
  const {__corvana_analytics_parent_id, __corvana_analytics_parent_name} = swiper;
  // The reports get redacted copies of the action and of the swiper's attributes. The action that
  // runs in `press` is the untouched one.
  const blockAction = redactAction(action);
  reportBlockClick(
    {
      blockType: 'corvana_banner',
      blockId: clientId,
      labels: banner.attributes?.__corvana_analytics,
      hasResource: Boolean(banner.id),
      address: banner.uri,
      parentId: __corvana_analytics_parent_id || undefined,
      parentName: __corvana_analytics_parent_name || undefined,
    },
    {
      blockAttributes: redactAction(swiper),
      blockClientId: clientId,
      blockAction,
      __corvana_analytics_parent_id,
      __corvana_analytics_parent_name,
      resourceName: swiper.__corvana_analytics?.resourceName,
    },
  );
  announceBannerClick(blockAction);
}

/** Banners with actions of their own, whose presses are reported. The carousel is as high as its last banner. */
export function AnySwiper({attributes, onPress, onAction, clientId}: SwiperProps<BannerAttributes> & {clientId?: string}) {
  const {imageList, autoplay, showsButtons, resizeMode, title, index, hidePagination, customImageHeight} = attributes;
  const entries = asList<Banner | string>(imageList);
  const {screenWidth} = useOrientation();
  const handle = useTurnTo(index);
  const dots = useSmallDots(attributes.activeDotColor);

  // A banner of 800 by 400 on a screen 400 wide becomes 200 high. If either side is missing or 0,
  // `customImageHeight` is used, and if that gives nothing, 300 on a wide screen or 200 otherwise.
  function heightOf(entry: Banner | string): number {
    const {width, height} = pictureOf(entry).dimensions ?? {};
    return width && height ? (screenWidth * height) / width : wholeNumber(customImageHeight) || (isWideScreen() ? 300 : 200);
  }

  function press(entry: Banner | string) {
    // A plain string gets an empty action, which is truthy, so its press is reported and passed
    // on. An object without an action falls through to `onPress` and is not reported.
    const action = typeof entry === 'string' ? {} : entry.corvanaAction;
    if (!action || !onAction) return onPress?.();
    // Reporting comes before the action runs, so the click is handed over before the action can
    // change the page.
    reportBanner(pictureOf(entry), action, attributes, clientId);
    return onAction(action);
  }

  const draw = (entry: Banner | string) => (
    <PicturePage
      fastImage
      picture={pictureOf(entry)}
      resizeMode={resizeMode}
      hasCaption={title}
      onPress={() => press(entry)}
      style={{height: heightOf(entry)}}
    />
  );
  // A single banner keeps its computed height but has no dots, buttons or autoplay.
  if (entries.length === 1) return draw(entries[0]!);
  // An empty list has no last banner to measure, so the least height stands in.
  return (
    <Pages
      testID={clientId}
      items={entries}
      height={entries.length ? heightOf(entries.at(-1)!) : LEAST_HEIGHT}
      dots={hidePagination ? false : dots}
      loop
      {...{draw, handle, autoplay, showsButtons}}
    />
  );
}
