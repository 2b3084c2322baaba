import type {Action, ActionContext, ActionHandler, AnyRecord} from '#/corvana-core/types';

/** The handler of an action that only opens a page; `paramsOf` tells what the page learns of the action. */
export const opening =
  (pageId: string, paramsOf?: (action: Action) => AnyRecord | undefined): ActionHandler =>
  async (action: Action, {handleAction}: ActionContext) => {
    const params = paramsOf?.(action);
    await handleAction({action: 'OPEN_INAPP_PAGE', pageId, ...(params && {params})});
  };

export const ownParams = ({params}: Action): AnyRecord | undefined => params;
