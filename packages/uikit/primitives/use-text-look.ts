import {useSurface} from '#/corvana-ui/atoms/surface';
import type {TextLook} from '#/corvana-ui/atoms/theme-text';
import type {TextPreset, UiKitStyleTokens} from '../../corvana-ui/theme/tokens';
import {useCvThemeState} from '../theme/theme-provider';

/**
 * Makes a text inside one of the library's controls a text of the kit. Those controls turn dark with the screen, so the dark
 * colours turn light with them.
 */
export function useTextLook(): (preset: TextPreset, status?: keyof UiKitStyleTokens['color'], fontColor?: string) => TextLook {
  const {color, fonts} = useCvThemeState();
  const {ink} = useSurface();
  return (preset, status = 'dark', fontColor) => ({
    color: fontColor || (status === 'dark' || status === 'demiDark' ? ink(color[status]) : color[status]),
    style: {...fonts[preset]},
    striptags: true,
    allowFontScaling: false,
  });
}
