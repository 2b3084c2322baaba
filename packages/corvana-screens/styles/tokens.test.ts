/*
 * Checks the enlarging of texts on wide screens, and that font names and line height are looked up
 * at each use.
 */
import {expect, test} from 'vitest';
import {adoptBuildConfig} from '#/corvana-core/settings/build-config';
import {CoreStyleTokens, fonts, getFontSize} from './tokens';

// Only a window wider than 480 and with height / width below 1.6 enlarges: 1024 / 768 is 1.33, so
// 16 becomes 22.4. 800 / 500 is exactly 1.6 and stays; 553 / 375 is 1.47, but too narrow.
test.each([
  ['tablet', 768, 1024, 22.4],
  ['phone', 360, 800, 16],
  ['just not wide', 500, 800, 16],
  ['phone, under the bars of a browser', 375, 553, 16],
])('text size on a %s', (_, width, height, size) => expect(getFontSize(16, {width, height})).toBeCloseTo(size));

test('fonts and line height come from the settings of the build, also when these arrive late', () => {
  expect(fonts.buttonText.fontFamily).toBe('NunitoSans-SemiBold');
  expect(CoreStyleTokens.lineHeightRatio).toBeUndefined();
  adoptBuildConfig({
    extensions: {
      'custom-font': {ui_kit_custom_fonts_medium_name: 'Inter-Medium'},
      'app-branding': {font_family_group: {custom_line_height_ratio: '1.5'}},
    },
  });
  // The spread calls the getter, so the copy holds the name as it is now.
  expect({...fonts.buttonText}.fontFamily).toBe('Inter-Medium');
  expect(CoreStyleTokens.fontFamily).toMatchObject({medium: 'Inter-Medium', bold: 'SFProDisplay-Bold'});
  expect(CoreStyleTokens.lineHeightRatio).toBe(1.5);
});
