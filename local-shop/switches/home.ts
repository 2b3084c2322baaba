/*
 * Offers one switch that turns a theme setting to '1' for the home page.
 */
import type {Switch} from './switch';

export const homeSwitches: Record<string, Switch> = {
  'game-button': {
    shows: 'A button at the edge of the home page that opens a game.',
    apply: ({themeSettings}) => themeSettings({show_game_button: '1'}),
  },
};
