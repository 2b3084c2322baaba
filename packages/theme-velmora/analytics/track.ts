import {analytics} from '#/corvana-core/analytics/analytics';
import type {AnyRecord} from '#/corvana-core/types';
import {engagement} from '#/platform/engagement';

/** The theme's events go out twice: to the analytics services, and to the engagement SDK. Neither can fail the caller. */
export function trackBoth(event: string, parameters?: AnyRecord, context?: AnyRecord): void {
  analytics.track(event, parameters, context);
  engagement.track(event, parameters);
}
