import type {ReactNode} from 'react';
import {log} from '#/corvana-core/developer-log/log';
import {JsonView} from '#/platform/views/json-view';

/** A small view that the page describes itself. One that cannot be drawn leaves the rest of the page as it is. */
export function NativeJSONBlock({attributes}: {attributes?: {jsonUI?: unknown}}): ReactNode {
  const description = attributes?.jsonUI;
  try {
    // Called, not placed, so that its refusal can be caught here.
    const view = JsonView({description});
    log('native-ui', description);
    return view;
  } catch (error) {
    console.error('error-native-ui', error);
    return null;
  }
}
