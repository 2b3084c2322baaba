/*
 * Shows posts as a looping carousel and supplies two of its three slide layouts. `PostSlider`
 * fixes one height from the first post, then `draw` chooses the layout of each slide by that
 * post's own `template`. The layouts here take their title as a separate prop and report a press
 * through `onClick`.
 */
import {getOption} from '#/corvana-core/settings/build-config';
import {asList} from '#/corvana-core/templates/values';
import {PressRow} from '#/corvana-ui/rows/press-row';
import {Carousel, type DotStyles} from '#/platform/carousel';
import {useWindowSize} from '#/platform/device';
import {StyleSheet, View} from '#/platform/views';
import {arrange} from '../../primitives/arrange';
import {CorvanaText} from '../../primitives/corvana-text';
import {AppImage} from '../../primitives/images';
import {
  firstLetter,
  LetterCover,
  type PostItem,
  type PostItemProps,
  PostTemplateFive,
  postStyles,
  usePictureHeight,
} from './post-items';

type SlideProps = PostItemProps & {title?: string; onClick?(action: unknown): void};

/**
 * Serves as the slider's height and as that of `ListTemplateTwo`, so that such a slide fills its
 * frame.
 */
const PLAIN_HEIGHT = 250;

/**
 * The caption lies inside the picture's branch, so a post without a picture gives an empty row.
 * Without `onClick` the row gets no press handler at all.
 */
export function ListTemplateTwo({data, title, onClick}: SlideProps) {
  return (
    <PressRow onPress={onClick && (() => onClick(data.action))} style={styles.two}>
      {data.image ? (
        <>
          <AppImage uri={data.image} style={StyleSheet.absoluteFill} />
          <View style={[StyleSheet.absoluteFill, styles.shade, styles.caption]}>
            <CorvanaText status="white" numberOfLines={3} style={[postStyles.title, styles.largeTitle]}>
              {title}
            </CorvanaText>
          </View>
        </>
      ) : null}
    </PressRow>
  );
}

/**
 * Gives a falsy result when no service is set, which sends the caller on to `LetterCover`. The
 * encoding keeps a first letter such as '&' from ending the `text` parameter. It would throw on
 * half a surrogate pair, which is why `firstLetter` must return whole characters.
 */
function placeholderFor(title: string | undefined): string | undefined {
  const service = getOption('placeholderImageBaseUrl');
  return service && `${service}/200x100/000000/707070/?text=${encodeURIComponent(firstLetter(title))}`;
}

/**
 * Tries the post's picture, then the placeholder service, then the letter cover. The picture is
 * half clear over the row's black ground, which darkens it behind the white texts.
 */
export function ListTemplateSix({data, title, onClick}: SlideProps) {
  const height = usePictureHeight();
  const uri = data.image || placeholderFor(title);
  return (
    <PressRow onPress={onClick && (() => onClick(data.action))} style={styles.six}>
      {uri ? <AppImage uri={uri} style={{height, opacity: 0.5}} /> : <LetterCover title={title} />}
      <View style={[StyleSheet.absoluteFill, styles.caption]}>
        <CorvanaText status="white" style={postStyles.small}>
          {data.author}
        </CorvanaText>
        <CorvanaText status="white" numberOfLines={2} style={postStyles.title}>
          {title}
        </CorvanaText>
      </View>
    </PressRow>
  );
}

/**
 * Turns the carousel's dots into flat bars of 14 by 1 that lie over the slide, 10 above its lower
 * edge.
 */
function bars(isOnWhite: boolean): DotStyles {
  return {
    row: {position: 'absolute', bottom: 10, start: 0, end: 0, gap: 7, paddingVertical: 0},
    dot: {width: 14, height: 1, borderRadius: 0, backgroundColor: isOnWhite ? '#00000017' : '#5E5E5E'},
    active: {backgroundColor: isOnWhite ? 'black' : 'white'},
  };
}

/** Posts that turn by themselves. The first one's template decides the height of all. */
export function PostSlider({attributes, data}: Pick<PostItemProps, 'attributes'> & {data?: PostItem[]}) {
  const {width} = useWindowSize();
  const pictureHeight = usePictureHeight();
  // Comes after the hooks, whose order must not change between renders. An empty list passes this
  // check and gets the plain height.
  if (!data) return <View style={arrange.fill} />;
  const posts = asList<PostItem>(data);
  const kind = posts[0]?.template;
  // In a window 400 wide this gives 366 for 'template-5', with 150 for the texts under the
  // picture, 216 for 'template-6' and 250 for the rest.
  const height = kind === 'template-5' ? pictureHeight + 150 : kind === 'template-6' ? pictureHeight : PLAIN_HEIGHT;
  const draw = (post: PostItem) => {
    // A post whose template differs from the first one's keeps its own layout but not its own
    // height; the frame cuts off what does not fit.
    const Slide =
      post.template === 'template-5' ? PostTemplateFive : post.template === 'template-6' ? ListTemplateSix : ListTemplateTwo;
    const slide: SlideProps = {attributes, data: post, title: post.title};
    return (
      <View style={[styles.slide, {height}]}>
        <Slide {...slide} />
      </View>
    );
  };
  return (
    <View testID="post-slider" style={{height}}>
      <Carousel
        loop
        items={posts}
        draw={draw}
        pageWidth={width}
        height={height}
        autoplayMs={5000}
        dots={bars(kind === 'template-5')}
      />
    </View>
  );
}

/**
 * The caption's bottom padding of 30 keeps its texts clear of the bars.
 */
const styles = StyleSheet.create({
  slide: {borderRadius: 5, overflow: 'hidden', backgroundColor: '#FFFFFF'},
  two: {height: PLAIN_HEIGHT},
  six: {minHeight: 195, backgroundColor: '#000000'},
  shade: {backgroundColor: '#3333334D'},
  caption: {justifyContent: 'flex-end', gap: 4, paddingHorizontal: 16, paddingBottom: 30},
  largeTitle: {fontSize: 24},
});
