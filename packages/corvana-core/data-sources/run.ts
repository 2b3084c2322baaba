/** All reads of shop data, and many writes: finds the source's configuration and class, calls its method, maps the answer. */
import {appConfig} from '#/corvana-core/configuration/app-config';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {dataSourceConfig} from '#/corvana-core/registry/data-sources';
import {mapToItems} from '#/corvana-core/templates/mapping';
import type {
  AnyRecord,
  DataSourceClass,
  DataSourceConfig,
  DataSourceContext,
  DataSourceDescriptor,
  ParamsValidation,
  RunDataSource,
} from '#/corvana-core/types';
import {toolkit} from '#/platform/script';
import {getPath} from '#/platform/values';
import {builtInClasses, builtInConfigurations} from './built-in';

type Lookup = (wanted: {appId?: string; sourceId?: string}) => DataSourceConfig | undefined;

const ownMember = <Value>(table: Record<string, Value> | undefined, name = ''): Value | undefined =>
  table && Object.hasOwn(table, name) ? table[name] : undefined;

/** The remote configuration comes before what packages have registered. */
export const dataSourceHandler: Lookup = ({sourceId}) =>
  ownMember(appConfig.get().datasources, sourceId) ??
  ownMember(dataSourceConfig.getAllDataSources(), sourceId) ??
  ownMember(builtInConfigurations, sourceId);

export const getDataSource: Lookup = (wanted) => {
  try {
    return applyFilters('corvana-data-source-config-handler', dataSourceHandler)(wanted);
  } catch (error) {
    console.error(`Looking up the data source "${wanted.sourceId}" failed:`, error);
    return undefined;
  }
};

/** No fault: a page can be drawn before there is anything to ask for, such as that of a cart that nobody has begun. */
export class MissingParams extends Error {}

function checkParams({fn, zodSchema, required, type}: ParamsValidation, params: unknown): unknown {
  if (fn) return fn(params);
  if (zodSchema) return zodSchema.safeParse(params).success;
  if (required && toolkit.isEmpty(params)) throw new MissingParams('Required params is missing');
  if (type && typeof params !== type) throw new Error(`Params type is not valid got ${typeof params} expected ${type}`);
  return true;
}

interface Call {
  dataSource: DataSourceDescriptor | undefined;
  appId: string | undefined;
  checks: ParamsValidation | undefined;
  methodName: string | undefined;
  params: unknown;
  context: DataSourceContext;
}

async function run({dataSource, appId = '', checks, methodName = 'getData', params, context}: Call): Promise<[unknown, unknown]> {
  const verdict = checks ? checkParams(checks, params) : true;
  if (verdict !== true) throw verdict;
  if (!dataSource) throw new Error('DataSource is empty');

  const {source, attributes} = dataSource;
  const classes = applyFilters<Record<string, DataSourceClass>>('corvana-data-source-classes', {...builtInClasses});
  const configuration = getDataSource({appId, sourceId: source});
  if (!configuration && source !== 'variables') throw new Error(`DataSource config is not found source:-${source}`);
  const name = source === 'variables' ? 'VariablesDataSource' : configuration?.source || configuration?.sourceId;
  const Source = ownMember(classes, name);
  if (!Source) throw new Error(`${name} class not found`);

  const instance = new Source(configuration?.config ?? {});
  const methods = instance as unknown as Record<string, (params: unknown, context: DataSourceContext) => unknown>;
  const answer = methods[methodName]!(params, context);
  const isReady = instance.type === 'sync' || instance.isAsync === false;
  const rawAnswer = isReady ? answer : await answer;

  const mapped = attributes?.mapping ? mapToItems(rawAnswer, attributes.mapping).items : rawAnswer;
  const data = attributes?.transformKey ? applyFilters(`response-tranform-${attributes.transformKey}`, mapped) : mapped;
  return [data, rawAnswer];
}

export const runDataSource: RunDataSource = (
  {dataSource, appId, page, filterParams},
  {methodName, params} = {},
  stateVars = {},
  prevRawResponse,
) =>
  run({
    dataSource,
    appId,
    checks: dataSource?.paramsValidations ?? dataSource?.attributes?.paramsValidations,
    methodName,
    params,
    context: {...stateVars, runDataSource, prevRawResponse, page, filterParams},
  });

/** The same with one record, as the query cache calls it. */
export function runDataSourceRecord({
  dataSource,
  appId,
  page,
  filterParams,
  attributes: {methodName, params} = {},
  stateVars = {},
  prevRawResponse,
}: {
  dataSource?: DataSourceDescriptor;
  appId?: string;
  page?: number;
  filterParams?: AnyRecord;
  attributes?: {methodName?: string; params?: unknown};
  stateVars?: AnyRecord;
  prevRawResponse?: unknown;
}): Promise<[data: unknown, rawAnswer: unknown]> {
  return run({
    dataSource,
    appId,
    checks: dataSource?.paramsValidations,
    methodName,
    params,
    context: {...stateVars, runDataSource: runDataSourceRecord, prevRawResponse, page, filterParams},
  });
}

/** Whether a view may run the source now. */
export function canRun({dataSource, stateVars}: {dataSource: DataSourceDescriptor; stateVars: AnyRecord}): boolean {
  const {attributes, runDefault, canRunFn} = dataSource;
  if (attributes?.runDefault !== false && runDefault !== false) return true;
  if (canRunFn) return Boolean(canRunFn(stateVars));
  const path = attributes?.runWhen;
  return Boolean(path && getPath(stateVars, Array.isArray(path) ? path.join('.') : path));
}

/** A block with such a source is drawn once for each of its items. */
export function isRepeatable(descriptor: DataSourceDescriptor | null | undefined): boolean {
  const repeatable: unknown = descriptor?.repeatable;
  return repeatable === true || repeatable === 'Yes' || repeatable === '1';
}
