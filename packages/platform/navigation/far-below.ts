import {useNavigationState} from '@react-navigation/native';
import {createContext, useContext} from 'react';

/**
 * Whether a page lies so far below the one in front that it lets go of its pictures and videos. Phones keep them decoded for as
 * long as their views are there: with twenty open products one with little memory would end the app.
 */
export const FarBelow = createContext(false);

/** So many stay whole, since the next step back, or what is not opaque, shows them. */
const WHOLE_BELOW = 2;

/** For the screens of a stack. The first one stays whole as well: from everywhere one tap leads home. */
export function useIsFarBelow(screen: string): boolean {
  const isFar = useNavigationState(({routes}) => {
    const place = routes.findIndex(({key}) => key === screen);
    return place > 0 && place < routes.length - 1 - WHOLE_BELOW;
  });
  return useContext(FarBelow) || isFar;
}
