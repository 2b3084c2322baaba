export {FlashList as RecyclingList} from '@shopify/flash-list';
