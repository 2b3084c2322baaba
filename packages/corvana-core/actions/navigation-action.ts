import type {Action, AnyRecord} from '../types';

/** Actions that many places send. The commerce package has builders of its own under the same name. */
export const NavigationAction = {
  openHome: (): Action => ({action: 'GO_TO_HOME'}),
  openWebview: ({url}: {url: string}): Action => ({action: 'OPEN_WEBVIEW', params: {url}}),
  copyToClipboard: ({text}: {text: string}): Action => ({action: 'COPY_TO_CLIPBOARD', params: {text}}),
  openInAppPage: ({pageId, extraData}: {pageId: string; extraData?: AnyRecord}): Action => ({
    action: 'OPEN_INAPP_PAGE',
    params: {pageId, ...extraData},
  }),
  openCorvanaDeveloperPage: (): Action => ({action: 'OPEN_CORVANA_DEVELOPER_PAGE'}),
  openCorvanaDeeplinkTestPage: ({rawUrl}: {rawUrl: string}): Action => ({
    action: 'OPEN_CORVANA_DEEPLINK_TEST_PAGE',
    params: {rawUrl},
  }),
};
