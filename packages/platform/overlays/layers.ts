/** The root and every open overlay are layers, each in a window of its own. */
import {createContext} from 'react';
import {create} from 'zustand';
import type {Remove} from '../types';

export interface Layer {
  name: string;
}

export const rootLayer: Layer = {name: 'root'};
export const LayerContext = createContext(rootLayer);
/** Whether the overlay around, if there is one, stays open. */
export const StaysContext = createContext(true);

const useLayers = create<{open: Layer[]}>(() => ({open: [rootLayer]}));

export function openLayer(layer: Layer): Remove {
  useLayers.setState(({open}) => ({open: [...open, layer]}));
  return () => useLayers.setState(({open}) => ({open: open.filter((other) => other !== layer)}));
}

export const topLayer = (): Layer => useLayers.getState().open.at(-1) ?? rootLayer;

export const isTopLayer = (layer: Layer): boolean => topLayer() === layer;

export const onLayers = (listener: () => void): Remove => useLayers.subscribe(listener);

export const useIsTopLayer = (layer: Layer): boolean => useLayers(() => isTopLayer(layer));

const turns = new WeakMap<Layer, (() => void)[]>();

/**
 * iOS shows one window above another. A second one beside it is refused and never comes; one that is to go from below another
 * stays, unseen, and ends every tap. So whatever comes up over a layer takes turns, and the layer itself goes in such a turn,
 * too. The returned function ends the turn, or the wait for it.
 */
export function takeTurn(layer: Layer, start: () => void): Remove {
  const entry = () => start();
  const queue = turns.get(layer) ?? [];
  turns.set(layer, queue);
  queue.push(entry);
  if (queue[0] === entry) entry();
  return () => {
    const position = queue.indexOf(entry);
    if (position < 0) return;
    queue.splice(position, 1);
    if (position === 0) queue[0]?.();
  };
}
