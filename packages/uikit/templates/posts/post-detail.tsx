/*
 * Shows one whole post, with its heading in native views and its body in a web view. `PostDetail`
 * reduces the content to either an address or markup and passes that to `AutoHeightWebView`, while
 * `AuthorView` draws the heading from the same post.
 */
import {useMemo} from 'react';
import {PressRow} from '#/corvana-ui/rows/press-row';
import {StyleSheet, View} from '#/platform/views';
import {arrange} from '../../primitives/arrange';
import {CorvanaText} from '../../primitives/corvana-text';
import {AppImage} from '../../primitives/images';
import {WhiteBox} from '../../primitives/white-box';
import {AutoHeightWebView} from './auto-height-web-view';
import {usePictureHeight} from './post-items';

type Heading = Partial<Record<'image' | 'title' | 'author' | 'category', string>>;

interface WholePost extends Heading {
  author_image?: string;
  content?: {source?: {source_type?: string; url?: string; html?: string}};
}

/** One post: its heading, then its body as a web page. */
export function PostDetail({attributes: {data: post = {}}}: {attributes: {data?: WholePost}}) {
  // These defaults stand in for undefined, not for null. Without any content the body is an empty
  // page.
  const {source_type: type, url = '', html = ''} = post.content?.source ?? {};
  // Only the type 'url' loads an address; any other type, or none, shows `html`. The memo keeps
  // the same object while the three strings stay equal, since `AutoHeightWebView` prepares its
  // page anew whenever `source` is a new object.
  const source = useMemo(() => (type === 'url' ? {uri: url} : {html}), [type, url, html]);
  // `author_image` is passed by hand because the spread brings it under a name that `AuthorView`
  // does not read. The body starts 3000 high and changes once the page has told its height.
  return (
    <WhiteBox style={styles.post}>
      <AuthorView {...post} authorImage={post.author_image} />
      <AutoHeightWebView source={source} defaultHeight={3000} />
      <View style={styles.rest} />
    </WhiteBox>
  );
}

/** A post without an author has no heading at all. */
export function AuthorView({
  image,
  title,
  author,
  authorImage,
  category,
  onPress,
}: Heading & {authorImage?: string; onPress?(): void}) {
  // Has to run before the early return, so that the order of hooks is the same with and without an
  // author.
  const height = usePictureHeight();
  if (!author) return null;
  return (
    <View style={styles.heading}>
      {image ? <AppImage uri={image} style={{height}} /> : null}
      <View style={styles.texts}>
        <CorvanaText accessibilityRole="header" hideText={!title} style={styles.title}>
          {title}
        </CorvanaText>
        <PressRow onPress={onPress} style={arrange.spread}>
          <View style={arrange.lines}>
            <CorvanaText style={styles.author}>{author}</CorvanaText>
            <CorvanaText style={styles.category}>{category}</CorvanaText>
          </View>
          {authorImage ? <AppImage uri={authorImage} style={styles.portrait} /> : null}
        </PressRow>
      </View>
    </View>
  );
}

/**
 * The last two digits of an eight-digit colour are its opacity: 0A is 10 of 255, about 4%, and 80
 * is about half.
 */
const styles = StyleSheet.create({
  post: {flexGrow: 1},
  rest: {flexGrow: 1, marginTop: 22, backgroundColor: '#00000080'},
  heading: {marginBottom: 10, backgroundColor: '#0048A50A'},
  texts: {gap: 25, padding: 16},
  title: {fontFamily: 'Raleway-Bold', fontSize: 24},
  author: {fontFamily: 'Raleway-Bold', fontSize: 9},
  category: {fontFamily: 'Raleway', fontSize: 10},
  portrait: {width: 42, height: 42, borderRadius: 21},
});
