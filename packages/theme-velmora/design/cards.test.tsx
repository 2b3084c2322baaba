/*
 * Checks which clicks on the bars and the card reach a handler, and which one.
 */
import {fireEvent, render, screen} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {ActionBar, Badge, BlockCard} from './cards';

test("a row runs its block's action, else its own handler; a card is no button", () => {
  const [onAction, onPress] = [vi.fn(), vi.fn()];
  const label = 'New';
  render(
    <>
      <ActionBar attributes={{title: 'Orders', corvanaAction: {action: 'LIST_ORDER'}}} onAction={onAction} onPress={onPress} />
      <ActionBar attributes={{title: 'Help'}} onAction={onAction} onPress={onPress} />
      <BlockCard attributes={{title: 'Offers'}}>
        <Badge>{label}</Badge>
      </BlockCard>
    </>,
  );
  for (const words of ['Orders', 'Help', 'Offers', label]) fireEvent.click(screen.getByText(words));
  // "Orders" reaches `onAction` with the action as its sole argument, and "Help" accounts for the
  // one `onPress`. The clicks on "Offers" and the badge add nothing to either.
  expect([onAction.mock.calls, onPress.mock.calls.length]).toEqual([[[{action: 'LIST_ORDER'}]], 1]);
});
