/*
 * Gives the shared section card a heading of the kit's own. The core component gets the caller's
 * props as they are plus `Head`, which it feeds with the attributes, the open state and the press
 * handler. The heading shows the title and, unless the button's text is the empty string, a small
 * button beside it.
 */
import {recordOf, textOf} from '#/corvana-screens/core-blocks/attributes';
import {type BlockCardProps, type CardHead, BlockCard as Core} from '#/corvana-screens/core-blocks/card/block-card';
import {useDarkPageText} from '#/corvana-screens/styles/block-colors';
import {useTexts} from '#/corvana-screens/texts/translations';
import {Icon} from '#/platform/icons';
import {StyleSheet, type ViewStyle} from '#/platform/views';
import {Button} from '../buttons/button';
import {CorvanaText} from '../primitives/corvana-text';
import {useCvThemeState} from '../theme/theme-provider';

/** A titled section with a button for more of it; it may fold its content away. */
export function BlockCard(props: BlockCardProps) {
  return <Core {...props} Head={Head} />;
}

function Head({attributes, isOpen, onAccess}: CardHead) {
  const {title, accessButton, accessButtonColor, expandable, hiddenText, expandedText} = attributes;
  const {color} = useCvThemeState();
  const {t} = useTexts();
  const pageText = useDarkPageText();
  // One colour serves the label and the signs, so an icon and a word in the same button match.
  const tint = textOf(accessButtonColor) ?? color.primary;
  const sign = (name: string) => <Icon name={name} size={18} color={tint} />;
  // With `hiddenText: 'Open'` and `expandedText: 'Fold'`, an open section reads Fold and a folded
  // one Open. `??` keeps an empty text as it is; only a missing one brings the plus sign.
  const label = expandable ? ((isOpen ? expandedText : hiddenText) ?? sign('plus')) : textOf(accessButton);
  // Both texts have to be the empty string, not just missing. The label of an expandable section
  // is then blank, and the accessory shows its state instead: minus when open, plus when folded.
  const hasOnlySign = hiddenText === '' && expandedText === '';
  return (
    <>
      <CorvanaText category="actionTitle" fontColor={pageText} style={styles.title}>
        {title}
      </CorvanaText>
      {accessButton === '' ? null : (
        <Button
          small
          status="white"
          accessibilityLabel={t(textOf(label) ?? textOf(title) ?? '')}
          accessoryLeft={hasOnlySign && (() => sign(isOpen ? 'minus' : 'plus'))}
          wholeContainerStyle={[pageText ? styles.onDarkPage : null, recordOf<ViewStyle>(attributes.accessButtonStyle)]}
          onPress={onAccess}
        >
          <CorvanaText category="smallButtonText" fontColor={tint}>
            {label}
          </CorvanaText>
        </Button>
      )}
    </>
  );
}

const styles = StyleSheet.create({title: {flexShrink: 1}, onDarkPage: {backgroundColor: 'transparent'}});
