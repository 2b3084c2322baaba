/*
 * Draws a post's heading in layers: the picture, a half-clear dark veil, then the texts. The order
 * of the children decides what lies on top. Picture and veil are positioned absolutely, so only
 * the title and the author's row can stretch the header beyond its minimum height.
 */
import {actionOnPressHelper} from '#/corvana-screens/actions/press';
import type {PressableBlockProps} from '#/corvana-ui/atoms/presses';
import {PressRow} from '#/corvana-ui/rows/press-row';
import {joinParts} from '#/platform/values';
import {StyleSheet, View} from '#/platform/views';
import {spacing} from '../../../corvana-ui/theme/tokens';
import {arrange} from '../../primitives/arrange';
import {CorvanaText} from '../../primitives/corvana-text';
import {AppImage} from '../../primitives/images';
import {useCvThemeState} from '../../theme/theme-provider';

type Attributes = Partial<Record<'featureImg' | 'title' | 'category' | 'timeStamp' | 'authorImg' | 'authorName', string>>;

/** A post's title and author over its picture. */
export function PostHeader(props: PressableBlockProps<Attributes>) {
  // Without `featureImg` the header is just the dark colour, and the white texts stay readable.
  const {featureImg, title, category, timeStamp, authorImg, authorName} = props.attributes;
  // Must be a six-digit hex colour, because the veil appends its opacity as two more digits:
  // '#112233' becomes '#11223390', where 90 is 144 of 255, about 56%.
  const {dark} = useCvThemeState().color;
  return (
    <View style={[styles.header, {backgroundColor: dark}]}>
      {featureImg ? <AppImage uri={featureImg} fit="cover" style={StyleSheet.absoluteFill} /> : null}
      <View style={[StyleSheet.absoluteFill, {backgroundColor: `${dark}90`}]} />
      <CorvanaText category="pageHeading" status="white" accessibilityRole="header" style={arrange.centred}>
        {title}
      </CorvanaText>
      <PressRow onPress={actionOnPressHelper(props)} style={styles.author}>
        <View style={arrange.row}>
          {authorImg ? <AppImage uri={authorImg} style={styles.portrait} /> : null}
          <CorvanaText status="white">{authorName}</CorvanaText>
        </View>
        <CorvanaText category="highlighter1" status="light">
          {joinParts([category, timeStamp], ' | ')}
        </CorvanaText>
      </PressRow>
    </View>
  );
}

const styles = StyleSheet.create({
  header: {minHeight: 260, alignItems: 'center', justifyContent: 'center', gap: spacing.base, padding: spacing.lg},
  author: {alignItems: 'center', gap: spacing.nano},
  portrait: {width: 32, height: 32, borderRadius: 16},
});
