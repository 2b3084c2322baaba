import {firebase} from '#/platform/firebase';
import {request} from '#/platform/http';
import type {RemoteAppConfig} from '../types';
import {deviceQuery, getApiBaseUrl} from './addresses';

interface Options {
  noCache?: boolean;
  /** Milliseconds. */
  timeout?: number;
  /** Nothing is activated yet, so an answer without a list of plugins would leave the app without a shop. */
  needsPlugins?: boolean;
}

const NO_CACHE = {'Cache-Control': 'no-cache', Pragma: 'no-cache', Expires: '0'};

/** An empty answer is a configuration in which nothing is set. */
function checked(answer: RemoteAppConfig | '' | null, needsPlugins: boolean): RemoteAppConfig {
  const body = answer || {};
  if (answer && !(typeof body.projectId === 'string' && body.projectId)) throw new Error('ProjectId is empty');
  if (needsPlugins && !Array.isArray(body.plugins)) throw new Error('The configuration lists no plugins');
  return body;
}

/** The project's configuration, or a record of the failure with `status` "error"; never rejects. */
export async function requestAppConfig({
  noCache = false,
  timeout = 30_000,
  needsPlugins = false,
}: Options = {}): Promise<RemoteAppConfig> {
  const url = `${getApiBaseUrl()}/app-config?${new URLSearchParams(deviceQuery())}`;
  const trace = firebase.startTrace('app_config_request');
  try {
    firebase.crash.log('App config request started.');
    const {data} = await request<RemoteAppConfig | ''>('GET', url, {headers: noCache ? NO_CACHE : undefined, timeout});
    trace.stop();
    return checked(data, needsPlugins);
  } catch (error) {
    const {message} = error as Error;
    trace.setAttribute('error', 'true');
    trace.stop();
    console.log('config load error', error);
    firebase.crash.log(`App config request failed.- e. message: ${message}`);
    firebase.logEvent('app_config_request_failed', {message});
    firebase.crash.recordError(Object.assign(new Error(message, {cause: error}), {name: 'App config request failed.'}));
    return {status: 'error', errorType: 'network-issue', errorStack: error, url};
  }
}
