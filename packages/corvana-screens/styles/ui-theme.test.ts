/*
 * Feeds branding settings to the theme builder and checks which variant is chosen, which colours
 * are laid over it, and what becomes of values that are no colours. The last table covers the
 * helper that makes a hex colour translucent.
 */
import {expect, test} from 'vitest';
import {brandedTheme, hexToRGBA} from './ui-theme';

const branding = {color_pageBackground: '#e9ecf3', color_primary_button: '#123456', darkColors: {text: '#eeeeee'}};

// Without the switch a dark device still gets the light variant. On the dark one the flat
// `color_…` settings do not count, only `darkColors`: the page stays #222222 though the branding
// gives #e9ecf3.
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

// "constructor" is here because a plain object used as a table of names would find an inherited
// member under it.
test.each(['', 'ec6c00', '#ec6c00 ', 'oranje', 'constructor', 5, true, null, {}])(
  '%j is no colour: the usual one stays',
  (bad) => {
    const {colors} = brandedTheme({color_pageBackground: bad, color_text: '#111111'}, 'light').theme;
    expect(colors).toMatchObject({pageBackground: '#FAFAFA', text: '#111111'});
    const onDark = {isSystemThemeSwitchEnabled: true, darkColors: {pageBackground: bad}};
    expect(brandedTheme(onDark, 'dark').theme.colors.pageBackground).toBe('#222222');
    // Here the whole group is the bad value. A string falls apart into single characters under the
    // names "0", "1" and so on, none of them a colour.
    expect(brandedTheme({...onDark, darkColors: bad}, 'dark').theme.colors.pageBackground).toBe('#222222');
  },
);

/** The navigators' own reader of colours knows fewer forms than the phones do. */
test.each([
  ['#FFF', '#ffffff'],
  ['#EC6C0080', '#ec6c0080'],
  ['rgb(236, 108, 0)', '#ec6c00'],
  ['rgba(0, 0, 0, 0.5)', '#00000080'],
  ['hsl(0, 100%, 50%)', '#ff0000'],
  ['hwb(0 0% 0%)', '#ff0000'],
  ['burntsienna', '#ea7e5d'],
  ['transparent', '#00000000'],
])('the colour "%s" counts, as %s', (given, read) => {
  // Every form comes out as lower-case hex, with two more digits when the colour is not opaque:
  // 0.5 becomes 80.
  expect(brandedTheme({color_pageBackground: given}, 'light').theme.colors.pageBackground).toBe(read);
});

test.each([
  ['#ff6914', 'rgba(255, 105, 20, 0.5)'],
  ['#ff6914cc', 'rgba(255, 105, 20, 0.5)'],
])('%s half transparent', (hex, rgba) => expect(hexToRGBA(hex, 0.5)).toBe(rgba));
