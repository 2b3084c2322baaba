import type {DataSourceInstance} from '#/corvana-core/types';

/** Answers with a JSON document that its configuration holds as text. */
export class LocalJSON implements DataSourceInstance {
  readonly isAsync = false;

  constructor(private readonly config: {JsonData: string}) {}

  /** Parsed anew at each call, so that nobody's changes reach the next caller. */
  getData(): unknown {
    return JSON.parse(this.config.JsonData);
  }

  static configSchema() {
    return {type: 'object', properties: {JsonData: {type: 'string'}}};
  }

  static formSchema() {
    return {type: 'object', properties: {methodName: {type: 'string', enum: ['getData']}, params: {type: 'string'}}};
  }
}
