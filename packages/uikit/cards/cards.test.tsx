/*
 * Draws the kit's two cards and checks what a reader gets: the joined text, the fill of a rating
 * badge, and the parts of a section that stay visible when it is folded, untitled or hidden.
 * Presses go through `tap`, and a spy given as `onAction` records what they send.
 */
import {render, screen} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {tap} from '#/corvana-ui/fields/test-form';
import {Text} from '#/platform/views';
import {BlockCard} from './block-card';
import {Card} from './card';

const corvanaAction = {action: 'GO'};

// The second row carries a message with a status but no title, which must add nothing; the third
// shows the message after the card's own texts.
test.each([
  [{title: 'walks', postBlock: true, titleMeta: 'news'}, 'WNEWSwalks'],
  [{title: 'Bowl', desc: 'Steel', strikeText: '₹90', message: {status: 'danger'}}, 'Bowl'],
  [{excerpt: '<b>Soft</b>', desc: 'Steel', message: {title: 'Late', status: 'danger'}}, 'SoftSteelLate'],
  [{excerpt: '<b>Soft</b>', stripTagsExcerpt: false}, '<b>Soft</b>'],
])('a card of %j reads %s', (attributes, shown) => {
  // The `!` marks the caller's child, so the comparison also proves that children come last.
  const card = (
    <Card attributes={attributes}>
      <Text>!</Text>
    </Card>
  );
  expect(render(card).container.textContent).toBe(`${shown}!`);
});

// Ratings arrive as numbers or as strings, and both have to pick a colour. The fill is read from
// the parent, as the text sits in an element inside the coloured badge.
test.each([
  [4.2, 'rgb(47, 164, 120)'],
  [3, 'rgb(255, 200, 41)'],
  ['10', 'rgb(27, 27, 27)'],
])('a review of %j wears %s and opens', async (excerpt, fill) => {
  const onAction = vi.fn();
  render(<Card attributes={{type: 'review', excerpt, corvanaAction}} onAction={onAction} />);
  expect(getComputedStyle(screen.getByText(String(excerpt)).parentElement!).backgroundColor).toBe(fill);
  await tap(String(excerpt));
  expect(onAction).toHaveBeenCalledExactlyOnceWith(corvanaAction);
});

const body = <Text>Body</Text>;

// `showTitle: false` hides the title only while there is no access button: with More, Toys is
// back.
test.each([
  [{title: 'Toys', showTitle: false}, 'Body'],
  [{title: 'Toys', showTitle: false, accessButton: 'More'}, 'ToysMoreBody'],
  [{title: 'Toys', expanded: false}, 'Toys'],
  [{title: 'Toys', __display: 'false'}, ''],
])('a section with %j reads %j', (attributes, shown) => {
  expect(render(<BlockCard attributes={attributes}>{body}</BlockCard>).container.textContent).toBe(shown);
});

test('the button of an expandable section acts and folds it; its title only folds it', async () => {
  const onAction = vi.fn();
  const attributes = {title: 'Toys', expandable: true, hiddenText: 'Open', expandedText: 'Fold', corvanaAction};
  const {container} = render(<BlockCard {...{attributes, onAction}}>{body}</BlockCard>);
  await tap('Fold');
  expect(container.textContent).toBe('ToysOpen');
  await tap('Toys');
  // The calls are compared after both taps, so a single entry proves that the tap on the title
  // sent nothing.
  expect([container.textContent, onAction.mock.calls]).toEqual(['ToysFoldBody', [[corvanaAction]]]);
});
