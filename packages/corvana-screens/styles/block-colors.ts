import {createContext, useContext} from 'react';
import {useTheme, useUiTheme} from './theme';

/** True inside of a page or block that has a ground of its own: what stands on it is laid out for that one. */
export const HasOwnGround = createContext(false);

/** Whether a colour that a page gives hides what lies under it. */
export const isGround = (color: unknown) => typeof color === 'string' && color !== '' && color !== 'transparent';

export const lightColors = {ground: '#FFFFFF', text: '#000000'};

/** For blocks whose page gives them no colours. On a dark screen the light ones would be white bands. */
export function useBlockColors(): {ground: string; text: string} {
  const {theme} = useTheme();
  const {colors} = useUiTheme();
  const hasOwnGround = useContext(HasOwnGround);
  return theme === 'dark' && !hasOwnGround ? {ground: colors.pageBackground, text: colors.text} : lightColors;
}

/** For views with fixed dark texts and no ground of their own: the colour to write in on a dark page, else nothing. */
export function useDarkPageText(): string | undefined {
  const colors = useBlockColors();
  return colors === lightColors ? undefined : colors.text;
}
