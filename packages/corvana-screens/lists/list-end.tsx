import type {OnAction} from '#/corvana-core/types';
import {Spinner, View} from '#/platform/views';
import {Layout} from '../layout/layout';
import {loadAgain, type Paging} from './paging';

/** Stands below the items while a further page loads, and when it could not be loaded. */
export function ListEnd({bottom = 0, onAction, ...paging}: Paging & {bottom?: number; onAction?: OnAction}) {
  const {tailLoading, error} = paging.state;
  if (tailLoading) {
    return (
      <View style={{paddingBottom: bottom}}>
        <Spinner size="small" color="#3380FF" />
      </View>
    );
  }
  return error ? (
    <View style={{paddingBottom: 24}}>
      <Layout error={error} onErrorRetry={() => loadAgain(paging)} onAction={onAction} />
    </View>
  ) : null;
}
