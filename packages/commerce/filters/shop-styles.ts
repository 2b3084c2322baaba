import {getExtensionConfig} from '#/corvana-core/plugins/settings';
import type {TextStyle, ViewStyle} from '#/platform/views';

/** Styles that a shop lays over those of the bar and its modals. Members whose names end in "Color" are colours. */
export type ShopStyles = Record<string, (ViewStyle & TextStyle) | undefined>;

type Group = 'sortFilterButtonGroup' | 'filterButtonGroup' | 'sortButtonGroup' | 'filterModalGroup' | 'sortModalGroup';

const NONE: ShopStyles = {};

export const shopStyles = (group: Group): ShopStyles => getExtensionConfig('shopify', group, NONE);

export function colorOf(styles: ShopStyles | undefined, name: string): string | undefined {
  const color: unknown = styles?.[name];
  return (typeof color === 'string' && color) || undefined;
}
