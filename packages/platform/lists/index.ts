import './wheel';

export {
  FlashList as RecyclingList,
  type FlashListProps as RecyclingListProps,
  type FlashListRef as RecyclingListRef,
} from '@shopify/flash-list';
export {FlatList as List, type FlatListProps as ListProps, type ListRenderItem} from 'react-native';
export {TrackedList} from './tracked-list';
