import type {NavigationState, PartialState} from '@react-navigation/native';
import {type ReactNode, useEffect, useState} from 'react';
import {Cover} from '../overlays/cover';
import {navigationRef} from './ref';

/** Which pages lie on each other, and whether the menu lies over them. A change of tab or of parameters changes nothing. */
function layersOf({routes, history}: NavigationState | PartialState<NavigationState>): string[] {
  const isMenuOpen = (history as {type: string}[] | undefined)?.some(({type}) => type === 'drawer');
  const pages = routes.flatMap(({key = '', state}) => [key, ...(state ? layersOf(state) : [])]);
  return isMenuOpen ? ['menu', ...pages] : pages;
}

/** Keeps the second of two quick taps from a page that the first has opened or come back to. */
export function SecondTaps(): ReactNode {
  const [layers, setLayers] = useState('');
  useEffect(
    () =>
      navigationRef.addListener('state', ({data: {state}}) => setLayers(state ? layersOf(state as NavigationState).join() : '')),
    [],
  );
  return layers ? <Cover key={layers} /> : null;
}
