/** The programme's settings, colour and marks, for its views. */
import {usePluginStore} from '#/corvana-core/plugins/store';
import {textOr} from '#/corvana-core/settings/readings';
import {useAppStorage} from '#/corvana-core/state/app-storage';
import type {AnyRecord} from '#/corvana-core/types';
import {Image} from '#/platform/images';
import {StyleSheet} from '#/platform/views';
import {isMember} from '../membership';

/**
 * The colour behind the membership's strips and badge, kept in this file because views reach it
 * through look.mint.
 */
const MINT = '#B6DCC9';
export const DARK = '#1B1B1B';

/**
 * One shared object, so the selector returns the same reference as long as the plugin has no
 * settings, where a new literal would differ on each call.
 */
const NONE: AnyRecord = {};

export const useProgrammeSettings = (): AnyRecord => usePluginStore(({plugins}) => plugins.xeno?.settings ?? NONE);

/**
 * Judges the stored user by the settings of this render, because the selector closes over them.
 */
export function useIsMember(): boolean {
  const settings = useProgrammeSettings();
  return useAppStorage(({user}) => isMember(user, settings));
}

/**
 * A missing address draws nothing, so no empty box of the given size is left behind.
 */
function Mark({setting, ...size}: {setting: string; width: number; height: number}) {
  const address = textOr(useProgrammeSettings()[setting], undefined);
  return address ? <Image source={address} accessibilityLabel="Orrinel" fit="contain" style={size} /> : null;
}

export const Logo = () => <Mark setting="logoUrl" width={120} height={80} />;

/**
 * Each size has its own default: the badge passes height 20 alone and keeps the width of 60.
 */
export const Wordmark = ({width = 60, height = 30}) => <Mark setting="wordmarkUrl" width={width} height={height} />;

export const look = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: 6},
  banner: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6, paddingVertical: 8},
  mint: {backgroundColor: MINT},
  white: {backgroundColor: '#FFFFFF'},
  logo: {alignItems: 'center', paddingTop: 24, paddingBottom: 32},
  centred: {textAlign: 'center'},
  shrinking: {flexShrink: 1},
  fill: {flex: 1},
});
