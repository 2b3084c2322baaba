/*
 * Declares the settings of the deal block and creates the one holder that shares them: the plugin
 * writes them on activation and reads them back through the same pair.
 */
import type {TextStyle, ViewStyle} from '#/platform/views';
import {settingsHolder} from '#/plugins/settings-holder';

export interface DealSettings {
  /**
   * May arrive as text, so convert it before calculating with it.
   */
  block_position: number | string;
  /** The end of the deal: a date and time, or milliseconds since 1970. */
  countdownTimer: string | number;
  productTag: string;
  offerPercentage: number | string;
  /** The code that gives the percentage off. */
  appCoupon: string;
  dealTitle: string;
  /**
   * The object is declared as present although its url may be missing, so test the url itself.
   */
  dealThumbnailIcon: {url?: string};
  timerMessage: string;
  descriptionText: string;
  contentContainerStyle: ViewStyle;
  dealTitleStyle: TextStyle;
  dealThumbnailIconStyle: ViewStyle;
  percentageContainerStyle: ViewStyle;
  percentageTextStyle: TextStyle;
  priceTextStyle: TextStyle;
  timerContainerStyle: ViewStyle;
  timerMessageStyle: TextStyle;
  timerStyle: TextStyle;
  descriptionTextStyle: TextStyle;
  claimButtonContainerStyle: ViewStyle;
  claimButtonTextStyle: TextStyle;
  claimedButtonContainerStyle: ViewStyle;
  claimedButtonTextStyle: TextStyle;
}

export const {setSettings, getSettings} = settingsHolder<DealSettings>();
