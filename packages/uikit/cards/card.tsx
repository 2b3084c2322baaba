/*
 * Dresses the shared card in the kit's look. `Card` keeps `message` and `status` for itself,
 * passes the other attributes to the core card, and hands it a `look` made of a shape, a border
 * colour and a line component. That line component turns the part a text plays into a typography
 * preset, or into a star badge for a rating. A message with a title is placed before the caller's
 * children inside the core card.
 */
import type {ReactNode} from 'react';
import {HasOwnGround} from '#/corvana-screens/styles/block-colors';
import type {PressableBlockProps} from '#/corvana-ui/atoms/presses';
import {type CardLineProps, Card as Core, type CardAttributes as CoreAttributes} from '#/corvana-ui/cards/card';
import {type CardShape, cardShape} from '#/corvana-ui/cards/card-shapes';
import {ratingColor} from '#/corvana-ui/cards/rating';
import {Icon} from '#/platform/icons';
import {StyleSheet, View} from '#/platform/views';
import {statusColor} from '../../corvana-ui/theme/tokens';
import {CorvanaText, type CorvanaTextProps} from '../primitives/corvana-text';
import {Badge} from '../rows/badge';
import {useCvThemeState} from '../theme/theme-provider';

type Message = {title?: string; status?: string};

export interface CardAttributes extends Omit<CoreAttributes, 'message'> {
  /**
   * Replaces the core's own `message`, which the `Omit` above takes away so that the two types
   * cannot clash.
   */
  message?: Message;
  /** The colour of the border. */
  status?: string;
}

/**
 * `rating` is excluded because `Line` returns a badge before it looks here. Should the core gain
 * another part, this record stops compiling until the part has a preset.
 */
const presets: Record<Exclude<CardLineProps['part'], 'rating'>, CorvanaTextProps> = {
  cover: {category: 'largeHeading', status: 'grey'},
  titleMeta: {category: 'smallButtonText', status: 'primary'},
  title: {category: 'h1Heading', status: 'dark'},
  excerpt: {category: 'smallButtonText', status: 'demiDark'},
  strikeText: {category: 'bodySubText', status: 'dark'},
  desc: {category: 'bodySubText', status: 'demiDark'},
  meta: {category: 'highlighter2', status: 'grey'},
  extra: {category: 'smallButtonText', status: 'demiDark'},
};

function Line({part, children, html, striptags, numberOfLines, style, status}: CardLineProps & {status?: string}) {
  // An empty or missing text draws no element at all, and neither does the number 0.
  if (!children) return null;
  if (part === 'rating')
    return <Badge text={children} iconName="star" style={[styles.rating, {backgroundColor: ratingColor(children)}]} />;
  // The order of the spreads matters: a given `status` replaces the preset's. An undefined one is
  // not spread, since it would wipe out the preset's colour.
  return (
    <CorvanaText {...presets[part]} {...(status ? {status} : undefined)} {...{html, striptags, numberOfLines, style}}>
      {String(children)}
    </CorvanaText>
  );
}

/**
 * Kept at module level so that it is the same component on each render; one made inside `Card`
 * would be a new type every time, and React would mount its lines afresh.
 */
const ReviewLine = (line: CardLineProps) => <Line {...line} status={line.part === 'title' ? 'grey' : undefined} />;

/** A reversed post stands in a row whatever its type, so a picture that would fill the width takes half of it. */
function shapeOf({type, restrictLines, postBlock, reverse}: CardAttributes): CardShape {
  const shape = cardShape(type, restrictLines);
  const picture = {...shape.picture, borderRadius: 4};
  // A reversed post that is not yet a row becomes one with a picture of 50% width. A shape that is
  // a row already keeps its picture's width and gains only the rounded corners.
  return postBlock && reverse && !shape.isRow
    ? {...shape, isRow: true, picture: {...picture, width: '50%'}}
    : {...shape, picture};
}

/** A picture and a column of texts. It stays white on a dark screen, since what callers put in is made for white. */
export function Card({attributes, children, onPress, onAction}: PressableBlockProps<CardAttributes> & {children?: ReactNode}) {
  // The core card never receives these two, while `shapeOf` below reads the full attributes.
  const {message, status, ...shown} = attributes;
  const {color} = useCvThemeState();
  const look = {
    shape: shapeOf(attributes),
    borderColor: statusColor(status, color) ?? color.light,
    Line: attributes.type === 'review' ? ReviewLine : Line,
  };
  return (
    <HasOwnGround value>
      <Core attributes={shown} onPress={onPress} onAction={onAction} look={look}>
        {message?.title ? <MessageBand {...message} /> : null}
        {children}
      </Core>
    </HasOwnGround>
  );
}

function MessageBand({title, status}: Message) {
  const {color} = useCvThemeState();
  // The disc appends `40` to this colour as a hex alpha, 64 of 255 or about a quarter, so the tint
  // has to be a six-digit hex colour.
  const tint = statusColor(status, color) ?? color.primary;
  return (
    <View style={[styles.band, {borderTopColor: color.light}]}>
      <View style={[styles.disc, {backgroundColor: `${tint}40`}]}>
        <Icon name="info" size={18} color={tint} />
      </View>
      <CorvanaText style={styles.message}>{title}</CorvanaText>
    </View>
  );
}

/**
 * The disc is round because its radius is half its size: an icon of 18 with a padding of 4 on both
 * sides makes 26, and half of that is 13.
 */
const styles = StyleSheet.create({
  rating: {alignSelf: 'flex-start'},
  band: {flexDirection: 'row', alignItems: 'center', gap: 8, padding: 8, borderTopWidth: 1},
  disc: {padding: 4, borderRadius: 13},
  message: {flexShrink: 1},
});
