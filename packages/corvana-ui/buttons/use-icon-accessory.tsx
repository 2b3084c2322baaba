/*
 * Turns a block's icon attributes into a component that fits a button's accessory slot.
 */
import {useCallback} from 'react';
import {numberOf} from '#/corvana-screens/core-blocks/attributes';
import type {UiKitStyleTokens} from '#/corvana-ui/theme/tokens';
import {Icon} from '#/platform/icons';

export interface ButtonIconAttributes {
  iconName?: string;
  iconSize?: number | string;
  iconColor?: string;
}

/** The icon that a button block shows after its label. */
export function useIconAccessory({iconName, iconSize, iconColor}: ButtonIconAttributes, tokens: UiKitStyleTokens) {
  const size = numberOf(iconSize) || tokens.font.size.lg;
  const color = iconColor || tokens.color.white;
  // A new function would be a new component type to React and remount the icon, hence the memo on
  // plain values.
  return useCallback(() => <Icon name={iconName} size={size} color={color} />, [iconName, size, color]);
}
