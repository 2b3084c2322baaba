import {blockType, STILL, STILL_UNLESS_FILLING} from '#/corvana-core/plugins/blocks';
import type {NamedBlockType} from '#/corvana-core/types';
import {later} from '../later-views';
import {CustomizableVideo} from './banners/customizable-video';
import {IciciBanner} from './banners/icici-banner';
import {NudgeBannerBlock} from './banners/nudge-banner';
import {TrendingBanner} from './banners/trending-banner';
import {CustTimer} from './campaigns/cust-timer';
import {FlashSale} from './campaigns/flash-sale';
import {BestOfferBanner} from './offers/best-offer-banner';
import {askForOffers} from './offers/offers';
import {DynamicBannerBlock} from './personal/dynamic-banner';
import {DynamicTextBlock} from './personal/dynamic-text';
import {TabBlock} from './pet-tabs/tab-block';
import {pageOfChosenPet} from './pet-tabs/tabs';
import {OrderConditional, UserConditionalBlock} from './sections/conditional-blocks';
import {OfferMenu} from './sections/offer-menu';
import {PickUp} from './sections/quick-pick';
import {Story} from './stories/story';
import {InAppUpdate} from './update/in-app-update';
import {GameButton} from './web/game-button';

/** What the shop's owner builds home and campaign pages from. */
export const homeBlocks: NamedBlockType[] = [
  blockType('theme-velmora/cust-timer', () => CustTimer, STILL),
  blockType('theme-velmora/flash-sale', () => FlashSale, STILL),
  blockType('theme-velmora/story', () => Story),
  blockType('velmora/tab-bar', () => TabBlock, {pageInside: (block) => pageOfChosenPet(block)}),
  blockType('theme-velmora/in-app-update', () => InAppUpdate),
  blockType('theme-velmora/offer-menu', () => OfferMenu, STILL),
  blockType('theme-velmora/icici-banner', () => IciciBanner),
  blockType('theme-velmora/cust-video', () => CustomizableVideo, STILL_UNLESS_FILLING),
  blockType('theme-velmora/infinity-image-scroller', later('InfinityImageScroller')),
  blockType('theme-velmora/trending-banner', () => TrendingBanner),
  blockType('theme-velmora/nudge-banner-block', () => NudgeBannerBlock),
  blockType('theme-velmora/game-button', () => GameButton),
  blockType('theme-velmora/pet-health-report', later('PetHealthReportScreen')),
  blockType('theme-velmora/user-conditional-block', () => UserConditionalBlock, STILL),
  blockType('theme-velmora/condition-order', () => OrderConditional, STILL),
  blockType('theme-velmora/quick-pick', () => PickUp, STILL),
  blockType('theme-velmora/best-seller-banner', () => BestOfferBanner, {askAhead: (block) => askForOffers(block)}),
  blockType('theme-velmora/new-optimize-custom-dynamic-banner-block', () => DynamicBannerBlock, STILL),
  blockType('theme-velmora/dynamic-text-block', () => DynamicTextBlock, STILL),
  blockType('corvana/offer-carousal', later('OfferCarousal')),
];
