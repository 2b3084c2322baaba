/*
 * Shows HTML folded to a few lines, with a button that unfolds it and folds it again. HtmlText
 * reports a line count through onLines, and that count decides whether the button is drawn at all.
 */
import {useState} from 'react';
import {animateNextLayout, StyleSheet, View} from '#/platform/views';
import {AppTouchable} from '../atoms/app-touchable';
import {HtmlText} from '../atoms/html-text';
import {useSurface} from '../atoms/surface';
import {ThemeText} from '../atoms/theme-text';

/**
 * This is both the limit while folded and the count from which the button shows, so the two change
 * together.
 */
const FOLDED_LINES = 3;
/** Lines of HTML are counted by their height, so paragraphs bring no margins of their own. */
const LINES = {fontSize: 14, lineHeight: 20};
const WITHOUT_MARGINS = {p: {marginTop: 0, marginBottom: 0}};

/** A titled text of which three lines show until the shopper asks for more. */
export function TextBlock({attributes: {blockTitle, content}}: {attributes: {blockTitle?: string; content?: string}}) {
  const {ground, ink} = useSurface();
  const [isOpen, setOpen] = useState(false);
  // It starts at 0, so no button shows until a count has come. A count of 2 brings none, a count
  // of 3 does.
  const [lines, setLines] = useState(0);
  if (!content) return null;
  const fold = () => {
    // This has to be called before the state changes, since it is the next layout that gets
    // animated.
    animateNextLayout();
    setOpen(!isOpen);
  };
  return (
    <View style={[styles.block, {backgroundColor: ground}]}>
      <ThemeText size="md" fontFamily="medium" color={ink()} style={styles.start}>
        {blockTitle}
      </ThemeText>
      <HtmlText
        color={ink()}
        baseStyle={LINES}
        tagStyles={WITHOUT_MARGINS}
        maxLines={isOpen ? undefined : FOLDED_LINES}
        onLines={setLines}
      >
        {String(content).trim() || content}
      </HtmlText>
      {lines >= FOLDED_LINES ? (
        <AppTouchable aria-expanded={isOpen} hitSlop={10} onPress={fold} style={styles.start}>
          <ThemeText fontFamily="medium" color="#A9AEB7">
            {isOpen ? 'Show less' : 'Show more'}
          </ThemeText>
        </AppTouchable>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({block: {gap: 8, padding: 12}, start: {alignSelf: 'flex-start'}});
