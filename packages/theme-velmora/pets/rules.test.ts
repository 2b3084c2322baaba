/*
 * Pins down the pet rules that need no screen: age, offered birthday parts, completeness, the
 * mapping between form and record, and the welcome sentence. Most cases are tables around one
 * fixed day, either set as the system time or passed in as an argument. The completeness table
 * puts the schema and the form check side by side, so a change to one of them alone fails here.
 */
import {afterEach, expect, test, vi} from 'vitest';
import {welcomeSentence} from './first-run/sentence';
import {birthdayChange, offered} from './form/birthday';
import {toPetForm, toPetProfile} from './record';
import {petInfoSchema} from './schema';
import {calculateAge, isFormComplete} from './shared';

/**
 * Months count from 0 in Date, so 2 is March.
 */
const MARCH_15 = new Date(2025, 2, 15);
/**
 * Year comes first because the later parts depend on it; what is left out stays an empty string,
 * as in an unfilled form.
 */
const born = (petBirthdayYear = '', petBirthdayMonth = '', petBirthdayDate = '') => ({
  petBirthdayYear,
  petBirthdayMonth,
  petBirthdayDate,
});
/**
 * Complete despite the empty breed, which is required for the species Others alone.
 */
const max = {petName: 'Max', petSpecies: 'Dog', petBreed: '', petGender: 'Male', ...born('2021', '3', '5')};

afterEach(() => void vi.useRealTimers());

// The birthday itself already counts: born on 15 March 2022 gives 3, a day later still 2. A date
// in the future gives -1 instead of being raised to 0.
test.each([
  [15, 3, 2022, 3],
  [16, 3, 2022, 2],
  [20, 2, 2022, 3],
  [1, 4, 2025, -1],
])('on 15 March 2025 a pet born on %i/%i/%i is %i', (day, month, year, age) => {
  vi.setSystemTime(MARCH_15);
  expect(calculateAge(day, month, year)).toBe(age);
});

// The current year ends at the current month, and the current month at today. Without a month no
// day is offered.
test.each([
  ['petBirthdayYear', born(), 20, '2006'],
  ['petBirthdayMonth', born('2025'), 3, '3'],
  ['petBirthdayMonth', born('2024'), 12, '12'],
  ['petBirthdayDate', born('2025', '3'), 15, '15'],
  ['petBirthdayDate', born('2024', '2'), 29, '29'],
  ['petBirthdayDate', born('2024'), 0, undefined],
] as const)('%s of %j offers %i', (field, birthday, count, last) => {
  const options = offered(field, birthday, MARCH_15);
  expect([options.length, options.at(-1)]).toEqual([count, last]);
});

// A part that is no longer offered takes the parts after it along: December does not exist yet in
// 2025, so the day 5 goes too.
test.each([
  [born('2024', '1', '31'), 'petBirthdayMonth', '2', born('2024', '2')],
  [born('2024', '2', '29'), 'petBirthdayYear', '2023', born('2023', '2')],
  [born('2024', '12', '5'), 'petBirthdayYear', '2025', born('2025')],
  [born('2024', '3', '16'), 'petBirthdayYear', '2025', born('2025', '3')],
  [born('2024', '3', '15'), 'petBirthdayYear', '2025', born('2025', '3', '15')],
] as const)('%j with %s %s keeps only what is still offered', (before, field, value, after) => {
  expect({...before, ...birthdayChange(before, field, value, MARCH_15)}).toEqual(after);
});

test.each([
  [{}, undefined],
  [{petSpecies: 'Others'}, 'Pet breed is required'],
  [{petSpecies: 'Others', petBreed: 'Fish'}, undefined],
  [{petSpecies: ''}, 'Pet species is required'],
  [{petName: ''}, 'Pet name is required'],
  [{petBirthdayDate: ''}, 'Pet birthday date is required'],
])('the form and "Save" of several pets agree on %j', (change, message) => {
  const formData = {...max, ...change};
  expect(petInfoSchema.safeParse(formData).error?.issues[0]?.message).toBe(message);
  expect(isFormComplete([{id: 1, formData, isVisible: true}])).toBe(!message);
});

test('a record whose species is in lower case fills the form', () => {
  expect(toPetForm({...toPetProfile(max), speciesName: 'dog'})).toEqual(max);
});

// Only the first placeholder is filled, and the verb after it becomes plural, while a pet called
// "is" keeps its name. "$&" must come out literally, although a plain string replacement would
// read it as a pattern.
test.each([
  [['Iris'], undefined, 'Pawsome! Iris is now part of the Velmora fam! ♥\uFE0F'],
  [['Max', 'Bella', 'Coco'], '', 'Pawsome! Max, Bella and Coco are now part of the Velmora fam! ♥\uFE0F'],
  [['is', '$&'], 'This day [] is ours, and is []', 'This day is and $& are ours, and is []'],
])('%j under the title %j', (names, title, sentence) => {
  expect(welcomeSentence(names, title)).toBe(sentence);
});
