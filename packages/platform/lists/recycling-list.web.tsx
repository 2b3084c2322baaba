import type {FlashList, FlashListProps} from '@shopify/flash-list';
import {FlatList, type FlatListProps} from 'react-native';
import {laterView} from '../later';

/** All items are equally wide then, and none is drawn for another. A list cannot change its number of columns. */
const PlainList = (props: FlashListProps<unknown>) => (
  <FlatList key={props.numColumns} {...(props as unknown as FlatListProps<unknown>)} />
);

/** The first screens have no such list, and its library is large. */
export const RecyclingList = laterView<FlashListProps<unknown>>(() => import('./flash-list.later'), {
  fallback: PlainList,
  patienceMs: 2000,
}) as unknown as typeof FlashList;
