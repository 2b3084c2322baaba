/*
 * Takes `shareText` of the browser through a closed share sheet and through a browser that has
 * none.
 */
import {render, screen} from '@testing-library/react';
import {afterEach, expect, test, vi} from 'vitest';
import {OverlayRoot} from '#/platform/overlays';
import {shareText} from './index';

const content = {message: 'Look', url: 'https://shop.example/products/leash'};

afterEach(() => vi.unstubAllGlobals());

test('a closed share sheet is no failure; without one the address is copied, and the shopper is told', async () => {
  const copied = vi.fn();
  // Only this name counts as closed by the shopper; after any other error the address would be
  // copied.
  const refused = Object.assign(new Error('closed'), {name: 'AbortError'});
  vi.stubGlobal('navigator', {share: () => Promise.reject(refused), clipboard: {writeText: copied}});
  expect(await shareText(content)).toBe(false);
  expect(copied).not.toHaveBeenCalled();

  vi.stubGlobal('navigator', {clipboard: {writeText: copied}});
  // The notice is looked up in the page, so the root that shows overlays has to be drawn.
  render(<OverlayRoot>{null}</OverlayRoot>);
  expect(await shareText(content)).toBe(true);
  expect(copied).toHaveBeenCalledWith(content.url);
  await screen.findByText('Link copied');
});
