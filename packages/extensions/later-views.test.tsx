/*
 * Checks that two pop-up blocks leave their page empty while the script with their views has not
 * arrived. Both imports are replaced by promises that never settle, the block types are
 * registered, and each block is then drawn under fake timers.
 */
import {act} from '@testing-library/react';
import {expect, onTestFinished, test, vi} from 'vitest';
import {registerCouponBlocks} from '#/commerce/coupons/register';
import {drawBlocks} from '#/commerce/product-lists/testing';
import {registerBlockTypes, syncBlockStore} from '#/corvana-core/plugins/blocks';
import {notificationModalPlugin} from './in-app-notification-modal/plugin';

// On a slow line the browser's later script is long in coming.
vi.mock('./views.later', () => new Promise(() => {}));
vi.mock('#/commerce/views.later', () => new Promise(() => {}));

registerCouponBlocks();
registerBlockTypes(notificationModalPlugin.blocks!);
syncBlockStore();

test.each(['corvana/in-app-notification-modal', 'shopify/apply-coupon-modal'])(
  '%s opens over its page, which shows nothing of it while it is on its way or missing',
  async (name) => {
    vi.useFakeTimers();
    // Registered before anything can fail, so the next case gets real timers back in any event.
    onTestFinished(() => void vi.useRealTimers());
    drawBlocks([{name}]);
    // A loading sign may have no text at all, so drawings are looked for as well.
    const isEmpty = () => !document.body.textContent && !document.querySelector('svg');
    const before = isEmpty();
    await act(() => vi.advanceTimersByTimeAsync(20_000));
    expect([before, isEmpty()]).toEqual([true, true]);
  },
);
