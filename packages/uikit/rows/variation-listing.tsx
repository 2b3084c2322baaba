/*
 * Draws an optional title with its hint above a radio group, which does the choosing and reports
 * through `onPress`.
 */
import {View} from '#/platform/views';
import {Radio, type RadioProps} from '../inputs/radio';
import {CorvanaText} from '../primitives/corvana-text';
import {useCvThemeState} from '../theme/theme-provider';

interface VariationListingProps {
  variationTitle?: string;
  /** A hint under the title. */
  varaitionHelper?: string;
  variation_list?: RadioProps['radio_items'];
  /**
   * Handed to the radio group as it is, so it receives the chosen value and its position.
   */
  onPress?: RadioProps['onPress'];
}

/** The values of one option of a product, to choose from. */
export function VariationListing({variationTitle, varaitionHelper, variation_list, onPress}: VariationListingProps) {
  // Used twice, under the title block and under the whole listing. Without a title the first block
  // is left out, and its hint with it.
  const gap = {marginBottom: useCvThemeState().spacing.base};
  return (
    <View style={gap}>
      {variationTitle ? (
        <View style={gap}>
          <CorvanaText category="bodyParagraphBold" status="demiDark">
            {variationTitle}
          </CorvanaText>
          <CorvanaText category="highlighter2" status="grey" hideText={!varaitionHelper}>
            {varaitionHelper}
          </CorvanaText>
        </View>
      ) : null}
      <Radio radio_items={variation_list} onPress={onPress} />
    </View>
  );
}
