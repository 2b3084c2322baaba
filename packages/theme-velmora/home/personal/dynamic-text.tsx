/*
 * Fills the placeholders of one stored text and draws it in a padded box, or draws nothing when no
 * words are left. Missing or empty looks fall back to defaults.
 */
import {wholeNumber} from '#/corvana-core/settings/readings';
import type {BlockViewProps} from '#/corvana-core/types';
import {textOf} from '#/corvana-screens/core-blocks/attributes';
import {Text, type TextStyle, View} from '#/platform/views';
import {color, font} from '../../design/tokens';
import {usePlaceholders} from './placeholders';

interface Attributes {
  customTextBlock?: string;
  pet_details?: string;
  backgroundColor?: string;
  fontColor?: string;
  /**
   * Used as the text's alignment, whatever its name suggests.
   */
  slider_type?: TextStyle['textAlign'];
  fontSize?: string;
  fontFamily?: string;
  fontStyle?: TextStyle['fontStyle'];
}

/** A line that names the customer or the pet. */
export function DynamicTextBlock({attributes}: BlockViewProps<Attributes>) {
  // The hook has to run before the early return below, or the number of hooks would change between
  // renders.
  const text = usePlaceholders(attributes.pet_details)(textOf(attributes.customTextBlock) ?? '');
  if (!text) return null;
  // A font size that is missing or 0 becomes 12.
  const look: TextStyle = {
    color: attributes.fontColor || color.black,
    fontSize: wholeNumber(attributes.fontSize, 0) || 12,
    fontFamily: attributes.fontFamily || font.family.nunito_bold,
    fontStyle: attributes.fontStyle || 'normal',
    textAlign: attributes.slider_type || 'center',
  };
  return (
    <View style={{padding: 10, backgroundColor: attributes.backgroundColor || color.white}}>
      <Text style={look}>{text}</Text>
    </View>
  );
}
