/*
 * Draws HTML in a card and folds it to a few lines, with a link that unfolds it and folds it
 * again. The HTML view reports its line count through onLines, and that count decides whether the
 * link is drawn at all.
 */
import {useMemo, useState} from 'react';
import {FittedHtml} from '#/corvana-screens/primitives/fitted-html';
import {useSurface} from '#/corvana-ui/atoms/surface';
import {type ExpandableTextAttributes, textCardOf} from '#/corvana-ui/texts/expandable-text-block';
import {animateNextLayout, View} from '#/platform/views';
import {BlockCard} from '../cards/block-card';
import {AppTouchable} from '../primitives/app-touchable';
import {arrange} from '../primitives/arrange';
import {CorvanaText} from '../primitives/corvana-text';
import {useCvThemeState} from '../theme/theme-provider';

const FOLDED_LINES = 3;

/** HTML in a titled card. A long text shows its first lines until the shopper asks for more. */
export function ExpandableTextBlock({attributes, clientId}: {attributes: ExpandableTextAttributes; clientId?: string}) {
  const {color, fonts} = useCvThemeState();
  const ink = useSurface().ink(color.dark);
  // Starts at 0, so no link appears before a count has come in; a count of 2 shows none, a count
  // of 3 does.
  const [lines, setLines] = useState(0);
  const [isUnfolded, setUnfolded] = useState(false);
  // Memoised so that the style object stays the same between renders until the fonts or the ink
  // change. A font size of 15 gives a line height of 21.
  const baseStyle = useMemo(
    () => ({...fonts.bodyParagraph, lineHeight: fonts.bodyParagraph.fontSize * 1.4, color: ink}),
    [fonts, ink],
  );
  const flip = () => {
    // Must come before the state change, as it concerns the layout that follows.
    animateNextLayout();
    setUnfolded(!isUnfolded);
  };
  return (
    <BlockCard clientId={clientId} attributes={textCardOf(attributes)}>
      <View style={arrange.padded}>
        <FittedHtml baseStyle={baseStyle} maxLines={isUnfolded ? undefined : FOLDED_LINES} onLines={setLines}>
          {attributes.content}
        </FittedHtml>
        {lines >= FOLDED_LINES ? (
          <AppTouchable aria-expanded={isUnfolded} onPress={flip} style={{marginTop: 10}}>
            <CorvanaText status="grey">{isUnfolded ? 'Show less' : 'Show more'}</CorvanaText>
          </AppTouchable>
        ) : null}
      </View>
    </BlockCard>
  );
}
