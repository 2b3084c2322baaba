import {useEffect} from 'react';
import {isSignedIn} from '#/corvana-core/state/user';
import type {AppUser, BlockViewProps} from '#/corvana-core/types';

/** Has the customer's token renewed when the page opens. */
export function ShopifyAccessTokenChecker({attributes: {user}, onAction}: BlockViewProps<{user?: AppUser | null}>) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: the renewal stores a new user, which must not start another
  useEffect(() => {
    if (isSignedIn(user)) onAction({action: 'CHECK_LOGIN_EXPIRED', checkCurrentStatus: true});
  }, []);
  return null;
}
