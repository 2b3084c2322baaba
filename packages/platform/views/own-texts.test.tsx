/*
 * Each test renders a Text, changes the DOM behind React's back as a translating browser would,
 * renders again and compares the textContent with what the new children say. What counts is that
 * the new words are complete and none of the old ones are left.
 */
import {render} from '@testing-library/react';
import type {ReactNode} from 'react';
import {expect, test} from 'vitest';
import {Text} from '.';
import {translatePage} from './testing';

const city = <Text key="city">Pune</Text>;

test.each<[string, ReactNode, ReactNode]>([
  ['Bowl', 'Bed', 'Bowl'],
  ['Save ₹611', ['Save ₹', 250], ['Save ₹', 611]],
  ['0', ['Save ₹', 250, '\n', false], ['', null, undefined, 0, true]],
  ['', ['Save'], [null]],
  ['Bed\nBowl!', [['Bed'], ['Bowl']], [['Bed\n', 'Bowl'], '!']],
  ['To Pune', ['No place', false], ['To ', city]],
  ['No place', ['To ', city], ['No place', null]],
  ['To Pune1 h', ['By ', 'noon to ', city, ' in ', 2, ' h'], [null, 'To ', city, null, 1, ' h']],
  ['For Pune town', ['To ', [city, ' city']], ['For ', [city, ' town']]],
  ['No place', city, 'No place'],
])('a translated page goes on to "%s"', (shown, before, after) => {
  const {container, rerender} = render(<Text>{before}</Text>);
  // The second turn starts from a page that has itself been drawn over a translated one, so the
  // way back to the first words is tried too.
  for (let turn = 0; turn < 2; turn++) {
    translatePage(container);
    rerender(<Text>{after}</Text>);
    expect(container.textContent).toBe(shown);
    translatePage(container);
    rerender(<Text>{before}</Text>);
  }
});

test('where one part of a translated sentence changes, no old words stay behind in the others', () => {
  const saved = (amount: number) => (
    <Text>
      You save <Text>₹{amount}</Text> today
    </Text>
  );
  const {container, rerender} = render(saved(100));
  // Another language has another order: here all words have come into the first element.
  const [first, ...others] = container.querySelectorAll('span');
  // The list of spans is fixed once it is taken, so the others can be emptied after this. If only
  // the amount were then written anew, the first span would go on saying ₹100 beside the ₹250.
  first!.textContent = container.textContent;
  for (const other of others) other.textContent = '';
  rerender(saved(250));
  expect(container.textContent).toBe('You save ₹250 today');
});
