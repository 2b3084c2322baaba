import {useRef} from 'react';
import {useAppStorage} from '#/corvana-core/state/app-storage';

/**
 * Queries are keyed by the token, so each renewal starts them anew. Meanwhile what was read stays on the screen, for as
 * long as the same customer is signed in.
 */
export function useLastKnown<Value>(read: Value | undefined): Value | undefined {
  const owner = useAppStorage(({user}) => user?.id ?? user?.accessToken);
  const known = useRef({owner, read});
  if (read !== undefined || known.current.owner !== owner) known.current = {owner, read};
  return known.current.read;
}
