import {awaitScripts, screenToOpen, takeNewVersion} from '#/platform/later/new-version';
import {handleAction} from '../actions/handle-action';
import {haveLaterViews} from '../blocks/later-views';

/** The shop's configuration and the picture of the splash page have the line to themselves at first. */
const HEAD_START = 300;

/** Uses the time of the splash page, so that the views that come later are mostly there when the first one is drawn. */
export function fetchLaterFiles(): void {
  awaitScripts('start');
  const tell = (error: unknown) => {
    console.warn('Some views will be fetched when they are needed', error);
    void takeNewVersion();
  };
  setTimeout(() => import('./all-later-files').then(haveLaterViews).catch(tell), HEAD_START);

  const params = screenToOpen();
  if (params) void handleAction({action: 'NAVIGATE_SCREEN_V2', retry: true, params});
}
