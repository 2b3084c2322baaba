/** The rows that sign-in plugins put on the page "LoginOptions". */
import {insertBlock} from '#/corvana-core/pages/edit-blocks';
import type {Action, Block} from '#/corvana-core/types';
import {editPage} from '../edit-page';

/**
 * The look that the sign-in rows share; only title, picture, colour and action differ. `loading`
 * starts as false, and SocialRow overrides it while a sign-in runs.
 */
export const loginRowLook = (title: string, featureImg: string, backgroundColor: string, corvanaAction: Action) => ({
  title,
  featureImg,
  imageResize: 'contain' as const,
  loading: false,
  fontColor: '#ffffff',
  containerStyle: {backgroundColor, marginHorizontal: 12, marginBottom: 6, borderRadius: 0},
  corvanaAction,
});

/**
 * The place counts within the layout's inner blocks, not the page's. A page without 'login-layout'
 * gets no row, and `row` is called anew for each edit.
 */
export function addLoginRow(namespace: string, at: number, row: () => Block): void {
  editPage('LoginOptions', namespace, ({blocks}) => {
    const rows = blocks?.find(({clientId}) => clientId === 'login-layout')?.innerBlocks;
    if (rows) insertBlock(rows, {at}, row());
  });
}
