/*
 * Drives the onboarding blocks as a shopper would, against a simulated shop: it draws a block by
 * name, taps and types, then checks the words on screen, the actions opened and the events
 * tracked. One shop serves all the tests, while settings and page texts are set again before each.
 * Most waits are generous, because several screens load their code on demand.
 */
import {fireEvent, screen, waitFor} from '@testing-library/react';
import {beforeEach, expect, test, vi} from 'vitest';
import {heard} from '#/commerce/cart-changes/testing';
import {signInAs} from '#/commerce/customer/test-account';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {registerBlockTypes} from '#/corvana-core/plugins/blocks';
import type {AnyRecord} from '#/corvana-core/types';
import {push} from '#/platform/push';
import {pause} from '#/platform/time';
import {drawWithActions, openSignInShop, tapTwice} from '#/plugins/sign-in-rules/testing';
import {tracked} from '../home/testing';
import {setSettings} from '../settings/settings';
import {onboardingBlocks} from './blocks';
import {usePageTextStore} from './page-texts';

/**
 * Awaited at the top level, so the shop stands before any test is run.
 */
const shop = await openSignInShop();
registerBlockTypes(onboardingBlocks);
beforeEach(() => {
  setSettings({showNewOnboardingFlow: '1', showOnboardingAddPetScreen: '1'});
  // Called without texts, this empties the store, and the screens show their built-in wording.
  usePageTextStore.getState().setPageTexts();
});

const patient = {timeout: 30_000};
const see = (words: string | RegExp) => screen.findByText(words, undefined, {timeout: 10_000});
/**
 * The block's name also serves as its client id, which is enough as a test draws one block.
 */
const draw = (name: string, blockData?: AnyRecord) =>
  drawWithActions([{name: `theme-velmora/${name}`, clientId: name, attributes: {}}], blockData);
const field = (label: string) => screen.getByLabelText<HTMLInputElement>(label);

test('the words of a welcome picture are read out', patient, async () => {
  setSettings({onBoardingPageData: '{"images": ["https://shop.example/vet.svg"], "imageTexts": ["A vet, one tap away"]}'});
  draw('onboarding-screen');
  await screen.findAllByAltText('A vet, one tap away');
});

// In the first row the broken JSON leaves the built-in button, and the new flow nests the welcome
// page in the login. In the second the old flow follows the page's own action; its label is
// spelled out because a `finalbutton` in the setting replaces the whole built-in one.
test.each([
  ['1', '{broken', {params: {redirectAction: {pageId: 'AuthInfoSubmittedScreen'}}}],
  [
    '0',
    '{"finalbutton": {"btnTxt": "Login to continue", "onClick": {"action": "OPEN_INAPP_PAGE", "pageId": "Own"}}}',
    {pageId: 'Own'},
  ],
])(
  'with the new flow "%s" and the page data %s, the main button leads on once',
  async (showNewOnboardingFlow, onBoardingPageData, way) => {
    setSettings({showNewOnboardingFlow, onBoardingPageData});
    draw('onboarding-screen');
    tapTwice('Login to continue');
    expect(await tracked('login_button_click')).toEqual([{source: 'Onboarding'}]);
    // The list has one entry, so a second opening from the double tap would fail here.
    expect(heard.opened).toMatchObject([way]);
  },
);

test(
  'the form waits for the terms, filters what is typed, submits once, and keeps its values after a refusal',
  patient,
  async () => {
    const submitted: AnyRecord[] = [];
    // `push` returns the new length, which is at least 1, so the filter goes on to answer with the
    // error.
    addFilter('corvana-submit-account-details', 'test', async (values: AnyRecord) => submitted.push(values) && {error: 'Taken'});
    draw('onboarding-signup-screen', {phone: '+919811111111'});
    await see('First name*');
    // The names lose space, apostrophe and hyphen on the way in; the e-mail address keeps its
    // signs.
    const typed = {'First name*': 'Mary Ann', 'Last name*': "O'Neil-Smith", 'Email ID*': 'm+a_b@x.in'};
    for (const [label, value] of Object.entries(typed)) fireEvent.change(field(label), {target: {value}});
    // The terms aren't accepted yet, so this double tap must submit nothing. The next one must
    // submit once.
    tapTwice('Submit');
    fireEvent.click(screen.getByText(/I agree to Velmora/));
    tapTwice('Submit');
    await waitFor(() => expect(heard.messages).toEqual(['Taken']));
    expect(submitted).toMatchObject([
      {first_name: 'MaryAnn', last_name: 'ONeilSmith', email: 'm+a_b@x.in', phone: '+919811111111'},
    ]);
    expect(field('First name*').value).toBe('MaryAnn');
  },
);

test(
  'a customer whose pets are not told is greeted after a few seconds, and a late answer changes nothing',
  patient,
  async () => {
    // The answer about the pets is held back until `release`, so the screen has to move on without
    // it.
    const release = shop.hold('GET /svc/backend/customer/pet-details/:customer');
    await signInAs('asha');
    draw('auth-info-submitted-screen');
    expect(screen.getByRole('progressbar')).toBeTruthy();
    await see(/Welcome to the fam/);
    await waitFor(() => expect(screen.queryByRole('progressbar')).toBeNull(), {timeout: 6000});
    // Now the late answer arrives, after the greeting has been chosen. It must not turn into
    // "Welcome back".
    release();
    await tracked('sign_up');
    expect(screen.queryByText(/Welcome back,/)).toBeNull();
  },
);

// The last row has a name with markup and with `$&`, which a plain text replacement would expand
// to the matched part. Both must appear as typed.
test.each([
  ['asha', {}, /Welcome back,/, 0],
  ['asha', {createdAt: new Date()}, /Welcome to the fam,$/, 0],
  ['new', {createdAt: new Date(), firstName: '<a href=x>$&'}, /<a href=x>\$&!/, 1],
])('%s with %j is greeted with %s, and counts %i sign-ups', patient, async (name, changes, greeting, signUps) => {
  // Changed before the sign-in, so that the session starts with these values.
  Object.assign(shop.context().world.customers.find(({email}) => email.startsWith(name))!, changes);
  await signInAs(name);
  draw('auth-info-submitted-screen');
  await see(greeting);
  expect(await tracked('sign_up')).toHaveLength(signUps);
});

test('a refusal of messages is no reason to ask at once again, though the question covers the app; a way back to it is', async () => {
  // Imitates leaving and returning: the page's visibility is faked, then announced by its event.
  function show(isInFront: boolean) {
    vi.spyOn(document, 'visibilityState', 'get').mockReturnValue(isInFront ? 'visible' : 'hidden');
    document.dispatchEvent(new Event('visibilitychange'));
  }
  // Like a system question that covers the app: it hides the page, shows it again and only then
  // answers with a refusal.
  const ask = vi.spyOn(push, 'requestPermission').mockImplementation(async () => {
    // Ends a runaway loop at the tenth call, so that the count below fails instead of the test
    // hanging.
    if (ask.mock.calls.length > 9) return 'authorized';
    show(false);
    await pause(0);
    show(true);
    return 'denied';
  });
  draw('notification-screen');
  fireEvent.click(await see('Allow notifications'));
  await pause(100);
  // The return during the question was no reason to ask again.
  expect(ask).toHaveBeenCalledTimes(1);
  show(false);
  show(true);
  // Time for an unwanted further question to show up before the count.
  await pause(100);
  expect(ask).toHaveBeenCalledTimes(2);
  vi.restoreAllMocks();
});
