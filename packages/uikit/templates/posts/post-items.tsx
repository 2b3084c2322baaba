/*
 * Holds two layouts for a post, together with the picture height, cover and text styles that the
 * post slider uses too. Both layouts take the post as `data` and the block's settings as
 * `attributes`. Their press is built from `attributes` and `onAction`, so the post's own `action`
 * plays no part in it.
 */
import type {Action, OnAction} from '#/corvana-core/types';
import {actionOnPressHelper} from '#/corvana-screens/actions/press';
import {PressRow} from '#/corvana-ui/rows/press-row';
import {useWindowSize} from '#/platform/device';
import {StyleSheet, type TextStyle, View} from '#/platform/views';
import {arrange} from '../../primitives/arrange';
import {CorvanaText} from '../../primitives/corvana-text';
import {Glyph} from '../../primitives/glyph';
import {AppImage} from '../../primitives/images';

/**
 * All texts are optional. `template` is not read by the layouts here; the slider uses it to choose
 * one.
 */
export interface PostItem extends Partial<Record<'title' | 'image' | 'category' | 'author' | 'content' | 'template', string>> {
  /** What a slide hands to its `onClick`. */
  action?: unknown;
}

/**
 * `attributes` belong to the block, not to one post: the slider gives the same ones to each of its
 * slides.
 */
export interface PostItemProps {
  attributes?: {title?: string; styles?: {titleStyle?: TextStyle; contentStyle?: TextStyle}; corvanaAction?: Action};
  data: PostItem;
  onAction?: OnAction;
}

/** The height of a post's picture across the window. */
export const usePictureHeight = () => useWindowSize().width * 0.54;

/**
 * `Array.from` splits by code points, so an emoji at the start stays whole, where `title[0]` would
 * give half of a surrogate pair. A missing or empty title gives an empty string.
 */
export const firstLetter = (title: string | undefined) => Array.from(title ?? '')[0] ?? '';

export const postStyles = StyleSheet.create({
  title: {fontFamily: 'Lato-Bold', fontSize: 16},
  small: {fontFamily: 'NotoSans', fontSize: 9},
});

/**
 * Without a name the whole row is left out, so the user sign never stands alone.
 */
function Author({name}: {name?: string}) {
  if (!name) return null;
  return (
    <View style={styles.author}>
      <Glyph name="user" size={12} status="demiDark" />
      <CorvanaText style={postStyles.small}>{name}</CorvanaText>
    </View>
  );
}

/** Stands in for a missing picture. */
export function LetterCover({title}: {title?: string}) {
  // Uses the same height as a real picture, 216 in a window 400 wide, so the texts below sit in
  // the same place either way.
  return (
    <View style={[styles.cover, {height: usePictureHeight()}]}>
      <CorvanaText status="grey" style={styles.letter}>
        {firstLetter(title)}
      </CorvanaText>
    </View>
  );
}

/** Texts beside a small picture. */
export function PostTemplateFour({attributes, data, onAction}: PostItemProps) {
  // The category is hidden only if the post has no such key at all; `PostTemplateFive` also hides
  // an empty one. The row has a fixed height, so both texts and picture have to fit into 107.
  return (
    <PressRow onPress={actionOnPressHelper({attributes, onAction})} style={[arrange.row, styles.row]}>
      <View style={[arrange.fill, arrange.lines]}>
        <CorvanaText category="highlighter2" hideText={!('category' in data)}>
          {data.category}
        </CorvanaText>
        <CorvanaText numberOfLines={2} style={[postStyles.title, attributes?.styles?.titleStyle]}>
          {data.title}
        </CorvanaText>
        <Author name={data.author} />
      </View>
      {data.image ? <AppImage uri={data.image} style={styles.smallPicture} /> : null}
    </PressRow>
  );
}

/** Texts under a wide picture. The title line is that of the attributes. */
export function PostTemplateFive({attributes, data, onAction}: PostItemProps) {
  // Serves the picture only, as `LetterCover` works out the same height for itself.
  const height = usePictureHeight();
  return (
    <PressRow onPress={actionOnPressHelper({attributes, onAction})} style={styles.white}>
      {data.image ? <AppImage uri={data.image} style={{height}} /> : <LetterCover title={data.title} />}
      <View style={[arrange.padded, arrange.lines]}>
        <CorvanaText hideText={!data.category} style={postStyles.small}>
          {data.category}
        </CorvanaText>
        <CorvanaText numberOfLines={2} style={[postStyles.title, attributes?.styles?.titleStyle]}>
          {attributes?.title}
        </CorvanaText>
        <CorvanaText category="bodySubText" fontColor="#707070" numberOfLines={2} style={attributes?.styles?.contentStyle}>
          {data.content}
        </CorvanaText>
        <Author name={data.author} />
      </View>
    </PressRow>
  );
}

const styles = StyleSheet.create({
  white: {backgroundColor: '#FFFFFF'},
  row: {height: 107, paddingHorizontal: 12, backgroundColor: '#FFFFFF'},
  smallPicture: {width: 100, height: 80},
  author: {flexDirection: 'row', alignItems: 'center', gap: 4},
  cover: {alignItems: 'center', justifyContent: 'center', backgroundColor: '#000000'},
  letter: {fontSize: 96, opacity: 0.36},
});
