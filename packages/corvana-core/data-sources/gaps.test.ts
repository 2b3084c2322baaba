/*
 * Checks which entries `dropGaps` takes out: nulls and edges with a null node in lists of records,
 * while nulls beside texts and numbers stay.
 */
import {expect, test} from 'vitest';
import {dropGaps} from './gaps';

test.each([
  [{Pets: [null, {name: 'Max', tags: [null, 'calm']}]}, {Pets: [{name: 'Max', tags: [null, 'calm']}]}],
  [[{edges: [{node: null}, null, {node: {id: 1}}, {cursor: 'c'}]}], [{edges: [{node: {id: 1}}, {cursor: 'c'}]}]],
  [{values: ['Brisko', null, 'Miolo', 3]}, {values: ['Brisko', null, 'Miolo', 3]}],
  [null, null],
])('of %j remains %j', (answer, rest) => expect(dropGaps(answer)).toEqual(rest));
