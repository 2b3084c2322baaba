/*
 * Draws one review: a circle with the reviewer's initial, stars, date, badge and name, then the
 * title, text and pictures as far as there are any. useReviewListItem turns the block's props into
 * the values shown, and the component only lays them out. The colour of the circle is picked at
 * random when the module loads and becomes part of the style sheet, so it does not change between
 * drawings.
 */
import type {BlockViewProps} from '#/corvana-core/types';
import {createStyleSheet, useStyles} from '#/corvana-screens/styles/sheet';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {Image} from '#/platform/images';
import {ScrollView, Text, View} from '#/platform/views';
import {useReviewListItem} from '../reading';
import {Stars} from '../stars';

/**
 * Gives 127 to 254, which is 7f to fe in hexadecimal: always two digits, so three of them make a
 * complete colour. A random 0.5 gives 127 + 64 = 191, or bf. The lower bound keeps the circle
 * light enough for the dark initial on it.
 */
const lightChannel = () => (127 + Math.floor(Math.random() * 128)).toString(16);
/** One for all reviews, as long as the app runs. */
const INITIAL_COLOR = `#${lightChannel()}${lightChannel()}${lightChannel()}`;

/** What a reviewer wrote is shown as written, never translated. */
export function ReviewListItem(props: BlockViewProps) {
  const {styles, theme} = useStyles(sheet);
  const {title, body, reviewer, rating, verified, created_at, imageUrls} = useReviewListItem(props);
  // A review without a reviewer gets an empty name, and the circle then stays empty. The initial
  // is taken from the spread name, which splits by whole characters, where name[0] would cut an
  // emoji in half.
  const name = reviewer?.name ?? '';
  // Only the word "nothing" in verified leaves the badge out. Title and text are tested first, so
  // that an empty one takes no gap in the column. imageUrls is read without a test and has to be a
  // list, even if an empty one.
  return (
    <View style={styles.review}>
      <View style={styles.head}>
        <View style={styles.circle}>
          <Text style={styles.initial}>{[...name][0]?.toUpperCase()}</Text>
        </View>
        <View style={styles.lines}>
          <View style={styles.line}>
            <Stars rating={rating} size={14} />
            <ThemeText size="sm" color={theme.colors.lightText}>
              {created_at}
            </ThemeText>
          </View>
          <View style={styles.line}>
            {verified === 'nothing' ? null : (
              <ThemeText size="sm" color="#FFFFFF" style={styles.badge}>
                Verified
              </ThemeText>
            )}
            <Text numberOfLines={1} style={styles.text}>
              {name}
            </Text>
          </View>
        </View>
      </View>
      {title ? <Text style={[styles.text, styles.title]}>{title}</Text> : null}
      {body ? <Text style={styles.text}>{body}</Text> : null}
      {imageUrls.length ? (
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.line}>
          {imageUrls.map((uri, place) => (
            <Image key={place} source={{uri}} style={styles.picture} />
          ))}
        </ScrollView>
      ) : null}
    </View>
  );
}

/**
 * The radius of 20 is half of the circle's 40. The column beside it takes the remaining width, and
 * flexShrink lets a long name be shortened there instead of running out of its line. The line
 * style also sets the row of pictures, and the hidden overflow cuts badge and pictures to their
 * rounded corners.
 */
const sheet = createStyleSheet(({colors, fontFamily}) => ({
  review: {padding: 16, gap: 8, borderBottomWidth: 1, borderColor: colors.separator, backgroundColor: colors.background},
  head: {flexDirection: 'row', alignItems: 'center', gap: 12},
  circle: {
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: INITIAL_COLOR,
  },
  initial: {fontSize: 18, fontFamily: fontFamily.bold, color: '#212121'},
  lines: {flex: 1, gap: 4},
  line: {flexDirection: 'row', alignItems: 'center', gap: 8},
  badge: {paddingHorizontal: 6, paddingVertical: 1, borderRadius: 3, overflow: 'hidden', backgroundColor: '#000000'},
  text: {flexShrink: 1, fontSize: 14, lineHeight: 20, fontFamily: fontFamily.regular, color: colors.text},
  title: {fontFamily: fontFamily.bold},
  picture: {width: 100, height: 100, borderRadius: 6, overflow: 'hidden'},
}));
