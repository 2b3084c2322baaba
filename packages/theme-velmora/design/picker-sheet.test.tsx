/*
 * Opens the sheet from a page inside a navigator while its root stands outside, then takes the
 * asker away in two ways: by covering its page and by removing only the part that asks. Each time
 * the sheet must go, and must stay away once the asker is back.
 */
import {act, render, screen, waitFor} from '@testing-library/react';
import {useState} from 'react';
import {expect, test} from 'vitest';
import {createStackNavigator, NavigationContainer, navigationRef, push} from '#/platform/navigation';
import {OverlayRoot} from '#/platform/overlays';
import {createStore} from '#/platform/state';
import {pause} from '#/platform/time';
import {Text} from '#/platform/views';
import {PickerSheet, PickerSheetRoot} from './picker-sheet';

const useCart = createStore({hasDiet: true});

/**
 * The open state lives here, above the condition, so it survives when the sheet's element goes.
 * Only a call of `onClose` can keep the sheet from coming back with it.
 */
function Cart() {
  const [isOpen, setOpen] = useState(true);
  const close = () => setOpen(false);
  return useCart(({hasDiet}) => hasDiet) && <PickerSheet title="Your scan" visible={isOpen} onClose={close} onPick={close} />;
}

const Offer = () => <Text>Offer</Text>;

const Stack = createStackNavigator();

test.each([
  ['another page', () => push('Offer'), () => navigationRef.goBack()],
  ['a change of the cart', () => useCart.setState({hasDiet: false}), () => useCart.setState({hasDiet: true})],
])('%s closes the sheet for good', async (_name, leave, comeBack) => {
  render(
    <OverlayRoot>
      <PickerSheetRoot />
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen name="Cart" component={Cart} />
          <Stack.Screen name="Offer" component={Offer} />
        </Stack.Navigator>
      </NavigationContainer>
    </OverlayRoot>,
  );
  // Seen first, or its absence later would prove nothing.
  await screen.findByText('Your scan');
  act(leave);
  await waitFor(() => expect(screen.queryByText('Your scan')).toBeNull());
  act(comeBack);
  // A sheet that wrongly reopened would need a moment to appear, so the check waits before it
  // looks.
  await act(() => pause(100));
  expect(screen.queryByText('Your scan')).toBeNull();
});
