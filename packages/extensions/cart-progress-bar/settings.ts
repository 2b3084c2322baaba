import type {TextStyle, ViewStyle} from '#/platform/views';
import {settingsHolder} from '#/plugins/settings-holder';

/** Thresholds are texts of digits. "{{addValue}}" stands for what is missing in the title, for the threshold in the label. */
export interface ProgressStep {
  mcartConditionAmount?: unknown;
  mcartConditionCount?: unknown;
  mtitleMessege?: string;
  msuccessTitleMessege?: string;
}

export interface CartProgressBarSettings {
  block_position?: number | string;
  enableMultipleCondition?: unknown;
  ContainerStyle?: ViewStyle;
  progressBarBackgroundStyle?: ViewStyle;
  progressBarFillStyle?: ViewStyle;

  /** "cartCount" measures items, anything else money. */
  cartProgressBarCondition?: string;
  cartConditionAmount?: number | string;
  cartConditionCount?: number | string;
  /** Measures what is to be paid, not the total before savings. */
  useCartSubTotal?: unknown;
  titleMessege?: string;
  successTitleMessege?: string;
  progressSuccessFill?: string;
  iconColor?: string;
  progressBarFillSuccessStyle?: ViewStyle;
  checkIconBackgroundStyle?: ViewStyle;

  coupons?: ProgressStep[];
  finalSuccessTitleMessege?: string;
  /** What fills the track before the first step is reached. */
  mProgressBarCondition?: {type?: string; attributes?: {maxValue?: unknown; maxCount?: unknown}};
  checkIconColor?: string;
  checkIconColorDefault?: string;
  checkpointTextStyle?: TextStyle;
  checkpointTextCompletedStyle?: TextStyle;
}

export const {getSettings, setSettings} = settingsHolder<CartProgressBarSettings>();
