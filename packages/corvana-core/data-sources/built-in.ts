import {applyFilters} from '#/corvana-core/hooks/hooks';
import type {DataSourceClass, DataSourceConfig} from '#/corvana-core/types';

/** Answers its parameters: data that a page brings with it. */
export class VariablesDataSource {
  readonly isAsync = false;

  getData(params: unknown): unknown {
    return params;
  }
}

/** Answers what the packages make of the input through a filter. */
export class CorvanaFilterDataSource {
  readonly isAsync = true;

  async getData({filterName, input}: {filterName: string; input?: unknown}): Promise<unknown> {
    return applyFilters(filterName, input);
  }
}

export const builtInClasses: Record<string, DataSourceClass> = {VariablesDataSource, CorvanaFilterDataSource};

export const builtInConfigurations: Record<string, DataSourceConfig> = {
  'corvana-filter-source': {source: 'CorvanaFilterDataSource', config: {}},
};
