/** All parts of the kit's product page, by their public names. */

export {ActionButtons, CustomizeButtons} from './action-buttons';
export * from './blocks';
export {ProductData} from './product-data';
export {ProductImage} from './product-image';
export {ProductInfo} from './product-info';
export {ZoomableSwiper} from './zoomable-swiper';
