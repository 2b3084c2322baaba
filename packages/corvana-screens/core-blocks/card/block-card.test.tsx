/*
 * Checks how a card folds and which of its parts are drawn, with a one-word body standing for its
 * content. A folded card doesn't mount its body, so looking for that word tells whether the card
 * is open.
 */
import {fireEvent, render, screen} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {Text} from '#/platform/views';
import {BlockCard, type CardAttributes} from './block-card';

const draw = (attributes: CardAttributes, onAction = vi.fn(async () => {})) => {
  render(
    <BlockCard attributes={attributes} onAction={onAction}>
      <Text>Body</Text>
    </BlockCard>,
  );
  return onAction;
};
const isOpen = () => Boolean(screen.queryByText('Body'));

test('a folded card opens by a press on it, and by its button, which runs its action too', () => {
  const corvanaAction = {action: 'OPEN_COLLECTION'};
  // Leaving accessButton out matters: an expandable card then draws a button named by hiddenText
  // or expandedText, while an empty text would remove it.
  const attributes = {title: 'Care', expandable: true, expanded: false, hiddenText: 'More', expandedText: 'Less', corvanaAction};
  const onAction = draw(attributes);
  expect(isOpen()).toBe(false);
  fireEvent.click(screen.getByText('Care'));
  expect(isOpen()).toBe(true);
  expect(onAction).not.toHaveBeenCalled();
  fireEvent.click(screen.getByText('Less'));
  expect(isOpen()).toBe(false);
  expect(onAction).toHaveBeenCalledExactlyOnceWith(corvanaAction);
  screen.getByText('More');
});

// The texts of title, button and body run together without spaces. The title that is switched off
// returns beside a button, because the head is drawn whole once either part calls for it.
test.each<[string, CardAttributes, string]>([
  ['title and button', {title: 'Care', accessButton: 'All'}, 'CareAllBody'],
  ['hidden title', {title: 'Care', showTitle: false}, 'Body'],
  ['hidden title beside a button', {title: 'Care', showTitle: false, accessButton: 'All'}, 'CareAllBody'],
  ['neither', {accessButton: ''}, 'Body'],
  ['switched off', {title: 'Care', __display: 'false'}, ''],
])('%s', (_, attributes, shown) => {
  draw(attributes);
  expect(document.body.textContent).toBe(shown);
});
