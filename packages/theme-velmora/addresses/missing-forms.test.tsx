/*
 * Checks that three address views offer a retry when the module behind them fails to load. Mocks
 * that throw replace the modules, and each view must then show RETRY and log a warning.
 */
import {render, screen} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import type {BlockViewProps} from '#/corvana-core/types';
import {ShopifyAddAddressWrapper} from './form-flow/address-form';
import {ScreenAddAddress} from './manual/add-address';
import {AddressPage} from './map-page/address-page';

/**
 * Hoisted because vi.mock runs before the imports and ordinary constants, and needs this factory
 * by then.
 */
const gone = vi.hoisted(() => () => {
  throw new Error('The script is gone');
});
vi.mock('./form-flow/address-form.later', gone);
vi.mock('./manual/add-address.later', gone);
vi.mock('./map-page/address-page.later', gone);

test.each([
  ['the form', ShopifyAddAddressWrapper],
  ['the page beside the search', ScreenAddAddress],
  ['the map', AddressPage],
])('whoever adds an address can ask again for %s where it cannot be fetched', async (_, Page) => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  render(<Page {...({} as BlockViewProps)} />);
  await screen.findByText('RETRY');
  expect(warn).toHaveBeenCalledWith('A view could not be fetched', expect.anything());
});
