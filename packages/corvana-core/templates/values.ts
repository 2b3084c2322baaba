import type {AnyRecord, Block} from '#/corvana-core/types';

/** The entries of an evaluated list attribute, which arrives as a record keyed "0", "1", …. */
export function asList<Entry = unknown>(value: unknown): Entry[] {
  if (Array.isArray(value)) return value;
  return typeof value === 'object' && value !== null ? (Object.values(value) as Entry[]) : [];
}

/** A block built in code from finished values. Its attributes are never evaluated, whatever texts they hold. */
export function literalBlock(name: string, attributes: AnyRecord = {}, rest: Omit<Block, 'name' | 'attributes'> = {}): Block {
  return {...rest, name, attributes: {...attributes, __experimentalDisableListItemParser: true}};
}
