/*
 * Draws what the address search screen is made of: the field, the row for the current position,
 * the result rows and their placeholders. Text goes out through `onSearch` at every change,
 * unfiltered and undelayed, so the caller has to limit the requests. Results come back as one
 * `Prediction` per tile. The tiles and the placeholders share the `row` and `disc` styles, so the
 * list keeps its shape when real results replace the grey ones.
 */
import {type ComponentRef, useEffect, useRef} from 'react';
import {Chevron} from '#/corvana-ui/atoms/chevron';
import {Icon} from '#/platform/icons';
import {TextInput} from '#/platform/input';
import {Skeleton, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {color, spacing} from '../../design/tokens';
import type {Prediction} from '../location/geocoding';
import {ink, look} from '../parts/look';
import {SEARCH_PLACEHOLDER} from '../parts/search-bar';

/** A field that takes the focus while its screen is still being put up gets no keyboard. */
const FOCUS_AFTER = 100;

/**
 * The field gets no `value`, so it keeps its own text and the parent can't clear or correct it
 * through props.
 */
export function ComponentSearchBar({onSearch}: {onSearch(text: string): void}) {
  const field = useRef<ComponentRef<typeof TextInput>>(null);
  // The empty dependency list makes this run once per mount, so a later redraw doesn't pull the
  // focus back.
  useEffect(() => {
    const timer = setTimeout(() => field.current?.focus(), FOCUS_AFTER);
    // A screen that is left within the 100 ms must not call for the keyboard afterwards.
    return () => clearTimeout(timer);
  }, []);
  return (
    <View style={[look.box, styles.bar]}>
      <Icon name="search" size={18} color={ink.link} />
      <TextInput
        ref={field}
        onChangeText={onSearch}
        placeholder={SEARCH_PLACEHOLDER}
        placeholderTextColor={ink.faint}
        accessibilityLabel={SEARCH_PLACEHOLDER}
        returnKeyType="search"
        autoCorrect={false}
        style={look.entry}
      />
    </View>
  );
}

export function ComponentUseCurrentLocation({title, onPress}: {title: string; onPress(): void}) {
  return (
    <Touchable accessibilityRole="button" activeOpacity={0.7} onPress={onPress} style={styles.row}>
      <View style={[styles.disc, styles.accent]}>
        <Icon name="crosshair" size={18} color={ink.link} />
      </View>
      <Text style={[look.link, look.fill]}>{title}</Text>
      <Chevron size={18} color={ink.quiet} />
    </Touchable>
  );
}

export function ComponentResultTile({data, onPress}: {data: Prediction; onPress(): void}) {
  // A prediction may lack its formatted texts. The empty object then leaves both undefined, and
  // the tile has blank lines instead of throwing.
  const {main_text, secondary_text} = data.structured_formatting ?? {};
  return (
    <Touchable accessibilityRole="button" activeOpacity={0.7} onPress={onPress} style={styles.row}>
      <View style={[styles.disc, styles.plain]}>
        <Icon name="map-pin" size={16} color={ink.quiet} />
      </View>
      <View style={look.fill}>
        <Text style={look.strong}>{main_text}</Text>
        <Text numberOfLines={2} style={look.quiet}>
          {secondary_text}
        </Text>
      </View>
    </Touchable>
  );
}

/**
 * The five rows are fixed, so their numbers serve as stable keys. In each, the 45% bar stands for
 * the main text and the full one for the secondary text.
 */
export function ResultPlaceholders() {
  return (
    <Skeleton testID="address-results-loading">
      {[1, 2, 3, 4, 5].map((row) => (
        <View key={row} style={styles.row}>
          <Skeleton style={styles.disc} />
          <View style={[look.fill, styles.lines]}>
            <Skeleton style={[styles.line, styles.short]} />
            <Skeleton style={styles.line} />
          </View>
        </View>
      ))}
    </Skeleton>
  );
}

/**
 * Each radius is half the height: 18 of 36 makes the disc a circle, 6 of 12 gives the bars round
 * ends.
 */
const styles = StyleSheet.create({
  bar: {marginHorizontal: spacing.md, marginVertical: spacing.small, borderRadius: 16},
  row: {flexDirection: 'row', alignItems: 'center', gap: spacing.base, paddingHorizontal: spacing.md, paddingVertical: 10},
  disc: {width: 36, height: 36, borderRadius: 18, alignItems: 'center', justifyContent: 'center'},
  accent: {backgroundColor: color.light_orange},
  plain: {backgroundColor: color.light_grey},
  lines: {gap: spacing.small},
  line: {height: 12, borderRadius: 6},
  short: {width: '45%'},
});
