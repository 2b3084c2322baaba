import type {Action} from '#/corvana-core/types';
import type {TextStyle, ViewStyle} from '#/platform/views';
import {settingsHolder} from '#/plugins/settings-holder';

export interface InAppModalSettings {
  /** Names the campaign: a new one shows again, whatever the shopper chose before. */
  contentKey: string;
  image: {url?: string; meta?: {width?: number; height?: number}};
  /** Visits of the home page that are skipped after "Remind Me Later". */
  remindCount: number | string;
  deActivateModal: unknown;
  hidePrimaryButton: unknown;
  buttonTitle: string;
  corvanaAction: {corvanaAction?: Action};
  modalRadius: number | string;
  closeIconColor: string;
  closeIconBackgroundStyle: ViewStyle;
  buttonStyle: ViewStyle;
  buttonTitleStyle: TextStyle;
  remindMeButtonStyle: ViewStyle;
  remindMeButtonTitleStyle: TextStyle;
}

export const {setSettings, getSettings} = settingsHolder<InAppModalSettings>();
