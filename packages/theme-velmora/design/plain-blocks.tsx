import {useMemo} from 'react';
import type {Block} from '#/corvana-core/types';
import {BlocksView} from '#/corvana-screens/blocks/blocks-view';

/** Inner blocks one below the other, without a list around them. */
export function PlainBlocks({blocks}: {blocks?: Block[]}) {
  const inAppPage = useMemo(() => ({blocks, attributes: {renderType: 'normal'}}), [blocks]);
  return <BlocksView inAppPage={inAppPage} />;
}
