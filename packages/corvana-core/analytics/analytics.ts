/**
 * Where every part of the app reports what happens. Nothing here talks to an analytics service: each call goes out on a
 * channel of the event bus, and the analytics plugins forward it. All but the identity waits until running interactions
 * have ended, so that reporting never makes a screen transition stutter.
 */
import {afterInteractions} from '#/platform/app';
import {emitEvent, onEvent} from '../hooks/events';
import {applyFilters} from '../hooks/hooks';
import type {AnyRecord} from '../types';
import {getSessionId} from './session';

const AnalyticsChannels = {
  EVENT: 'analytics-event-v2',
  SYSTEM_EVENT: 'analytics-system-event',
  SDK_EVENT: 'analytics-sdk-event-v2',
  PAGE: 'analytics-page-v2',
  IDENTIFY: 'analytics-identify-v2',
} as const;

type Subscribe<Message extends unknown[]> = (callback: (...message: Message) => unknown, subscriber?: string) => void;
type EventMessage = [event: string, parameters: AnyRecord | undefined, context: AnyRecord | undefined];

function publishLater(channel: string, ...message: unknown[]) {
  afterInteractions(() => emitEvent(channel, ...message));
}

function subscribeLater<Message extends unknown[]>(channel: string): Subscribe<Message> {
  return (callback, subscriber) => {
    afterInteractions(() => onEvent(channel, callback, subscriber));
  };
}

export const analytics = {
  /** The context carries the records behind the event, such as the cart; the parameters are added to it. */
  track(event: string, eventParams?: AnyRecord, context: AnyRecord = {}): void {
    publishLater(AnalyticsChannels.EVENT, event, eventParams, {...context, eventParams});
  },
  trackSystemEvents(event: string, parameters?: AnyRecord, context?: AnyRecord): void {
    publishLater(AnalyticsChannels.SYSTEM_EVENT, event, parameters, context);
  },
  sdkTrack(event: string, parameters?: AnyRecord, context?: AnyRecord): void {
    publishLater(AnalyticsChannels.SDK_EVENT, event, parameters, context);
  },
  page(pageId: string, pageName: string, parameters?: AnyRecord): void {
    publishLater(AnalyticsChannels.PAGE, pageId, pageName, parameters);
  },
  /** At once, so that it can reach the services ahead of the events that wait. */
  identify(userId: string, traits?: AnyRecord, context?: AnyRecord): void {
    emitEvent(AnalyticsChannels.IDENTIFY, userId, traits, context);
  },
  onTrack: subscribeLater<EventMessage>(AnalyticsChannels.EVENT),
  onTrackSystemEvents: subscribeLater<EventMessage>(AnalyticsChannels.SYSTEM_EVENT),
  onSdkTrack: subscribeLater<EventMessage>(AnalyticsChannels.SDK_EVENT),
  onPageTrack: subscribeLater<[pageId: string, pageName: string, parameters: AnyRecord | undefined]>(AnalyticsChannels.PAGE),
  onIdentify(
    callback: (userId: string, traits: AnyRecord | undefined, context: AnyRecord | undefined) => unknown,
    subscriber?: string,
  ): void {
    onEvent(AnalyticsChannels.IDENTIFY, callback, subscriber);
  },
  getCorvanaSessionId: getSessionId,
};

/** The id that each analytics service gave this install, by service. */
export async function analyticsProviders(): Promise<AnyRecord> {
  return applyFilters<AnyRecord | Promise<AnyRecord>>('corvana-analytics-providers', {});
}
