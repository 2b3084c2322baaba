/*
 * Draws a notice that the location is off, with a picture, a title, a fixed reason and an Enable
 * button. It neither checks nor asks for the permission: the caller decides when to show it and
 * what onPressEnable does.
 */
import {Image} from '#/platform/images';
import {type StyleProp, StyleSheet, Text, View, type ViewStyle} from '#/platform/views';
import {MainButton} from '../../design/button';
import {spacing} from '../../design/tokens';
import locationOff from '../pictures/location-off.svg';
import {look} from './look';

interface Props {
  title?: string;
  /** In place of the look of a tab that hangs under the search bar. */
  containerStyle?: StyleProp<ViewStyle>;
  onPressEnable?(): void;
}

/**
 * A containerStyle replaces the tab's style as a whole, so a caller that passes one must bring its
 * own padding and background.
 */
export function ComponentLocationDisabled({title, containerStyle, onPressEnable}: Props) {
  return (
    <View style={containerStyle ?? styles.tab}>
      <View style={[look.row, styles.content]}>
        <Image source={locationOff} style={styles.picture} />
        <View style={look.fill}>
          <Text style={[look.strong, styles.title]}>{title}</Text>
          <Text style={[look.quiet, styles.reason]}>Your precise location helps us deliver on time</Text>
        </View>
        <MainButton title="Enable" onPress={onPressEnable} style={styles.button} />
      </View>
    </View>
  );
}

/**
 * The tab is pulled up by 20 and padded by the same 20, so its top lies behind the search bar,
 * helped by the negative zIndex, while its content stays clear of it.
 */
const styles = StyleSheet.create({
  tab: {
    alignSelf: 'center',
    justifyContent: 'flex-end',
    width: '96%',
    minHeight: 64,
    marginTop: -20,
    paddingTop: 20,
    paddingHorizontal: spacing.base,
    zIndex: -1,
    borderRadius: 16,
    backgroundColor: '#FFF6F7',
  },
  content: {flexGrow: 1, flexShrink: 1, paddingVertical: spacing.mini},
  picture: {width: 24, height: 24},
  title: {fontSize: 13},
  reason: {fontSize: 11, lineHeight: 15},
  button: {minHeight: 32, paddingHorizontal: spacing.base, borderRadius: 8},
});
