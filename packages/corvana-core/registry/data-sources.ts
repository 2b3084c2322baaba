import type {DataSourceClass, DataSourceConfig} from '../types';
import {createRegistry, REGISTRY_HOOKS} from './registry';

/** How an editor lists a data source; nothing is run from this record. */
interface DataSourceRecord {
  _id: string;
  name?: string;
  icon?: unknown;
  factoryClass?: unknown;
}

const records = createRegistry<DataSourceRecord>(REGISTRY_HOOKS.DATA_SOURCE, 'data-source');
const classes = createRegistry<DataSourceClass>(REGISTRY_HOOKS.DATA_SOURCE_CLASSES, 'register-data-sources');
const configurations = createRegistry<DataSourceConfig>(REGISTRY_HOOKS.DATA_SOURCE_CONFIG, 'data-source');

export function registerDataSource(record: DataSourceRecord): void {
  records.add(record._id, record);
}

export const getAllDataSources = records.all;

export const dataStore = {
  registerDataSourceClass(name: string, dataSource: DataSourceClass): void {
    classes.add(name, dataSource);
  },
  registerDataSource,
  getAllDataSources,
};

export const dataSourceConfig = {
  registerDataSource(id: string, config: DataSourceConfig): void {
    configurations.add(id, config);
  },
  getAllDataSources: configurations.all,
};
