import type {AnyRecord} from '#/corvana-core/types';
import type {StorefrontResponse} from '../types';
import type {ShopifySource} from './frame';

interface Change {
  /** The root field; the operation bears its name unless it has one of its own. */
  field: string;
  operation?: string;
  /** The arguments of the field and their types. */
  types: Record<string, string>;
  /** What the answer holds; packages may widen it before each use. */
  answer(): string;
}

/** A method that sends one change; its parameters are the arguments. */
export function changeMethod({field, operation = field, types, answer}: Change) {
  const names = Object.keys(types);
  const declared = names.map((name) => `$${name}: ${types[name]}`).join(', ');
  const given = names.map((name) => `${name}: $${name}`).join(', ');
  return function sendChange(this: ShopifySource, params: AnyRecord): Promise<StorefrontResponse> {
    const query = `mutation ${operation}(${declared}) {\n${field}(${given}) {\n${answer()}\n}\n}`;
    return this.gqlQuery({query, variables: Object.fromEntries(names.map((name) => [name, params[name]]))});
  };
}
