/*
 * Draws one row of a side menu from its node: picture, title, badge, dot and, at the end, a
 * chevron or whatever the caller puts there. It keeps no state and does not act on the node
 * itself; a press goes to `onPress`, and the caller says whether the row is open. Themes adapt it
 * through the title's looks, `end` and `style`, which are applied over the defaults.
 */
import type {ReactNode} from 'react';
import {asList} from '#/corvana-core/templates/values';
import {numberOf} from '#/corvana-screens/core-blocks/attributes';
import {StyleSheet, View, type ViewStyle} from '#/platform/views';
import {AppImage} from '../atoms/app-image';
import {AppTouchable} from '../atoms/app-touchable';
import {Chevron} from '../atoms/chevron';
import {useSurface} from '../atoms/surface';
import {type TextLook, ThemeText, type ThemeTextProps} from '../atoms/theme-text';
import {Badge} from '../controls/badge';
import type {DrawerMenuNode} from './menu-nodes';

export interface DrawerItemProps {
  node: DrawerMenuNode;
  clientId?: string;
  onPress(): void;
  /** For a theme's menus: the title's looks and its own press, and what stands in place of the chevron. */
  title?: Pick<ThemeTextProps, 'size' | 'fontFamily' | 'onPress'> & TextLook;
  /**
   * The node's badge text colour, or white, is applied after this, so a colour set here has no
   * effect.
   */
  badgeTextStyle?: TextLook['style'];
  testID?: string;
  /**
   * Left undefined, it gives way to the chevron; `null` leaves the end of the row empty.
   */
  end?: ReactNode;
  iconSize?: number;
  /** Of a row that opens in place. */
  isOpen?: boolean;
  style?: ViewStyle;
}

export function DrawerItem({
  node,
  clientId,
  onPress,
  title,
  badgeTextStyle,
  testID,
  end,
  iconSize = 30,
  isOpen,
  style,
}: DrawerItemProps) {
  const {ink, line} = useSurface();
  const isHeading = node.type === 'title';
  // A row with no `nodes` is a leaf and has a chevron, as has one with entries below it. An empty
  // list gives none, and neither does a heading.
  const leadsOn = !isHeading && (!node.nodes || asList(node.nodes).length > 0);
  // Without a size, or with 0, the dot is 10 wide, and its radius of 5 makes it a circle.
  const dot = numberOf(node.dotSize) || 10;
  // A heading differs in its role, the line above it and the use of `fontColor`, which other rows
  // ignore.
  return (
    <AppTouchable
      accessibilityRole={isHeading ? 'header' : 'button'}
      testID={testID}
      aria-expanded={isOpen}
      onPress={onPress}
      style={[styles.row, isHeading && {borderTopWidth: 1, borderTopColor: line()}, style]}
    >
      {node.icon ? (
        <AppImage
          accessibilityIgnoresInvertColors={false}
          uri={node.icon}
          resizeMode="contain"
          style={{width: iconSize, height: iconSize}}
        />
      ) : null}
      <View style={styles.titles}>
        <ThemeText
          testID={clientId && `${clientId}-title`}
          size="md"
          fontFamily="medium"
          numberOfLines={1}
          color={isHeading ? node.fontColor || ink('#212121') : ink('#1B1B1B')}
          {...title}
          style={[styles.title, title?.style]}
        >
          {node.title}
        </ThemeText>
        {node.badge ? (
          <Badge
            text={node.badgeText || 'Badge'}
            color={node.badgeColor || '#212121'}
            customStyles={{textStyle: [badgeTextStyle, {color: node.badgeTextColor || '#ffffff'}]}}
          />
        ) : null}
        {node.dotIndicator ? (
          <View style={{width: dot, height: dot, borderRadius: dot / 2, backgroundColor: node.dotIndicatorColor || '#BC002D'}} />
        ) : null}
      </View>
      {end === undefined && leadsOn ? <Chevron size={18} color={ink('#1B1B1B')} /> : end}
    </AppTouchable>
  );
}

/**
 * `titles` takes all the free width and so pushes the chevron to the edge. A long title shrinks to
 * one cut line, which leaves room for the badge and the dot.
 */
const styles = StyleSheet.create({
  row: {minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 12},
  titles: {flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8},
  title: {flexShrink: 1},
});
