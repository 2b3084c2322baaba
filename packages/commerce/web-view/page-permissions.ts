/*
 * Two things must agree before the phone is asked for its place: the page requires `location`, and
 * the settings of the `app-permissions` plugin list it. The event goes out whether they agree or
 * not.
 */
import {useEffect} from 'react';
import {emitEvent} from '#/corvana-core/hooks/events';
import {usePluginStore} from '#/corvana-core/plugins/store';
import {asList} from '#/corvana-core/templates/values';
import {askForLocation} from '#/platform/permissions';

/** Announces what a page will ask the phone for, and answers whether it may know where the phone is. */
export function usePagePermissions({source, permissionsRequired}: {source?: unknown; permissionsRequired?: unknown}): boolean {
  useEffect(() => {
    emitEvent('ensure-permissions', asList(permissionsRequired), {url: (source as {uri?: string} | undefined)?.uri});
  }, [permissionsRequired, source]);

  const appKnowsPlace = usePluginStore(({plugins}) => {
    const settings = plugins['app-permissions']?.settings;
    // Looks at the settings as a whole and member by member, so entries are found in a plain list
    // and in nested ones.
    return [settings, ...asList(settings)]
      .flatMap((entries) => asList<{permission?: string} | undefined>(entries))
      .some((entry) => entry?.permission === 'location');
  });
  const mayKnowPlace = appKnowsPlace && asList<{value?: string}>(permissionsRequired).some(({value}) => value === 'location');
  useEffect(() => {
    // A failure is only logged; the hook's answer stays true.
    if (mayKnowPlace) askForLocation().catch((error) => console.error('The phone could not be asked for its place:', error));
  }, [mayKnowPlace]);
  return mayKnowPlace;
}
