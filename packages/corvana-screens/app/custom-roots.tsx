import type {ComponentType} from 'react';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {Boundary} from '../layout/boundary';

const nothing = () => null;

/** What theme and plugins draw beside the screens, or run there. One that fails takes nothing else down. */
export function CustomRoots() {
  const roots = applyFilters<ComponentType[]>('app-custom-root-components', []);
  return roots.map((Root, position) => (
    <Boundary key={position} name={`The root component "${Root.name}"`} instead={nothing}>
      <Root />
    </Boundary>
  ));
}
