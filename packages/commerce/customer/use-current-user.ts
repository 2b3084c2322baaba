import {useAppStorage} from '#/corvana-core/state/app-storage';
import {type GetCurrentUserVariables, useGetCurrentUserQuery} from '../storefront/operations/current-customer';
import {useLastKnown} from './use-last-known';

/** The customer as the store has them now, laid over the state of the query. A guest asks nothing. */
export function useCurrentUser({metafields = []}: {metafields?: GetCurrentUserVariables['identifiers']} = {}) {
  const token = useAppStorage(({user}) => user?.accessToken);
  const query = useGetCurrentUserQuery({customerAccessToken: token ?? '', identifiers: metafields}, {enabled: Boolean(token)});
  const data = useLastKnown(query.data?.customer ? query.data : undefined) ?? query.data;
  return {...query, data, ...data?.customer};
}
