/*
 * Draws one short message centred on a coloured band, and nothing at all when the message is
 * missing or empty. Props in a given `look` replace the text defaults written before them, while
 * its style is merged after the centring.
 */
import type {BlockViewProps} from '#/corvana-core/types';
import {StyleSheet, View} from '#/platform/views';
import {type TextLook, ThemeText} from '../atoms/theme-text';

interface Attributes {
  message?: string;
  /** The ground. */
  color?: string;
  textColor?: string;
}

/** A band with a short message. */
export function TextNotice({attributes, look}: Pick<BlockViewProps<Attributes>, 'attributes'> & {look?: TextLook}) {
  const {message} = attributes;
  // `||` rather than `??`, so that an empty text falls back to the usual colour just as a missing
  // one does.
  const color = attributes.color || '#0F172A';
  const textColor = attributes.textColor || '#FFFFFF';
  if (!message) return null;
  return (
    <View style={[styles.band, {backgroundColor: color}]}>
      <ThemeText
        accessibilityRole="alert"
        size={message.length > 30 ? 'base' : 'md'}
        color={textColor}
        numberOfLines={2}
        {...look}
        style={[styles.text, look?.style]}
      >
        {message}
      </ThemeText>
    </View>
  );
}

const styles = StyleSheet.create({
  band: {alignSelf: 'stretch', paddingVertical: 10, paddingHorizontal: 16},
  text: {textAlign: 'center'},
});
