/*
 * Empty colour strings must fall back to the defaults as absent ones do, in the text, the body and
 * both halves of the notched end.
 */
import {render, screen} from '@testing-library/react';
import {expect, test} from 'vitest';
import {OfferBadge} from './offer-badge';

test('a badge whose colours were emptied in the editor is white on black, and so is its notched end', () => {
  render(<OfferBadge attributes={{content: '15% off', color: '', textColor: ''}} />);
  const text = screen.getByText('15% off');
  // The text's grandparent is the row: its first child is the body, and the other two are the
  // points of the tail.
  const [body, ...tail] = [...text.parentElement!.parentElement!.children].map((part) => getComputedStyle(part));
  expect([getComputedStyle(text).color, body!.backgroundColor]).toEqual(['rgb(255, 255, 255)', 'rgb(0, 0, 0)']);
  expect(tail.map(({borderLeftColor}) => borderLeftColor)).toEqual(['rgb(0, 0, 0)', 'rgb(0, 0, 0)']);
});
