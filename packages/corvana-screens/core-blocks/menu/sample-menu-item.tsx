import type {BlockViewProps} from '#/corvana-core/types';
import {Text} from '#/platform/views';

/** Shows who builds a menu block what it will get. */
export function SampleMenuItem({attributes}: BlockViewProps) {
  return <Text>{`Sample Menu ${JSON.stringify(attributes, null, 2)}`}</Text>;
}
