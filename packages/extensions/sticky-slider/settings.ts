import type {Action} from '#/corvana-core/types';
import type {TextStyle, ViewStyle} from '#/platform/views';
import {settingsHolder} from '#/plugins/settings-holder';

export const SLIDE_HEIGHT = 56;

export interface StickySlide {
  id?: string;
  sliderTitle?: string;
  thumbnailImage?: {url?: string};
  buttonText?: string;
  corvanaAction?: {corvanaAction?: Action};
  sliderContainerStyle?: ViewStyle;
  dealThumbnailImageStyle?: ViewStyle;
  sliderTitleTextStyle?: TextStyle;
  buttonContainerStyle?: ViewStyle;
  buttonTextStyle?: TextStyle;
}

export interface StickySliderSettings {
  pages: {value: string}[];
  /** Anything but "stickyHeader" is the footer. */
  sliderType: string;
  sliderList: StickySlide[];
  /** Names the present content: with another key the closes are counted anew. */
  contentKey: string;
  /** After so many closes the slider stays away. */
  reloadCount: number | string;
  closeIconColor: string;
  closeIconBackgroundStyle: ViewStyle;
  hideCloseIcon: boolean;
}

export const {setSettings, getSettings} = settingsHolder<StickySliderSettings>();
