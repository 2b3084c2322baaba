import {parse} from '#/corvana-core/templates/parse';
import type {AnyRecord} from '#/corvana-core/types';

/** A text of a plugin's settings with its placeholders filled in; empty when that fails. */
export function renderText(template: string, data: AnyRecord): string {
  return String(parse({template: {text: template}, data}).text ?? '');
}
