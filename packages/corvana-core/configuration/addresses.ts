import {osName} from '#/platform/device';
import {getOption, setOption} from '../settings/build-config';

/** The project set by the app's entry; before that the one built in counts. */
export let projectId = '';

export function getProjectId(): string {
  return projectId || getOption('project_id', '');
}

export function setProjectId(id: string): void {
  projectId = id;
  setOption('project_id', id);
}

/** Each project has a host of its own: the built-in setting holds its pattern. */
export function getApiBaseUrl(): string {
  return `${getOption('projectApiBaseUrl', '').replaceAll('{projectId}', getProjectId())}/v2`;
}

export function getInAppPageBaseUrl(): string {
  return `${getApiBaseUrl()}/in-app-pages`;
}

/** What the project's services want to know about the app that asks. */
export function deviceQuery(): Record<'platform' | 'app_version_code' | 'sdk_id' | 'sdk_version', string> {
  return {
    platform: osName(),
    app_version_code: getOption('app_version_code', ''),
    sdk_id: getOption('sdk_id', ''),
    sdk_version: getOption('sdk_version', ''),
  };
}
