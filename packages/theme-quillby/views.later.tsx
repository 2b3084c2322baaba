export {Badge} from './primitives';
export {ProductCounter} from './product-counter';
export {ProductData} from './product-data';
export {ProductImage} from './product-image';
export {ProductListItem} from './product-tile';
export {ActionBar} from './rows';
