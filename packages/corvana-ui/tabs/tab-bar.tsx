import {StyleSheet, type TextStyle, View, type ViewStyle} from '#/platform/views';
import {AppTouchable} from '../atoms/app-touchable';
import {useSurface} from '../atoms/surface';
import {ThemeText} from '../atoms/theme-text';

export interface TabBarAttributes {
  /** Marks the chosen tab. */
  themeColor?: string;
  bgColor?: string;
  /** A framed bar whose chosen tab is filled; else a line runs under that tab. */
  buttonTab?: boolean;
  /** Tabs are as wide as their labels. The bar does not scroll. */
  scrollable?: boolean;
}

/** What the kit's bar does in its own way. Frame and button count only for a framed bar. */
export interface TabBarLook {
  label?: TextStyle;
  frame?: ViewStyle;
  button?: ViewStyle;
}

interface TabBarProps {
  look?: TabBarLook;
  attributes: TabBarAttributes;
  tabs: {key: string; title: string}[];
  index: number;
  onIndex(index: number): void;
}

export function TabBar({attributes: {themeColor, bgColor, buttonTab, scrollable}, tabs, index, onIndex, look}: TabBarProps) {
  const {ink, line, shade, ground, isDark} = useSurface();
  // A ground that the page gives is made for the dark labels.
  const onGround = (color: string) => (bgColor ? color : ink(color));
  const backgroundColor = bgColor || shade(bgColor === undefined ? '#f9f9f9' : buttonTab ? '#f1f1f1' : '#FFFFFF');
  const mark = buttonTab
    ? {backgroundColor: themeColor || onGround('#1B1B1B')}
    : {borderBottomColor: themeColor || onGround('#1B1B1B')};
  // On a dark screen the chosen tab is the light one.
  const onMark = isDark && !themeColor && !bgColor ? ground : '#f8f6f2';
  return (
    <View
      accessibilityRole="tablist"
      style={[styles.bar, buttonTab && [styles.framed, {borderColor: line()}, look?.frame], {backgroundColor}]}
    >
      {tabs.map(({key, title}, place) => (
        <AppTouchable
          key={key}
          accessibilityRole="tab"
          aria-selected={place === index}
          onPress={() => onIndex(place)}
          style={[
            styles.tab,
            scrollable ? styles.narrow : styles.even,
            buttonTab ? [styles.button, look?.button] : styles.underlined,
            place === index && mark,
          ]}
        >
          <ThemeText numberOfLines={1} style={look?.label} color={buttonTab && place === index ? onMark : onGround('#231f20')}>
            {title}
          </ThemeText>
        </AppTouchable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {flexDirection: 'row'},
  framed: {margin: 12, borderWidth: 1, borderRadius: 8, overflow: 'hidden'},
  tab: {minHeight: 44, paddingHorizontal: 12, alignItems: 'center', justifyContent: 'center'},
  even: {flex: 1},
  narrow: {flexShrink: 1},
  button: {borderRadius: 7},
  underlined: {borderBottomWidth: 2, borderBottomColor: 'transparent'},
});
