import {NavigationContext} from '@react-navigation/native';
import {useCallback, useContext} from 'react';
import {LayerContext, rootLayer} from '../overlays/layers';

/** Tells at any time whether another page covers this view. A sheet may stay above whatever page comes. */
export function useIsInFront(): () => boolean {
  const page = useContext(NavigationContext);
  const isInSheet = useContext(LayerContext) !== rootLayer;
  return useCallback(() => !page || isInSheet || page.isFocused(), [page, isInSheet]);
}
