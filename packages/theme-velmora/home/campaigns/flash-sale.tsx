/*
 * Puts a campaign's banner above the strip of its sale products, with no end or clock:
 * `corvanaAction` is what a press on the banner opens, and its `collectionId` picks the products
 * for the strip.
 */
import type {BlockViewProps} from '#/corvana-core/types';
import {View} from '#/platform/views';
import {type CampaignAttributes, CampaignBanner} from './campaign-banner';
import {useSaleProducts} from './sale-products';
import {SaleStrip} from './sale-strip';

export function FlashSale({attributes, clientId, onAction}: BlockViewProps<CampaignAttributes>) {
  const products = useSaleProducts(attributes.corvanaAction?.collectionId);
  return (
    <View style={{backgroundColor: attributes.background_color}}>
      <CampaignBanner attributes={attributes} clientId={clientId} onAction={onAction} picture={attributes.bannerUrl} fit="fill" />
      <SaleStrip products={products} attributes={attributes} gap={10} onAction={onAction} />
    </View>
  );
}
