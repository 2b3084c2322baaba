/*
 * Starts AppsFlyer with the shop's settings and passes tracked events on to it. A tracked name
 * picks its row in the event table, the row builds the event, and the appsflyerEventData filter
 * has the last word before the event is logged.
 */
import {type AnalyticsFilterEvent, type FilteredEvent, rowOf} from '#/commerce/catalogue/tracked-event';
import {analytics} from '#/corvana-core/analytics/analytics';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import type {PluginDefinition} from '#/corvana-core/types';
import {appsFlyer} from '#/platform/marketing';
import {requestPermissions} from '#/platform/permissions';
import {appsFlyerEvents} from './events';

async function recordEvent(event: AnalyticsFilterEvent): Promise<void> {
  try {
    const sent = await applyFilters<FilteredEvent | Promise<FilteredEvent>>('appsflyerEventData', event);
    // A filter can hold an event back by returning nothing or an event without a name.
    if (sent?.eventName) await appsFlyer.logEvent(sent.eventName, sent.params);
  } catch (error) {
    console.error('appsflyer recordEvent Error ', event.eventName, error);
  }
}

export const appsflyerPlugin: PluginDefinition = {
  id: 'appsflyer',
  name: 'Appsflyer',
  activate({settings = {}}) {
    // An iPhone asks once. The SDK starts meanwhile, and its first report waits a while for the answer.
    requestPermissions(['tracking']).catch((error) => console.error('The phone did not ask about tracking:', error));
    appsFlyer.start(settings);
    analytics.onTrack((name, params = {}, context = {}) => {
      const event = rowOf(appsFlyerEvents, name)?.(params, context);
      // Not awaited, which is fine only because recordEvent catches its own failures.
      if (event) recordEvent(event);
    }, 'appsflyer');
  },
};
