/** What the kit's three swipers share: their pages, captions and dots. */
import {useAnswer} from '#/corvana-core/state/use-answer';
import {fitOf} from '#/corvana-screens/core-blocks/corvana-image';
import {t} from '#/corvana-screens/texts/translations';
import type {DotStyles} from '#/platform/carousel';
import {prefetchImage} from '#/platform/images';
import {joinParts} from '#/platform/values';
import {Spinner, StyleSheet, View, type ViewStyle} from '#/platform/views';
import {AppTouchable} from '../primitives/app-touchable';
import {CorvanaText} from '../primitives/corvana-text';
import {AppImage} from '../primitives/images';
import {useCvThemeState} from '../theme/theme-provider';

/**
 * All fields are optional because `pictureOf` turns a plain address into a record with just `uri`,
 * and a null entry into an empty one. Such an entry still takes up a page, so page numbers keep
 * matching places in the list.
 */
export interface Picture {
  uri?: string;
  title?: string;
  authorName?: string;
  timeStamp?: string;
}

/** Lists hold plain addresses as well as records. */
export const pictureOf = <Entry extends Picture>(entry: Entry | string): Partial<Entry> =>
  (typeof entry === 'string' ? {uri: entry} : (entry ?? {})) as Partial<Entry>;

/**
 * Covers the whole picture with a tint and sets the text at its lower edge. It is drawn even when
 * the picture has no title.
 */
function Caption({picture: {title, authorName, timeStamp}}: {picture: Picture}) {
  const {color, spacing} = useCvThemeState();
  // The suffix is a hex alpha: 0x50 is 80 of 255, about 31% opaque. This works only while the
  // theme's colours are written as six hex digits.
  const ground = {backgroundColor: `${color.dark}50`, paddingHorizontal: spacing.md, paddingVertical: 2 * spacing.lg};
  const shadow = {textShadowColor: `${color.demiDark}50`, textShadowOffset: {width: 0, height: 1}, textShadowRadius: 2};
  return (
    <View style={[StyleSheet.absoluteFill, styles.caption, ground]}>
      <CorvanaText category="h1Heading" status="white" numberOfLines={3} style={shadow}>
        {title}
      </CorvanaText>
      <CorvanaText category="highlighter1" status="light">
        {joinParts([authorName, timeStamp], ' | ')}
      </CorvanaText>
    </View>
  );
}

/** Also ends when the picture cannot be had: a spinner that never stops would promise what does not come. */
const useIsFetching = (uri: string | undefined): boolean => useAnswer(uri, () => prefetchImage(uri!)).isLoading;

interface PageProps {
  picture: Picture;
  resizeMode?: string;
  /**
   * Any true value will do; `NewSwiper` passes its `title` attribute here, whose text is never
   * drawn.
   */
  hasCaption?: unknown;
  /** A spinner stands until the picture has been fetched. */
  waits?: unknown;
  fastImage?: boolean;
  onPress?(): unknown;
  style?: ViewStyle;
}

/**
 * One page: the picture or a spinner, with the caption laid over either. The whole page is a
 * single button, named by the picture's title or, without one, by the translated word for a
 * picture. The press handler is called without arguments, so callers that need the page number
 * bind it themselves, as `NewSwiper` does.
 */
export function PicturePage({picture, resizeMode = 'contain', hasCaption, waits, fastImage, onPress, style}: PageProps) {
  // A hook has to run on every render, so the choice lies in its argument: a page that does not
  // wait passes no address.
  const isFetching = useIsFetching(waits ? picture.uri : undefined);
  // The two kinds of image take the setting under different props. The cast only satisfies the
  // type checker; the string reaches the fast image unchanged.
  const fit = fastImage ? {resizeMode: resizeMode as 'contain'} : {fit: fitOf(resizeMode)};
  return (
    <AppTouchable accessibilityLabel={picture.title || t('Picture')} onPress={() => onPress?.()} style={[styles.page, style]}>
      {isFetching ? <Spinner size="small" /> : <AppImage uri={picture.uri} fastImage={fastImage} {...fit} style={styles.fill} />}
      {hasCaption ? <Caption picture={picture} /> : null}
    </AppTouchable>
  );
}

/** Small dots in the lower corner. */
export function useSmallDots(activeColor?: string): Required<DotStyles> {
  // `useDots` builds on these styles, keeping the position and gap but setting its own `bottom`
  // and `start`. An empty `activeColor` falls back to the theme's primary colour, as a missing one
  // does.
  const {color, spacing} = useCvThemeState();
  return {
    row: {position: 'absolute', bottom: spacing.nano, start: spacing.base, gap: spacing.nano},
    dot: {width: 6, height: 6, borderRadius: spacing.nano, backgroundColor: color.grey},
    active: {width: 12, backgroundColor: activeColor || color.primary},
  };
}

const styles = StyleSheet.create({
  page: {width: '100%', height: '100%', justifyContent: 'center', overflow: 'hidden'},
  fill: {width: '100%', height: '100%'},
  caption: {justifyContent: 'flex-end', alignItems: 'flex-start'},
});
