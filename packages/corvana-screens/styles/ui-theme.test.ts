import {expect, test} from 'vitest';
import {brandedTheme, hexToRGBA} from './ui-theme';

const branding = {color_pageBackground: '#e9ecf3', color_primary_button: '#123456', darkColors: {text: '#eeeeee'}};

test.each([
  ['without branding', undefined, 'dark', 'light', '#FAFAFA', '#000000'],
  ['device ignored', branding, 'dark', 'light', '#e9ecf3', '#000000'],
  ['light device followed', {...branding, isSystemThemeSwitchEnabled: true}, 'light', 'light', '#e9ecf3', '#000000'],
  ['dark device followed', {...branding, isSystemThemeSwitchEnabled: true}, 'dark', 'dark', '#222222', '#eeeeee'],
  ['dark without own colours', {isSystemThemeSwitchEnabled: true}, 'dark', 'dark', '#222222', '#ffffff'],
] as const)('colours: %s', (_, settings, scheme, name, pageBackground, text) => {
  const branded = brandedTheme(settings, scheme);
  expect(branded.name).toBe(name);
  expect(branded.theme.colors).toMatchObject({pageBackground, text, accent: '#27ae60'});
});

test.each([
  ['#ff6914', 'rgba(255, 105, 20, 0.5)'],
  ['#ff6914cc', 'rgba(255, 105, 20, 0.5)'],
])('%s half transparent', (hex, rgba) => expect(hexToRGBA(hex, 0.5)).toBe(rgba));
