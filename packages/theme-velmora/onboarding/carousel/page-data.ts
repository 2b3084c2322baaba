/*
 * Turns the shop's JSON setting into complete page data for the onboarding screen. The built-in
 * values come first and the parsed setting is spread over them, so a key that the setting has
 * wins. That merge is shallow: a `finalbutton` with nothing but a label loses the built-in colours
 * and arrow.
 */
import {shopFile} from '#/commerce/web-view/shop-origins';
import type {Action} from '#/corvana-core/types';
import {recordOf} from '#/corvana-screens/core-blocks/attributes';

export interface OnboardingPageData {
  images: string[];
  /** The words that stand in the pictures, for screen readers. */
  imageTexts?: string[];
  /** Seconds. */
  autoPlayDelay: number | string;
  showSkip: boolean;
  skipText: string;
  /** Of the dots too. */
  skipTextColor: string;
  onSkipClick: Action;
  pageBackgroundColor: string;
  /**
   * Null can come from the setting, and then replaces the built-in button.
   */
  finalbutton: {btnTxt?: string; btnTxtColor?: string; btnColor?: string; showRightIcon?: boolean; onClick?: Action} | null;
}

export const SECONDS_PER_SLIDE = 5;
export const OPEN_LOGIN = {action: 'OPEN_LOGIN_PAGE'};

/**
 * An unset or empty setting counts as `{}`. Broken JSON is logged and gives undefined, which adds
 * nothing when spread, so the built-in values stand.
 */
function parsed(text: unknown): Partial<OnboardingPageData> | undefined {
  try {
    return recordOf(JSON.parse(String(text || '{}')));
  } catch (error) {
    console.warn('The setting "onBoardingPageData" is no JSON:', error);
    return undefined;
  }
}

export const readPageData = (setting: unknown): OnboardingPageData => ({
  images: [1, 2, 3, 4].map((slide) => shopFile(`onboarding-${slide}.svg`)),
  autoPlayDelay: SECONDS_PER_SLIDE,
  showSkip: true,
  skipText: 'Login later',
  skipTextColor: '#000',
  onSkipClick: {action: 'ONBOARDING_SKIP'},
  pageBackgroundColor: '#FDFFF1',
  finalbutton: {btnTxt: 'Login to continue', btnTxtColor: '#fff', btnColor: '#FF6914', showRightIcon: true, onClick: OPEN_LOGIN},
  ...parsed(setting),
});
