import {setProjectId} from './addresses';
import {loadInititalConfig} from './app-config';

export {deviceQuery, getApiBaseUrl, getInAppPageBaseUrl, getProjectId, projectId, setProjectId} from './addresses';

/** The last step of the start: everything is registered, and the project's configuration may arrive. */
export async function setProject({id}: {id: string}): Promise<void> {
  setProjectId(id);
  await loadInititalConfig();
}
