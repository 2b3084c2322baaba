/*
 * Draws two added root components, of which the first throws while rendering, and expects the
 * second on the screen all the same.
 */
import {render, screen} from '@testing-library/react';
import type {ComponentType} from 'react';
import {expect, test, vi} from 'vitest';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {Text} from '#/platform/views';
import {CustomRoots} from './custom-roots';

const Order = () => <Text>On its way</Text>;
/**
 * The log takes the name from the function itself, so renaming it changes the text expected below.
 */
function Pets(): never {
  throw new TypeError('null has no name');
}

test('a root component that fails is named in the log and takes nothing else down', () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  addFilter('app-custom-root-components', 'test', (roots: ComponentType[]) => [...roots, Pets, Order]);
  render(<CustomRoots />);
  screen.getByText('On its way');
  expect(log).toHaveBeenCalledWith('The root component "Pets" could not be drawn:', expect.any(TypeError));
});
