/*
 * Checks which address the order keeps when saves, taps and readings of one or more addresses end
 * in a different order than they began. The cases act through the functions of `chosen.ts` and
 * then read the area of the address left in the shared store. The step counter there is never set
 * back, so it runs on from case to case, and only the order of the steps matters.
 */
import {beforeEach, expect, test} from 'vitest';
import {forgetCustomer} from '../../stores/stores';
import {chooseAddress, chooseSaved, chosenAddress, chosenOrDefault, setOrderAddress, takeStep, wishToSave} from './chosen';

// The order's address lives in a shared store, so without this a case would start with the address
// that the one before it left.
beforeEach(forgetCustomer);

const home = {shopify_address_id: 1, area: 'Home', createdAt: '2025-01-01T00:00:00Z'};
const office = {...home, shopify_address_id: 2, area: 'Office'};
/**
 * The id is a text here and a number in `home`. Ids are compared as numbers, so both are address
 * 1.
 */
const corrected = {shopify_address_id: '1', area: 'Home, corrected'};

test.each<[what: string, happens: () => void, area: string]>([
  [
    'a choice after the press',
    () => {
      const save = wishToSave();
      // A tap takes a later step than the save, so the save may no longer redirect the order.
      // Being for address 1 while the order goes to 2, it is dropped.
      chooseAddress(office);
      chooseSaved(corrected, save);
    },
    'Office',
  ],
  [
    'what the app chooses after the press',
    () => {
      const save = wishToSave();
      // `setOrderAddress` takes no step for the shopper, so the earlier press still wins.
      setOrderAddress(office);
      chooseSaved(corrected, save);
    },
    'Home, corrected',
  ],
  [
    'a later save that ends first',
    () => {
      const [first, second] = [wishToSave(), wishToSave()];
      chooseSaved(office, second);
      chooseSaved(corrected, first);
    },
    'Office',
  ],
  [
    'a later save that fails',
    () => {
      const first = wishToSave();
      // A wish alone only takes a step. Without `chooseSaved` it settles nothing, so the first
      // save still counts.
      wishToSave();
      chooseSaved(corrected, first);
    },
    'Home, corrected',
  ],
  [
    'the old text of the address that is being corrected',
    () => {
      const save = wishToSave();
      chooseAddress(office);
      // The order is back at address 1, so the late save no longer decides where it goes but still
      // replaces the text.
      chooseAddress(home);
      chooseSaved(corrected, save);
    },
    'Home, corrected',
  ],
  [
    'a later correction that ends first, and is read',
    () => {
      const [first, second] = [wishToSave(), wishToSave()];
      chooseSaved({...home, area: 'Home, as it should be'}, second);
      // The record read here has no `asOf`, which counts as 0, so the saved one stays. The first
      // save is then older than the one that settled address 1, and is dropped.
      setOrderAddress(chosenOrDefault([{...home, area: 'Home, as it should be'}], 1)!);
      chooseSaved(corrected, first);
    },
    'Home, as it should be',
  ],
  [
    'the address itself, which was corrected for no order',
    () => {
      const save = wishToSave(false);
      chooseAddress(home);
      chooseSaved(corrected, save);
    },
    'Home, corrected',
  ],
])('an address is being saved; the order goes where the last word says: %s', (_, happens, area) => {
  happens();
  expect(chosenAddress().area).toBe(area);
});

test('a correction stands against what was read before it, and against the account, which lacks its place on the map', () => {
  // Counting from here, the reading is step 1, the tap 2, the wish 3 and the save 4. The account's
  // record gets 5, but its empty `createdAt` lets the correction stand.
  const read = {...home, asOf: takeStep()};
  chooseAddress(read);
  chooseSaved(corrected);
  const fromAccount = {...home, createdAt: ''};
  for (const records of [[read], [{...fromAccount, asOf: takeStep()}]]) setOrderAddress(chosenOrDefault(records, 1)!);
  chooseAddress(read);
  expect(chosenAddress().area).toBe('Home, corrected');
  // This reading is later than the save and has a `createdAt`, so its text replaces the
  // correction.
  setOrderAddress(chosenOrDefault([{...home, area: 'Home, read later', asOf: takeStep()}], 1)!);
  expect(chosenAddress().area).toBe('Home, read later');
});

test('what was saved before a sign-out keeps no correction from a later order', () => {
  chooseSaved(corrected);
  forgetCustomer();
  // Neither this record nor the next has an `asOf`. A correction left in the store would count as
  // newer than both.
  chooseAddress({...home, createdAt: ''});
  const elsewhere = {...home, createdAt: '', area: 'Home, corrected elsewhere'};
  setOrderAddress(chosenOrDefault([elsewhere], 1)!);
  expect(chosenAddress().area).toBe('Home, corrected elsewhere');
});
