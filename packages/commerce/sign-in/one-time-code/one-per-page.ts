import type {ActionHandler} from '#/corvana-core/types';

const busyPages = new Set<string | undefined>();

/** Dropped while another such action of the same page runs: a second code voids the first, a second check spends an attempt. */
export const onePerPage =
  (handler: ActionHandler): ActionHandler =>
  async (action, context) => {
    const page = context.navigationRoute?.key;
    if (busyPages.has(page)) return undefined;
    busyPages.add(page);
    try {
      return await handler(action, context);
    } finally {
      busyPages.delete(page);
    }
  };
