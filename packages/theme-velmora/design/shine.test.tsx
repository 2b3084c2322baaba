/*
 * Runs the real stripe on a page of a navigator, covers that page and uncovers it again. Whether
 * it moves is read from its inline transform: -10, the default start, while it sweeps and 120, the
 * default end, while it rests.
 */
import {act, render, waitFor} from '@testing-library/react';
import {expect, test} from 'vitest';
import {createStackNavigator, NavigationContainer, pop, push} from '#/platform/navigation';
import {View} from '#/platform/views';
import Shine from './shine.later';

const Stack = createStackNavigator();

test('the light sweeps on the page in front alone: phones work for each frame, seen or not', async () => {
  render(
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen name="Deal" component={Shine} />
        <Stack.Screen name="Cart" component={View} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  // The test window knows no keyframes, but where the stripe stands: at rest it has left its parent.
  const place = () => Number(document.body.innerHTML.match(/translateX\((-?\d+)px\) rotate/)?.[1]);
  // Before the stripe is drawn the pattern finds nothing and the place is NaN, so the wait goes
  // on.
  await waitFor(() => expect(place()).toBe(-10));
  act(() => push('Cart'));
  // The covered page is still mounted, or there would be no stripe to find at 120.
  await waitFor(() => expect(place()).toBe(120));
  act(() => pop());
  await waitFor(() => expect(place()).toBe(-10));
});
