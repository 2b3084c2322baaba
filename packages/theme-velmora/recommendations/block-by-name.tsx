import type {ComponentType} from 'react';
import {blockStore} from '#/corvana-core/plugins/blocks';

/** Draws a registered block with properties of the caller's own. The view-cart bar and the recommendations draw one another. */
export function BlockByName({name, ...props}: {name: string; [property: string]: unknown}) {
  const View = blockStore[name]?.View as ComponentType<Record<string, unknown>> | undefined;
  return View ? <View attributes={{}} {...props} /> : null;
}
