import {appSettings} from '#/corvana-core/settings/build-config';
import {windowSize} from '#/platform/device';

/**
 * Colours, spacings and text sizes of the app's own views. Sizes are fixed at start, whatever the
 * window does later.
 */

export const color = {
  primary: '#3380FF',
  dark: '#1B1B1B',
  demiDark: '#4F4F4F',
  grey: '#A9AEB7',
  light: '#E9EDF1',
  white: '#FFFFFF',
  danger: '#FF3524',
  warning: '#FFC829',
  success: '#40CE66',
};

export const spacing = {nano: 4, mini: 6, small: 8, base: 12, md: 16, lg: 24, xl: 32, xxxl: 72};

/** Text sizes of `ThemeText`; wide screens do not enlarge them. */
export const size = {xs: 8, '10': 10, sm: 12, base: 14, md: 16, lg: 18, xl: 24, '2xl': 28, '3xl': 32, '4xl': 36};

/** Window widths from which on a style sheet may look different. */
export const breakpoints = {xs: 0, sm: 576, md: 768, lg: 992, xl: 1200, superLarge: 2000, tvLike: 4000};

/**
 * The shop's own font for a weight, when this build ships one. Asked for at each use: the settings of the build are handed
 * in at start, perhaps after this file has run.
 */
function shopFace(weight: 'regular' | 'medium' | 'bold', otherwise: string): string {
  return appSettings.getExtensionOption('custom-font', `ui_kit_custom_fonts_${weight}_name`, otherwise);
}

export const fontFamily = {
  get regular() {
    return shopFace('regular', 'SFProDisplay-Regular');
  },
  get medium() {
    return shopFace('medium', 'SFProDisplay-Medium');
  },
  get bold() {
    return shopFace('bold', 'SFProDisplay-Bold');
  },
};

const baseSizes = {nano: 11, mini: 12, small: 13, semi: 15, md: 16, lg: 18, xl: 24, xxl: 27};

/** No phone held upright is wider, but a browser's bars can make its page as short as that of a tablet. */
const WIDEST_PHONE = 480;

export function isWideScreen({width, height}: {width: number; height: number} = window): boolean {
  return width > WIDEST_PHONE && height / width < 1.6;
}

/** Tablets and other wide screens are held further away: their texts are larger. */
export function getFontSize(base: number, size: {width: number; height: number}): number {
  return isWideScreen(size) ? base * 1.4 : base;
}

const window = windowSize();
export const dimensions = {fullHeight: window.height, fullWidth: window.width};

export const font = {
  family: {
    get regular() {
      return shopFace('regular', 'NunitoSans-Regular');
    },
    get semiBold() {
      return shopFace('medium', 'NunitoSans-SemiBold');
    },
    get medium() {
      return this.semiBold;
    },
    get bold() {
      return shopFace('bold', 'NunitoSans-Bold');
    },
  },
  size: Object.fromEntries(
    Object.entries(baseSizes).map(([name, base]) => [name, getFontSize(base, window)]),
  ) as typeof baseSizes,
};

const preset = (textSize: keyof typeof font.size, family: keyof typeof font.family) => ({
  fontSize: font.size[textSize],
  get fontFamily() {
    return font.family[family];
  },
});

export const fonts = {
  largeHeading: preset('xxl', 'bold'),
  pageHeading: preset('xl', 'bold'),
  pageSubHeading: preset('md', 'regular'),
  h1Heading: preset('lg', 'bold'),
  h1SubHeading: preset('mini', 'semiBold'),
  actionTitle: preset('lg', 'semiBold'),
  bodyParagraphBold: preset('semi', 'bold'),
  bodyParagraph: preset('semi', 'semiBold'),
  bodyParagraphRegular: preset('semi', 'regular'),
  bodySubText: preset('small', 'regular'),
  highlighter1: preset('mini', 'regular'),
  highlighter2: preset('nano', 'regular'),
  buttonText: preset('lg', 'semiBold'),
  smallButtonText: preset('small', 'bold'),
};

export const CoreStyleTokens = {
  color,
  spacing,
  font,
  fonts,
  dimensions,
  fontFamily,
  size,
  /** Height of a line in text sizes; without it the font decides. */
  get lineHeightRatio(): number | undefined {
    const group = appSettings.getExtensionOption<{custom_line_height_ratio?: string | number}>(
      'app-branding',
      'font_family_group',
    );
    const ratio = Number.parseFloat(String(group?.custom_line_height_ratio));
    return ratio > 0 ? ratio : undefined;
  },
};
