import {isPlainData} from '#/corvana-core/pages/working-copy';
import type {Action, AnyRecord, Block, BlockAttributes} from '#/corvana-core/types';
import {mapJson} from '#/platform/script';

function parseJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

const isRecord = (value: unknown): value is AnyRecord => isPlainData(value) && !Array.isArray(value);

/** Maps an answer with "root", a record of dotted paths, the JSON text of one, or the path of the items alone. */
export function mapToItems(items: unknown, mapping: unknown): AnyRecord {
  if (mapping === 'root') return {items};
  const template = typeof mapping === 'string' ? parseJson(mapping) : mapping;
  return mapJson(items, isRecord(template) ? template : {items: String(template)});
}

// ---- Block templates that map data into attributes -----------------------------------------------------------------

interface MappingInput {
  block: Block & {template?: {attributes?: AnyRecord}};
  data?: AnyRecord;
  contextState?: AnyRecord;
  metaValues?: AnyRecord;
}

const isFilled = (value: unknown): value is AnyRecord => isRecord(value) && Object.keys(value).length > 0;

/** The attributes without empty texts; those that are JSON texts become what they describe. */
function mappingTemplate(attributes: AnyRecord): AnyRecord {
  const filled = Object.entries(attributes).filter(([, value]) => value !== '');
  return Object.fromEntries(filled.map(([name, value]) => [name, typeof value === 'string' ? parseJson(value) : value]));
}

/** A copy of the block's attributes with mapped values laid over them. */
export function getNewAttr({block, data, contextState, metaValues}: MappingInput): BlockAttributes {
  const attributes: BlockAttributes = {...block.attributes};
  try {
    if (isFilled(block.template?.attributes)) {
      const template = mappingTemplate(block.template.attributes);
      const action: Action | undefined = attributes.corvanaAction && {...attributes.corvanaAction};
      if (action) {
        const source = attributes.actionValueSource;
        if (typeof source === 'string' && data && Object.hasOwn(data, source)) action.params = {value: data[source]};
        action.inlineData = {source: 'inline', attributes: data, contextState};
        attributes.corvanaAction = action;
      }
      Object.assign(attributes, mapJson(data ?? {}, template));
    }
    const {metaMapValues, contextValues} = attributes;
    if (isFilled(metaMapValues) && metaValues) Object.assign(attributes, mapJson(metaValues, metaMapValues, {clearEmpty: true}));
    if (isFilled(contextValues) && contextState) {
      Object.assign(attributes, mapJson(contextState, contextValues, {clearEmpty: true}));
    }
  } catch (error) {
    console.error('Mapping data into a block failed:', error);
  }
  return attributes;
}

export function convertToBlockTemplate(block: Block): Block {
  return {...block, template: {attributes: {...(block.attributes?.mapValues as AnyRecord | undefined)}}};
}

export function hasDataSupported(block: Block): boolean {
  const {attributes} = (block.template ?? {}) as {attributes?: AnyRecord};
  return Boolean(attributes?.dataSourceURL || attributes?.dataSource || attributes?.listAttributes);
}

/** One member for each value inside the record, named by its path; a null disappears. */
export function flattenObject(record: AnyRecord): AnyRecord {
  const flat: AnyRecord = {};
  const collect = (value: unknown, path: string) => {
    if (isPlainData(value)) {
      for (const [name, member] of Object.entries(value)) collect(member, path ? `${path}.${name}` : name);
    } else if (value !== null) flat[path] = value;
  };
  collect(record, '');
  return flat;
}
