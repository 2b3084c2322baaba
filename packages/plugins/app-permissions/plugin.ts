import {onEvent} from '#/corvana-core/hooks/events';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {asList} from '#/corvana-core/templates/values';
import type {PluginDefinition} from '#/corvana-core/types';
import {type PermissionName, requestPermissions} from '#/platform/permissions';

type Wanted = ({value?: string} | null)[];

/** As pages name them, in the order in which the phone asks. */
const permissions: [string, PermissionName][] = [
  ['location', 'location'],
  ['camera', 'camera'],
  ['microphone', 'microphone'],
  ['speechRecognition', 'speech'],
];

/** The page learns the answer when it tries. */
export async function requestForPermission(list: Wanted): Promise<void> {
  const names = permissions.flatMap(([value, name]) => (list.some((entry) => entry?.value === value) ? name : []));
  if (names.length === 0) return;
  try {
    console.log('Permissions:', await requestPermissions(names));
  } catch (error) {
    console.error('The phone could not be asked for permissions:', error);
  }
}

export function activateHandler(): void {
  onEvent('ensure-permissions', (list: Wanted, context: {url?: string}) =>
    requestForPermission(asList(applyFilters('ensure-app-permissions-list', list, context))),
  );
}

/** Asks the phone for what a page in a web view says that it needs. */
export const appPermissionsPlugin: PluginDefinition = {id: 'app-permissions', name: 'App-permissions', activate: activateHandler};
