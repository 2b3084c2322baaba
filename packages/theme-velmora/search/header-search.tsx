/*
 * Draws a button shaped like a search field and paints the navigation header in the same colour as
 * the bar around it. The build option `toolbar_color` feeds both, the bar through its style and
 * the header through an effect. Nothing is typed here: a tap hands `onAction` an action that opens
 * the page 'dddemo'.
 */
import {useEffect} from 'react';
import {getOption} from '#/corvana-core/settings/build-config';
import type {BlockViewProps} from '#/corvana-core/types';
import {Icon} from '#/platform/icons';
import {useNavigation} from '#/platform/navigation';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {face} from '../design/face';
import {color, spacing} from '../design/tokens';

/** Looks like a field and opens the shop's search page. It forms one flat bar with the header above it. */
export function SearchHeader({onAction}: BlockViewProps) {
  const navigation = useNavigation();
  const backgroundColor = getOption('toolbar_color');
  useEffect(() => {
    // Elevation draws a header's shadow on Android and `shadowOpacity` on iOS, so both must be
    // zero to leave no edge above the bar.
    navigation?.setOptions({headerStyle: {backgroundColor, elevation: 0, shadowOpacity: 0}});
  }, [navigation, backgroundColor]);
  return (
    <View style={[styles.bar, {backgroundColor}]}>
      <Touchable
        accessibilityRole="button"
        activeOpacity={0.7}
        onPress={() => onAction({action: 'OPEN_INAPP_PAGE', pageId: 'dddemo'})}
        style={styles.pill}
      >
        <Icon name="search" size={18} color={color.grey_txt} />
        <Text style={styles.hint}>Search</Text>
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {paddingHorizontal: spacing.md, paddingVertical: spacing.small},
  pill: {
    minHeight: 42,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 14,
    borderRadius: 21,
    borderWidth: 1,
    borderColor: color.grey2,
    backgroundColor: color.white,
  },
  hint: face('book', 'base', color.grey_txt),
});
