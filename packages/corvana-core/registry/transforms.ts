import {generateTransformFunction, type Transform} from '../remote-code/functions';
import {createRegistry, REGISTRY_HOOKS} from './registry';

interface ServerTransform {
  transformId: string;
  value: {code: string};
}

const registry = createRegistry<Transform | undefined>(REGISTRY_HOOKS.TRANSFORMS, 'transforms');

function registerTransform(id: string, code: string): void {
  registry.add(id, generateTransformFunction(code));
}

export const transforms = {
  registerTransform,
  registerServerTransforms(records: ServerTransform[] | Record<string, ServerTransform>): void {
    for (const {transformId, value} of Object.values(records)) registerTransform(transformId, value.code);
  },
  getAllTransforms: registry.all,
};
