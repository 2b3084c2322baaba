/*
 * Tries the form, button and menu samples in light, dark and Arabic. Steps that fill the fields
 * are kept apart from the stops, so that each variant runs the same input and differs only in its
 * look or in one last tap.
 */
import {inDefaultTheme, page, type Step, type Stop} from '../stop';

/**
 * Fields are addressed by numbered ids. Numbers 2 and 6 are left untouched, so the form has to
 * show its expected texts without them.
 */
const address: Step[] = [
  {type: 'asha@velmora.example', into: 'sample-form-1'},
  {type: 'Rao', into: 'sample-form-3'},
  {type: '4 Lake Road', into: 'sample-form-4'},
  {type: '560001', into: 'sample-form-5'},
  {type: 'New Town', into: 'sample-form-7'},
];

const fields: Step[] = [
  {type: 'asha@velmora.example', into: 'sample-buttons-1'},
  {type: 'woof-woof', into: 'sample-buttons-2'},
  {type: '9876543210', into: 'sample-buttons-4'},
];

const form = {open: page('sample-form'), steps: address};
/**
 * Carries its own steps, and a stop that sets steps after the spread replaces them. Such stops
 * repeat ...fields before their extra tap; without it the fields would stay empty.
 */
const buttons = {open: page('sample-buttons'), steps: fields};
const menu = {open: page('sample-menu')};

/**
 * The phone number is typed as 9876543210 and expected as +919876543210, so the country code in
 * front comes from the field. In the Arabic stop, tapping that +91 leads to the list of countries,
 * where Albania is looked for.
 */
export const kitStops: Stop[] = inDefaultTheme([
  {name: 'kit form dark', ...form, dark: true, shows: ['Save Address']},
  {name: 'kit form arabic', ...form, arabic: true, shows: ['We deliver all over Karnataka']},
  {name: 'kit form', ...form, shows: ['Save Address']},
  {name: 'kit buttons', ...buttons, steps: [...fields, {tap: /Add three kennels/}], shows: ['+919876543210', /limit|only/i]},
  {name: 'kit buttons dark', ...buttons, dark: true, shows: ['+919876543210']},
  {name: 'kit buttons arabic', ...buttons, arabic: true, steps: [...fields, {tap: '+91'}], shows: [/Albania/]},
  {name: 'kit buttons open a page', open: page('sample-buttons'), steps: [{tap: /Our services/}], shows: ['Easy returns']},
  {name: 'kit menu', ...menu, steps: [{tap: 'Dogs'}, {tap: 'Food'}], shows: ['Main menu', 'Dog food']},
  {name: 'kit menu dark', ...menu, dark: true, shows: ['Pharmacy']},
  {name: 'kit menu arabic', ...menu, arabic: true, shows: ['For all pets']},
  {
    name: 'kit menu opens a collection',
    ...menu,
    steps: [{tap: 'Dogs'}, {tap: 'Food'}, {tap: 'Dog food'}],
    shows: ['Brisko Chicken Kibble'],
  },
]);
