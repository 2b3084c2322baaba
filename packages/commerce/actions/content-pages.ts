/** The ways to the shop's own texts: its pages and its blogs. */
import type {Action, ActionHandler, AnyRecord} from '#/corvana-core/types';
import {opening, ownParams} from './open-page';

/** Menus of several ages name the id and the title each in its own place; the oldest in `member` of the action. */
const idAndTitle =
  (member: string) =>
  (action: Action): AnyRecord => {
    const {value, id, label, title} = action.params ?? {};
    return {id: value || id || action[member], title: label || title || action.title};
  };

export const contentPageActions: Record<string, ActionHandler> = {
  OPEN_PAGE: opening('pageDetail', idAndTitle('pageId')),
  OPEN_BLOG_CATEGORY_LIST: opening('postTitleList', ownParams),
  OPEN_BLOG_LIST: opening('postList', idAndTitle('blogId')),
  OPEN_POST_DETAIL_PAGE: opening('postDetail', ownParams),
};
