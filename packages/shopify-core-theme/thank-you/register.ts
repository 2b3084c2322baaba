import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {OrderDetails} from './details';
import {OrderSummary} from './summary';
import {HomeButton, SuccessBanner, SuccessHeader} from './thanks';

export function registerThankYouBlocks(): void {
  registerBlockTypes([
    blockType('corvana/order-success-header', () => SuccessHeader),
    blockType('corvana/order-success-banner', () => SuccessBanner),
    blockType('corvana/order-success-summary', () => OrderSummary),
    blockType('corvana/order-success-details', () => OrderDetails),
    blockType('corvana/home-button', () => HomeButton),
  ]);
}
