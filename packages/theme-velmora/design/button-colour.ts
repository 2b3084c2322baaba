/** The ground of every main button that the theme draws. */
export const MAIN_BUTTON = '#EF6C00';

/** And of those that take theirs from the shop's settings: on the first screen, at the sign-in, on pages of the shared kit. */
export const MAIN_BUTTON_IN_SETTINGS = '#ec6c00';
