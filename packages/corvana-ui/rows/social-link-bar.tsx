/*
 * Draws a row with the signs of two social networks on the surface's ground. SocialSigns leaves
 * the drawing of each sign to its caller, whose draw must give each element a key, since the
 * results go straight into a list.
 */
import type {ReactNode} from 'react';
import {StyleSheet, View} from '#/platform/views';
import {useSurface} from '../atoms/surface';
import {LayoutIcon} from '../controls/layout-icon';

/** The signs of the social networks. They open nothing. */
export function SocialSigns({draw}: {draw(iconName: string): ReactNode}) {
  const {ground} = useSurface();
  return <View style={[styles.row, {backgroundColor: ground}]}>{['instagram', 'facebook'].map(draw)}</View>;
}

export function SocialLinkBar() {
  return <SocialSigns draw={(iconName) => <LayoutIcon key={iconName} clientId={iconName} attributes={{iconName}} />} />;
}

const styles = StyleSheet.create({row: {flexDirection: 'row', justifyContent: 'space-evenly', paddingVertical: 8}});
