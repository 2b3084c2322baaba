import './browser-list';

export {FlatList as List, type FlatListProps as ListProps, type ListRenderItem} from 'react-native';
export {RecyclingList} from './recycling-list';
export {TrackedList} from './tracked-list';
