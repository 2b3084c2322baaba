/*
 * Lays out a list card as a picture and a column of texts, with an optional notice and the
 * children below them. A shape, from `look` or else from the card's type, fixes the picture's
 * size, the line limits and the meta columns. The same attributes, shape and line component go to
 * both halves. Their texts are drawn through that component, tagged with a `part`, so a `look` can
 * restyle them without touching the layout. The plain line draws nothing for an empty value, which
 * is why most texts are handed to it unchecked.
 */
import type {ComponentType, ReactNode} from 'react';
import {asList} from '#/corvana-core/templates/values';
import {actionOnPressHelper} from '#/corvana-screens/actions/press';
import {textOf} from '#/corvana-screens/core-blocks/attributes';
import {Icon} from '#/platform/icons';
import type {ImageSource} from '#/platform/images';
import {StyleSheet, View} from '#/platform/views';
import {AppImage} from '../atoms/app-image';
import type {PressableBlockProps} from '../atoms/presses';
import {useSurface} from '../atoms/surface';
import {ThemeText, type ThemeTextProps} from '../atoms/theme-text';
import {Badge} from '../controls/badge';
import {PressRow} from '../rows/press-row';
import {type CardShape, cardShape} from './card-shapes';
import {ratingColor} from './rating';

type Words = string | number;

export interface CardAttributes {
  /** "type-1", "type-2" and "review" set the picture beside the texts. */
  type?: string;
  featureImg?: string;
  imgSrc?: ImageSource;
  /** Without a picture it shows the title's first letter; only such a card can be reversed. */
  postBlock?: boolean;
  reverse?: boolean;
  titleMeta?: Words;
  title?: Words;
  /**
   * Counts for "type-2" alone: there the title gets one line unless this is false, which lifts the
   * limit. A shape that comes with `look` bypasses it.
   */
  restrictLines?: boolean;
  /** The rating of a review. Without it `strikeText` and `desc` do not show. */
  excerpt?: Words;
  /**
   * Reaches `strikeText` and `desc` too, since the three share one set of props.
   */
  htmlExcerpt?: boolean;
  stripTagsExcerpt?: boolean;
  strikeText?: Words;
  desc?: Words;
  meta?: {id?: Words; iconName?: string; title?: Words}[];
  extraText?: Words;
  extraTextTwo?: Words;
  message?: {title?: string};
  /** Of the list that repeats the card: side by side, cards share their row. */
  numColumns?: Words;
}

export interface CardLineProps extends Omit<ThemeTextProps, 'children'> {
  /**
   * Tells a replacement line which text it is drawing. Both extra texts carry "extra", so they
   * cannot be told apart by it.
   */
  part: 'cover' | 'titleMeta' | 'title' | 'rating' | 'excerpt' | 'strikeText' | 'desc' | 'meta' | 'extra';
  children?: Words;
}

/** What the kit's card does in its own way. */
interface CardLook {
  shape: CardShape;
  borderColor: string;
  /**
   * Should keep its identity between draws; a component made anew each time would remount the
   * texts.
   */
  Line: ComponentType<CardLineProps>;
}

type PartProps = {attributes: CardAttributes; shape: CardShape; Line: CardLook['Line']};

/** The card of a list: a picture and a column of texts. */
export function Card({look, children, ...props}: PressableBlockProps<CardAttributes> & {look?: CardLook; children?: ReactNode}) {
  const {attributes} = props;
  const {type, postBlock, reverse, message} = attributes;
  const {ground, ink, line, shade} = useSurface();
  // A shape from `look` replaces the one for the type, yet `type` still decides the outer style
  // and whether the texts are those of a review.
  const shape = look?.shape ?? cardShape(type, attributes.restrictLines);
  const parts = {attributes, shape, Line: look?.Line ?? PlainLine};
  // Mirroring moves the picture to the far end of a row shape, or below the texts of a column
  // shape.
  const isMirrored = postBlock && reverse;
  return (
    <PressRow
      testID={props.clientId}
      onPress={actionOnPressHelper(props)}
      style={[
        type === 'review' ? styles.review : styles.card,
        Number(attributes.numColumns) > 1 && styles.inGrid,
        {backgroundColor: ground, borderColor: look?.borderColor ?? line()},
      ]}
    >
      <View style={isMirrored ? {flexDirection: shape.isRow ? 'row-reverse' : 'column-reverse'} : shape.isRow && styles.row}>
        <Picture {...parts} />
        <Texts {...parts} />
      </View>
      {message?.title ? (
        <View style={[styles.notice, {backgroundColor: shade()}]}>
          <View style={[styles.noticeIcon, {backgroundColor: ground}]}>
            <Icon name="info" size={14} color={ink('#4F4F4F')} />
          </View>
          <ThemeText size="sm" color={ink()} style={styles.shrinks}>
            {message.title}
          </ThemeText>
        </View>
      ) : null}
      {children}
    </PressRow>
  );
}

/**
 * An image wins over the cover. The cover takes the same box from the shape, so the texts stand
 * where they would beside an image; a card with neither gives them the whole space.
 */
