/*
 * Draws the row of tabs and reports a tap to its caller, holding no choice of its own. For each
 * tab `lookOf` turns the page's attributes into colours, frame and title style, and `tabWidth`
 * shares out the window's width. The page editor may leave attributes out, so each look has a
 * default.
 */
import {numberOf} from '#/corvana-screens/core-blocks/attributes';
import {useWindowSize} from '#/platform/device';
import {Image} from '#/platform/images';
import {Gradient, StyleSheet, Touchable, View} from '#/platform/views';
import {CorvanaText} from '#/uikit/primitives/corvana-text';
import {color, font, spacing} from '../../design/tokens';
import {currentColors, type PetTab, type TabBarAttributes, tabWidth} from './tabs';

interface Props {
  tabs: PetTab[];
  /**
   * Compared by identity with the entries of `tabs`. While it is undefined, before the device has
   * answered, no tab is drawn as selected.
   */
  current?: PetTab;
  attributes: TabBarAttributes;
  isLoading: boolean;
  onSelect(tab: PetTab): void;
}

function lookOf(attributes: TabBarAttributes, isCurrent: boolean) {
  const ground = attributes.inactive_background_color || '#fff';
  // A resting tab goes through the same gradient with a single colour, so both states share one
  // layout.
  const colors = isCurrent ? currentColors(attributes) : [ground];
  // Radius and margin use `??`, so a 0 from the page counts: square corners or no gap. Border
  // width and text size use `||`, so a 0 there gives 1 and 12.
  return {
    colors,
    frame: {
      borderColor: isCurrent ? colors[0] : attributes.inactive_border_color || '#387A04',
      borderWidth: numberOf(attributes.border_width) || 1,
      borderRadius: numberOf(attributes.tabBarRadius) ?? 20,
      marginHorizontal: numberOf(attributes.spaceBetweenTiles) ?? 0,
    },
    title: {
      color: isCurrent ? attributes.active_txt_color || color.white : attributes.inactive_txt_color || color.black,
      fontSize: numberOf(attributes.txt_size) || 12,
      fontFamily: isCurrent ? font.family.gotham_bold : font.family.gotham_book,
    },
  };
}

export function TabRow({tabs, current, attributes, isLoading, onSelect}: Props) {
  // The whole window's width; `tabWidth` takes off the margins itself. With 375 and three tabs 339
  // remain, so "All" is 40 wide and a pet 379 / 3, about 126.
  const room = useWindowSize().width;
  return (
    <View
      accessibilityRole="tablist"
      style={[styles.row, {justifyContent: attributes.tile_alignment || 'space-evenly'}, isLoading && styles.busy]}
    >
      {tabs.map((tab) => {
        const {colors, frame, title} = lookOf(attributes, tab === current);
        const width = tabWidth(tab, tabs.length, attributes.tabBarWidth, room);
        // Disabled during a switch, so that a second tap cannot start another `select` while the
        // first is still writing to the device.
        return (
          <Touchable
            key={tab.key}
            accessibilityRole="tab"
            aria-selected={tab === current}
            disabled={isLoading}
            activeOpacity={0.8}
            onPress={() => onSelect(tab)}
            style={[styles.tab, frame, {width}]}
          >
            <Gradient colors={colors} from={[0, 0]} to={[1, 0]} style={styles.inside}>
              {tab.image ? <Image source={tab.image} fit="contain" style={styles.icon} /> : null}
              <CorvanaText numberOfLines={1} style={[styles.title, title]}>
                {tab.title}
              </CorvanaText>
            </Gradient>
          </Touchable>
        );
      })}
    </View>
  );
}

/**
 * `overflow: 'hidden'` on the tab clips the gradient to the rounded corners.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', minHeight: 40, marginHorizontal: spacing.base, marginVertical: spacing.small, paddingHorizontal: 4},
  busy: {opacity: 0.5},
  tab: {flexShrink: 1, overflow: 'hidden'},
  // A large text goes under its picture.
  inside: {
    flexGrow: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'center',
    justifyContent: 'center',
    columnGap: spacing.mini,
  },
  icon: {width: 30, height: 30},
  title: {flexShrink: 1, textAlign: 'center', letterSpacing: 1},
});
