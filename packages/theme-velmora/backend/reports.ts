/** What the app tells the shop's own systems about itself. */
import {getOption} from '#/corvana-core/settings/build-config';
import {serviceKey} from '#/corvana-core/settings/keys';
import {HttpError, request} from '#/platform/http';
import {pause} from '#/platform/time';
import {postToBackend} from './client';

export const nudge = {
  async fireNudgeWebhook(
    payload: {action: string; data: unknown; type: 'core' | 'ui'},
    maxRetries = 3,
    delayMs = 1000,
  ): Promise<unknown> {
    for (let attempt = 1, wait = delayMs; ; attempt++) {
      try {
        return await postToBackend('/webhook/nudge', payload);
      } catch (error) {
        if (attempt > maxRetries) {
          console.error(`Failed to fire Nudge webhook after ${maxRetries} retries:`, error);
          throw error;
        }
        // Uneven, so that the phones which lost the backend together do not come back together.
        wait *= 2 * (0.85 + 0.3 * Math.random());
        console.warn(`Nudge webhook attempt ${attempt} failed. Retrying in ${Math.round(wait)}ms...`);
        await pause(wait);
      }
    }
  },
};

const LOG_SINK_TAG = 'velmoraapp';

export const loggly = {
  async log({level = 'DEBUG', data}: {level?: string; data?: object}): Promise<unknown> {
    const token = serviceKey('logSinkToken');
    if (!token) return undefined;
    const body = {message: JSON.stringify({level, ...data})};
    try {
      return (await request('POST', `${getOption('logSinkUrl')}/inputs/${token}/tag/${LOG_SINK_TAG}/`, {body})).data;
    } catch (error) {
      // The failure names the address, which holds the token.
      throw new Error(`The log sink failed: ${(error instanceof HttpError && error.status) || 'no answer'}`);
    }
  },
};
