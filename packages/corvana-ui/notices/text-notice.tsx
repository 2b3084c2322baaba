import type {BlockViewProps} from '#/corvana-core/types';
import {StyleSheet, View} from '#/platform/views';
import {ThemeText} from '../atoms/theme-text';

interface Attributes {
  message?: string;
  /** The ground. */
  color?: string;
  textColor?: string;
}

/** A band with a short message. */
export function TextNotice({attributes}: Pick<BlockViewProps<Attributes>, 'attributes'>) {
  const {message, color = '#0F172A', textColor = '#FFFFFF'} = attributes;
  if (!message) return null;
  return (
    <View accessibilityRole="alert" style={[styles.band, {backgroundColor: color}]}>
      <ThemeText size={message.length > 30 ? 'base' : 'md'} color={textColor} numberOfLines={2} style={styles.text}>
        {message}
      </ThemeText>
    </View>
  );
}

const styles = StyleSheet.create({
  band: {alignSelf: 'stretch', paddingVertical: 10, paddingHorizontal: 16},
  text: {textAlign: 'center'},
});
