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

function currentLayers(): string {
  const state = navigationRef.getRootState();
  return state ? layersOf(state).join() : '';
}

/** Keeps the second of two quick taps from a page that the first has opened or come back to. */
export function SecondTaps(): ReactNode {
  const [change, setChange] = useState('');
  useEffect(() => {
    let last: string | undefined;
    const look = () => {
      const layers = currentLayers();
      // What is there at the start was opened by no tap.
      if (last !== undefined && layers !== last) setChange(layers);
      last = layers;
    };
    const removals = [navigationRef.addListener('ready', look), navigationRef.addListener('state', look)];
    return () => {
      for (const remove of removals) remove();
    };
  }, []);
  return change ? <Cover key={change} /> : null;
}
