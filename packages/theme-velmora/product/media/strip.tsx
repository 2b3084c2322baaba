/*
 * Draws a row of tabs, one for each gallery entry, as dots or as thumbnails. The parent owns the
 * selection: a tap only calls onChoose, and when the new selected value comes back an effect
 * scrolls the row to keep that tab in view. The same size constants feed the styles, the scroll
 * steps and stripHeight, so they have to change together.
 */
import {useEffect, useRef} from 'react';
import {useWindowSize} from '#/platform/device';
import {Icon} from '#/platform/icons';
import {Image} from '#/platform/images';
import {List} from '#/platform/lists';
import {StyleSheet, Touchable, View} from '#/platform/views';
import {TargetView} from '../../design/campaign-target';
import {color, spacing} from '../../design/tokens';
import {type GalleryEntry, isVideo, stripPictureOf} from './entries';

interface StripProps {
  entries: GalleryEntry[];
  selected: number;
  hasThumbnails: boolean;
  onChoose(place: number): void;
}

const THUMBNAIL = 60;
/**
 * The distance from one thumbnail to the next, used to turn a place into a scroll offset; it must
 * match the gap in styles.thumbnails.
 */
const THUMBNAIL_STEP = THUMBNAIL + spacing.base;

const DOT = 7;
const DOT_STEP = DOT + spacing.nano;
/**
 * Margin above and below each dot. It lies inside the touchable, so a dot 7 high can be hit over a
 * height of 27.
 */
const AROUND_DOT = 10;

/**
 * Gives the row's height without drawing it. It repeats the paddings and margins from the styles:
 * dots take 7 + 2 * 10 = 27, and no entries take 0.
 */
export function stripHeight({entries, hasThumbnails}: Pick<StripProps, 'entries' | 'hasThumbnails'>): number {
  if (entries.length === 0) return 0;
  return hasThumbnails ? THUMBNAIL + 2 * spacing.mini : DOT + 2 * AROUND_DOT;
}

/** Dots or thumbnails that follow the pager and drive it. */
export function GalleryStrip({entries, selected, hasThumbnails, onChoose}: StripProps) {
  const list = useRef<List<GalleryEntry>>(null);
  const {width} = useWindowSize();
  // Of more dots than there is room for, only whole ones are seen.
  const dots = Math.min(entries.length, Math.floor((width - 2 * spacing.md) / DOT_STEP));
  // How many tabs stay in sight before the selected one: two thumbnails, or half the visible dots.
  // With thumbnails, place 5 scrolls by 3 steps, while places 0 to 2 give 0.
  const [before, step] = hasThumbnails ? [2, THUMBNAIL_STEP] : [Math.floor(dots / 2), DOT_STEP];
  // Starts out equal to the selection, so mounting does not scroll. Later it holds the last
  // selection handled, and a change of width or step alone does not scroll either.
  const shown = useRef(selected);
  useEffect(() => {
    // Phones refuse to scroll a row from the right before they have laid it out.
    if (shown.current !== selected) list.current?.scrollToOffset({offset: Math.max(0, selected - before) * step});
    shown.current = selected;
  }, [selected, before, step]);
  // The row's data stays the same when another tab is chosen, so extraData carries the selection
  // and the mode to have the tabs redrawn. Dots are all rendered at once, thumbnails eight at
  // first.
  return (
    <TargetView label="pagination-section" accessibilityRole="tablist">
      <List
        ref={list}
        horizontal
        showsHorizontalScrollIndicator={false}
        data={entries}
        extraData={`${selected} ${hasThumbnails}`}
        initialNumToRender={hasThumbnails ? 8 : entries.length}
        keyExtractor={(_, place) => String(place)}
        style={!hasThumbnails && [styles.dots, {width: dots * DOT_STEP}]}
        contentContainerStyle={hasThumbnails && styles.thumbnails}
        renderItem={({item, index}) => (
          <Touchable
            testID={`${hasThumbnails ? 'image' : 'dot'}-pagination-${index}`}
            accessibilityRole="tab"
            accessibilityLabel={`${isVideo(item) ? 'Video' : 'Picture'} ${index + 1} of ${entries.length}`}
            aria-selected={index === selected}
            activeOpacity={0.7}
            onPress={() => onChoose(index)}
          >
            {hasThumbnails ? (
              <Thumbnail entry={item} isSelected={index === selected} />
            ) : (
              <View style={[styles.dot, index === selected && styles.selectedDot]} />
            )}
          </Touchable>
        )}
      />
    </TargetView>
  );
}

/**
 * An entry without a picture keeps its empty frame, so the steps between thumbnails stay even; a
 * video gets its play badge either way.
 */
function Thumbnail({entry, isSelected}: {entry: GalleryEntry; isSelected: boolean}) {
  const source = stripPictureOf(entry);
  return (
    <View style={[styles.thumbnail, isSelected && styles.selectedThumbnail]}>
      {source ? <Image source={source} style={StyleSheet.absoluteFill} /> : null}
      {isVideo(entry) ? (
        <View style={styles.play}>
          <Icon name="play" solid size={9} color={color.dark_grey} />
        </View>
      ) : null}
    </View>
  );
}

/**
 * Without "as const" the values would widen to string, which the style types do not accept once
 * this is spread into them.
 */
const centred = {alignItems: 'center', justifyContent: 'center'} as const;

const styles = StyleSheet.create({
  dots: {alignSelf: 'center'},
  dot: {
    width: DOT,
    height: DOT,
    marginHorizontal: spacing.nano / 2,
    marginVertical: AROUND_DOT,
    borderRadius: 4,
    backgroundColor: '#66656540',
  },
  selectedDot: {backgroundColor: '#666565'},
  thumbnails: {gap: spacing.base, paddingHorizontal: spacing.md, paddingVertical: spacing.mini},
  thumbnail: {
    ...centred,
    width: THUMBNAIL,
    height: THUMBNAIL,
    overflow: 'hidden',
    borderRadius: 8,
    borderWidth: 1,
    borderColor: color.grey1,
  },
  selectedThumbnail: {borderWidth: 2, borderColor: color.dark_orange},
  play: {...centred, width: 18, height: 18, paddingStart: 1, borderRadius: 9, backgroundColor: color.white},
});