function Picture({attributes: {featureImg, imgSrc, postBlock, title}, shape, Line}: PartProps) {
  if (featureImg || imgSrc) return <AppImage uri={featureImg} src={imgSrc} style={shape.picture} />;
  if (!postBlock) return null;
  // Destructuring takes the first code point, so an emoji is not cut in half: "shoes" gives "s",
  // drawn as "S". Without a title the letter is empty and the cover stays a plain dark box.
  const [letter = ''] = textOf(title) ?? '';
  return (
    <View style={[styles.cover, shape.picture]}>
      <Line part="cover" size="2xl" fontFamily="bold" color="#A9AEB7">
        {letter.toUpperCase()}
      </Line>
    </View>
  );
}

/** A small text, where there is one. */
function PlainLine({part, children, ...props}: CardLineProps) {
  // The badge takes its colour from the value and ignores the other line props: 4 is drawn as
  // good, 3 as fair, 2 as poor.
  if (children && part === 'rating')
    return <Badge text={children} iconName="star" color={ratingColor(children)} style={styles.rating} />;
  // The number 0 counts as no text here, while the string "0" is drawn.
  return children ? (
    <ThemeText size="sm" {...props}>
      {String(children)}
    </ThemeText>
  ) : null;
}

/**
 * A review shows its `excerpt` as the rating badge and leaves out the whole body, so `strikeText`
 * and `desc` stay hidden there even when set.
 */
function Texts({attributes, shape, Line}: PartProps) {
  const {type, titleMeta, excerpt} = attributes;
  const {ink} = useSurface();
  const isReview = type === 'review';
  // Spread first into the body lines, so that what a line sets after it wins: `desc` gets its own
  // `color` but keeps this `htmlColor`.
  const body = {
    html: attributes.htmlExcerpt,
    htmlColor: ink(),
    striptags: attributes.stripTagsExcerpt,
    numberOfLines: shape.textLines,
    color: ink(),
  };
  // Items share the width in equal parts, rounded down: three columns get 33% each, 99% together,
  // so the third still fits before the row wraps. A gap between columns would break that sum,
  // which is why the row sets `rowGap` alone.
  const meta = asList<NonNullable<CardAttributes['meta']>[number]>(attributes.meta);
  return (
    <View style={[styles.texts, shape.isRow && styles.beside]}>
      <Line part="titleMeta" fontFamily="medium" color={ink()}>
        {typeof titleMeta === 'string' ? titleMeta.toUpperCase() : titleMeta}
      </Line>
      <Line
        part="title"
        size="lg"
        fontFamily="bold"
        color={isReview ? '#A9AEB7' : ink('#1B1B1B')}
        numberOfLines={shape.titleLines}
      >
        {attributes.title}
      </Line>
      {isReview ? <Line part="rating">{excerpt}</Line> : null}
      {excerpt && !isReview ? (
        <>
          <Line part="excerpt" {...body} fontFamily="medium">
            {excerpt}
          </Line>
          <Line part="strikeText" {...body} style={styles.struck}>
            {attributes.strikeText}
          </Line>
          <Line part="desc" {...body} color={ink('#4F4F4F')}>
            {attributes.desc}
          </Line>
        </>
      ) : null}
      {meta.length ? (
        <View style={styles.meta}>
          {meta.map(({id, iconName, title}, index) => (
            <View key={id ?? index} style={[styles.metaItem, {width: `${Math.floor(100 / shape.metaColumns)}%`}]}>
              <Icon name={iconName} size={12} color="#A9AEB7" />
              <Line part="meta" color="#A9AEB7" style={styles.shrinks}>
                {title}
              </Line>
            </View>
          ))}
        </View>
      ) : null}
      <Line part="extra" fontFamily="medium" color={ink('#4F4F4F')}>
        {attributes.extraText}
      </Line>
      <Line part="extra" fontFamily="medium" color={ink('#4F4F4F')}>
        {attributes.extraTextTwo}
      </Line>
    </View>
  );
}

/**
 * `inGrid` must follow `card` in the style list: its side margin of 6 then replaces 12, which
 * leaves 12 between neighbours, and `flex` gives them equal widths. `beside` confines long texts
 * to the width that the picture leaves.
 */
const styles = StyleSheet.create({
  card: {marginHorizontal: 12, marginVertical: 6, borderWidth: 1, borderRadius: 8, overflow: 'hidden'},
  inGrid: {flex: 1, marginHorizontal: 6},
  review: {borderBottomWidth: 1},
  row: {flexDirection: 'row'},
  cover: {alignItems: 'center', justifyContent: 'center', backgroundColor: '#1B1B1B'},
  texts: {gap: 4, padding: 12},
  beside: {flex: 1},
  rating: {alignSelf: 'flex-start'},
  struck: {textDecorationLine: 'line-through'},
  meta: {flexDirection: 'row', flexWrap: 'wrap', rowGap: 4},
  metaItem: {flexDirection: 'row', alignItems: 'center', gap: 4},
  shrinks: {flexShrink: 1},
  notice: {flexDirection: 'row', alignItems: 'center', gap: 8, padding: 8},
  noticeIcon: {padding: 4, borderRadius: 11},
});
