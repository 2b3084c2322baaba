/*
 * Checks when a block's video plays, and what a press on a video or a trending slide reports and
 * opens. The home shop is opened once before the tests, and the browser's play and pause are
 * replaced by spies whose calls the first test counts. The other two draw a whole block by its
 * name and compare the tracked event and the opened actions with what the block was given.
 */
import {fireEvent, render, screen} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {heard} from '#/commerce/cart-changes/testing';
import {FlatListContext} from '#/corvana-screens/blocks/viewable-blocks';
import {draw, labelled, openHomeShop, tracked} from '../testing';
import {SeenVideo} from './seen-video';

await openHomeShop();
const play = vi.spyOn(HTMLMediaElement.prototype, 'play').mockResolvedValue();
const pause = vi.spyOn(HTMLMediaElement.prototype, 'pause').mockReturnValue();

const corvanaAction = {action: 'OPEN_INAPP_PAGE', title: 'Toys'};

test('a video plays only while the section that holds it is in sight', () => {
  const section = {name: 'section', innerBlocks: [{name: 'video', clientId: 'clip'}]};
  // The list knows only the section, so the clip has to be found through its innerBlocks. With no
  // viewable items the section counts as scrolled away.
  const inList = (isSeen: boolean) => (
    <FlatListContext value={{blocks: [section], viewableItems: isSeen ? [{item: section, index: 0}] : []}}>
      <SeenVideo clientId="clip" source="clip.mp4" />
    </FlatListContext>
  );
  const {rerender} = render(inList(false));
  expect(play).not.toHaveBeenCalled();
  rerender(inList(true));
  // Forgets the pauses made so far, so that the one counted below can only come from scrolling
  // away. The plays are not cleared: one is expected in the whole test.
  pause.mockClear();
  rerender(inList(false));
  expect([play.mock.calls.length, pause.mock.calls.length]).toEqual([1, 1]);
});

test('a video starts muted; its sound button does not run its action', async () => {
  await draw('theme-velmora/cust-video', labelled('Clip', {videoUrl: 'clip.mp4', corvanaAction}));
  const video = document.querySelector('video')!;
  expect(video.muted).toBe(true);
  fireEvent.click(screen.getByLabelText('Sound on'));
  // The empty list shows that the press stayed with the sound button and did not reach the layer
  // under it.
  expect([video.muted, heard.opened]).toEqual([false, []]);
  fireEvent.click(screen.getByLabelText('Block'));
  expect(await tracked('select_promotion')).toMatchObject([
    {creative_name: 'Block', promotion_id: 'Clip', collection_name: 'Toys'},
  ]);
  expect(heard.opened).toEqual([corvanaAction]);
});

test('a trending slide reports its labels the other way round', async () => {
  await draw('theme-velmora/trending-banner', {}, [{attributes: labelled('Slide', {corvanaAction})}]);
  fireEvent.click(screen.getByLabelText('Block'));
  expect(await tracked('select_promotion')).toMatchObject([{creative_name: 'Slide', promotion_id: 'Block'}]);
  expect(heard.opened).toEqual([corvanaAction]);
});
