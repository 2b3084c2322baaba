/*
 * Describes the plugin's configuration and creates the one holder for it, which activation fills
 * and the views read. The settings fall into two groups, one for the block on the page and one for
 * the sheet, but live in a single object.
 */
import type {TextStyle, ViewStyle} from '#/platform/views';
import {settingsHolder} from '#/plugins/settings-holder';

interface BlockSettings {
  block_position: number | string;
  blockTitle: string;
  /**
   * Only whether it is truthy counts, so the type is left open.
   */
  hideBlockTitle: unknown;
  buttonTitle: string;
  buttonIconColor: string;
  plusIconColor: string;
  contentContainerStyle: ViewStyle;
  blockTitleTextStyle: TextStyle;
  ProductImageStyle: ViewStyle;
  buttonTitleStyle: TextStyle;
  buttonStyle: ViewStyle;
}

interface SheetSettings {
  modalTitle: string;
  hideModalTitle: unknown;
  modalButtonTitle: string;
  modalCloseIconColor: string;
  selectIconColor: string;
  modalButtonLoadingColor: string;
  modalContentContainerStyle: ViewStyle;
  modalTitleTextStyle: TextStyle;
  modalCloseIconContainerStyle: ViewStyle;
  modalProductContainerStyle: ViewStyle;
  modalProductImageStyle: ViewStyle;
  productTitleTextStyle: TextStyle;
  salePriceTextStyle: TextStyle;
  regularPriceTextStyle: TextStyle;
  variantTitleTextStyle: TextStyle;
  variantTextStyle: TextStyle;
  variantTextContainerStyle: ViewStyle;
  selectedVariantTextStyle: TextStyle;
  selectedVariantContainerStyle: ViewStyle;
  unavailableVariantTextStyle: TextStyle;
  unavailableVariantContainerStyle: ViewStyle;
  modalButtonTitleStyle: TextStyle;
  modalButtonStyle: ViewStyle;
}

/**
 * Created once for the module, so the block, the sheet and its rows share the same values.
 */
export const {setSettings, getSettings} = settingsHolder<BlockSettings & SheetSettings>();
