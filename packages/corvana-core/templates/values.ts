import {isPlainData} from '#/corvana-core/pages/working-copy';
import type {AnyRecord, Block, DataSourceDescriptor} from '#/corvana-core/types';

/** The entries of an evaluated list attribute, which arrives as a record keyed "0", "1", …. */
export function asList<Entry = unknown>(value: unknown): Entry[] {
  if (Array.isArray(value)) return value;
  return typeof value === 'object' && value !== null ? (Object.values(value) as Entry[]) : [];
}

/** A block built in code from finished values. Its attributes are never evaluated, whatever texts they hold. */
export function literalBlock(name: string, attributes: AnyRecord = {}, rest: Omit<Block, 'name' | 'attributes'> = {}): Block {
  return {...rest, name, attributes: {...attributes, __experimentalDisableListItemParser: true}};
}

/** An evaluated attribute with its lists as lists again, at any depth. An empty list stays an empty record: nothing tells them apart. */
export function withLists<Value>(value: Value): Value {
  if (Array.isArray(value)) return value.map(withLists) as Value;
  if (!isPlainData(value)) return value;
  const members = Object.entries(value as AnyRecord).map(([name, member]) => [name, withLists(member)] as const);
  const isList = members.length > 0 && members.every(([name], place) => name === String(place));
  return (isList ? members.map(([, member]) => member) : Object.fromEntries(members)) as Value;
}

/**
 * The attributes of a block that code builds around another one: its own templates, and over them finished values, which
 * are never evaluated again whatever texts they hold.
 */
export function templatesWith(templates: AnyRecord, finished: AnyRecord): AnyRecord {
  const {__experimentalDisableListItemParser, ___excludeParsing, blockItem, __corvanaCustomStyles, ...values} = finished;
  return {...templates, ...values, ___excludeParsing: Object.keys(values)};
}

/** A data source that came as an evaluated attribute. Running it evaluates nothing again. */
export function finishedSource(dataSource: DataSourceDescriptor): DataSourceDescriptor {
  const source = withLists(dataSource);
  return {...source, attributes: templatesWith({}, source.attributes ?? {})};
}

/** Blocks that came as an evaluated attribute. Drawing them evaluates nothing again. */
export function finishedBlocks(blocks: unknown): Block[] {
  return asList<Block>(withLists(blocks)).map(({name, attributes = {}, innerBlocks, ...rest}) =>
    literalBlock(name, attributes.dataSource ? {...attributes, dataSource: finishedSource(attributes.dataSource)} : attributes, {
      ...rest,
      innerBlocks: innerBlocks && finishedBlocks(innerBlocks),
    }),
  );
}
