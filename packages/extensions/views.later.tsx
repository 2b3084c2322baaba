export {DealCard} from './countdown-timer/deal-card';
export {ProductImage} from './curated-combinations/product-image';
export {OneClickCheckoutBlock} from './go-kwik-checkout/checkout-block';
export {NotificationModal} from './in-app-notification-modal/notification-modal';
export {FrequentlyBoughtTogether} from './pdp-bundle/frequently-bought-together';
export {ProductBundleDetail} from './product-bundles/detail/bundle-detail';
export {ProductBundleGrid} from './product-bundles/list/bundle-card';
export {StickySlider} from './sticky-slider/sticky-slider';
