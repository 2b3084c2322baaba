/*
 * Drives the pet screens and the welcome reward through taps and typing against a shared test
 * backend. Cases prepare answers, failures or held requests on that backend, draw a screen, and
 * then compare what is visible with the requests sent, the stored state, the pages opened and the
 * events tracked. The flag is_onboarding_completed links the two halves: saving the first pets
 * sets it, and closing the reward takes it back. Each case starts signed in as the same customer,
 * with the flag and the chosen tab cleared.
 */
import {act, cleanup, screen} from '@testing-library/react';
import {beforeEach, describe, expect, test, vi} from 'vitest';
import {heard} from '#/commerce/cart-changes/testing';
import {signInAs, waysTaken} from '#/commerce/customer/test-account';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {createStackNavigator, NavigationContainer, navigationRef, push} from '#/platform/navigation';
import {sdkCalls} from '#/platform/sdk';
import {deviceStore} from '#/platform/storage';
import {drawBlock, field, openAddressShop, openedPages, see, stored, tap, told, type, until} from '../addresses/testing';
import {settle, tracked} from '../home/testing';
import {setSettings} from '../settings/settings';
import {PetDetailsRootComponent} from '../shell/pet-details-root';
import {userPetProfileStore} from '../stores/stores';
import PetInfoScreen from './first-run/first-pet.later';
import {AddAnotherPetScreen} from './first-run/more-pets';
import './form/pet-info-form.later';
import {MyPetsScreen} from './my-pets/list';
import {AddMyPetsScreen} from './my-pets/profile';
import {RewardModal} from './reward/reward-modal';
import './reward/reward-sheet.later';

const shop = await openAddressShop();
const ADD = 'POST /svc/backend/customer/add-multiple-pet-details';
const NAME = "Type your pet's name here...";
/**
 * Hands out the backend's own array for a known customer, so changing it changes what the backend
 * will answer.
 */
const petsOf = (id: number) => shop.context().world.customers.find((customer) => customer.id === id)?.pets ?? [];
/**
 * A button that is not there throws, so it cannot pass for one that is switched off.
 */
const isOff = (name: string) => screen.getByRole('button', {name}).getAttribute('aria-disabled') === 'true';

async function describePet(name: string, species: string) {
  await type(NAME, name);
  // Year, month and day are chosen in this order because each list depends on the part before it.
  for (const words of [species, 'Good Girl', 'Year', '2021', 'Month', 'March', 'Day', '5']) await tap(words);
}

/** A failure is told a moment before the button can be tapped again. */
async function doubleTap(name: string) {
  await until(() => expect(isOff(name)).toBe(false));
  const button = screen.getByRole('button', {name});
  // Both clicks fall into one act, so the second comes before React has redrawn the button as
  // disabled.
  act(() => void [button.click(), button.click()]);
}

beforeEach(async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // The stored state is shared by all cases, so a flag left by an earlier one would decide whether
  // the reward appears.
  appStorageApi().setState({is_onboarding_completed: undefined});
  await deviceStore.remove('selected_tab');
  await signInAs('ravi');
});

describe('the first pets', () => {
  test('a refused save keeps the form; a double tap then saves one cat, and home will open on cats', async () => {
    drawBlock(PetInfoScreen);
    await describePet('Co-co é', 'Cat');
    // Only the next request is refused; the one after it is answered normally.
    shop.answer(ADD, {status: 500});
    await tap('Next');
    await told('Some error occurred while adding pets');
    // The name field has dropped the hyphen, the space and the accented letter, and the refused
    // save has not set the flag.
    expect([field(NAME).value, stored().is_onboarding_completed]).toEqual(['Coco', undefined]);

    await doubleTap('Next');
    await until(() =>
      expect(heard.opened).toMatchObject([{pageId: 'PetInfoSubmittedScreen', params: {petNames: ['Coco'], replacePage: true}}]),
    );
    const coco = {name: 'Coco', speciesName: 'Cat', breedName: '', sex: 'Female', dob_day: 5, dob_month: 3, dob_year: 2021};
    // Two requests in all: the refused one and a single one for the double tap. Both carry the
    // birthday as numbers.
    expect(shop.requests(ADD).map(({body}) => body)).toEqual(Array(2).fill({customerId: 3002, petsData: [coco]}));
    expect([await deviceStore.get('selected_tab'), stored().is_onboarding_completed]).toEqual(['Cats', true]);
    expect(await tracked('pet_profile_created')).toMatchObject([
      {source: 'Onboarding', pet_added: 1, pet1_birthday: '05/03/2021'},
    ]);
  });

  test('only a breed of the list counts, whatever else is in it, and another species takes it back', async () => {
    // The null among the breeds must not break the search through the list.
    shop.answer('/svc/backend/customer/breeds', {body: {breeds: {others: [null, 'Fish', 'Rabbit']}}});
    drawBlock(PetInfoScreen);
    await describePet('Nemo', 'Others');
    // Typed text that matches no breed leaves the form incomplete, even though the field is not
    // empty.
    await type('Pet species', 'Dragon');
    await see('No matches found');
    expect(isOff('Next')).toBe(true);
    // Matching ignores case and looks inside the word, so "ABB" finds Rabbit.
    await type('e.g. Fish', 'ABB');
    await tap('Rabbit');
    expect(isOff('Next')).toBe(false);
    // Going back to Dog must clear Rabbit, or the next screen would receive a dog with that breed.
    await tap('Dog');
    await tap('+ Add another pet');
    await until(() => expect(heard.opened[0]?.params?.firstPetData).toMatchObject({petSpecies: 'Dog', petBreed: ''}));
    expect(field("Type your pet's breed here...").value).toBe('');
  });

  test.each([
    ['', 'No Information Provided'],
    ['Max', 'Unsaved changes'],
  ])('skipping with the name %j asks "%s", then goes home', async (name, question) => {
    drawBlock(PetInfoScreen);
    await type(NAME, name);
    await tap('Skip');
    await see(question);
    await tap('Proceed');
    await until(() => expect(waysTaken()).toEqual(['GO_TO_HOME', 'OPEN_HOME']));
    // Skipping is tracked once and sends no pet to the backend.
    expect([(await tracked('pet_profile_skipped')).length, shop.requests(ADD)]).toEqual([1, []]);
  });

  test('three pets are saved together once every section is complete', async () => {
    const birthday = {petBirthdayDate: '1', petBirthdayMonth: '12', petBirthdayYear: '2020'};
    // The first pet arrives without a breed; the event further down still reports it as an empty
    // string.
    drawBlock(AddAnotherPetScreen, {params: {firstPetData: {petName: 'Max', petSpecies: 'Dog', petGender: 'Male', ...birthday}}});
    await see('Max, Dog (Male)');
    await describePet('Bella', 'Cat');
    // Two quick taps may open one section, not two: the second finds the newly opened section
    // incomplete.
    await doubleTap('+ Add another pet');
    await see('Pet 3');
    expect([isOff('Save'), screen.queryByText('Pet 4')]).toEqual([true, null]);
    await describePet('Coco', 'Dog');
    await tap('Save');
    await until(() => expect(heard.opened[0]?.params?.petNames).toEqual(['Max', 'Bella', 'Coco']));
    // Bruno was there before, so three new pets make four. Cats and dogs together open home on the
    // tab for all.
    expect([waysTaken(), await deviceStore.get('selected_tab'), petsOf(3002).length]).toEqual([['GO_BACK'], 'All', 4]);
    expect(await tracked('pet_profile_created')).toMatchObject([
      {pet_added: 3, pet1_breed: '', pet2_species: 'Cat', pet3_name: 'Coco'},
    ]);
  });
});

describe('my pets', () => {
  test("a renamed pet has its name in the home page's texts too", async () => {
    // Stays drawn while the list is unmounted, so the store can take up the new name after the
    // save.
    drawBlock(PetDetailsRootComponent);
    const list = drawBlock(MyPetsScreen);
    await tap('Bruno, Dog (Male)');
    await until(() => expect(heard.opened[0]?.params?.title).toBe("Bruno's profile"));
    list.unmount();
    drawBlock(AddMyPetsScreen, {params: heard.opened[0]?.params});
    await type(NAME, 'Rex');
    await tap('Save');
    await until(() => expect(userPetProfileStore.getState().petDetailsLists.petNames).toEqual(['Rex']));
    // Breed and birthday survive a change of name, since the form sends the whole pet back under
    // its id.
    expect(petsOf(3002)).toMatchObject([{id: 7003, breedName: 'Beagle', dob_day: 21}]);
    // Changing a pet does not count as creating one, so no event is expected.
    expect([openedPages().at(-1), await tracked('pet_profile_created')]).toEqual(['MyPetsScreen', []]);
  });

  test('a pet whose new name is saved only after the way back has it in the open list too', async () => {
    drawBlock(MyPetsScreen);
    await tap('Bruno, Dog (Male)');
    await until(() => expect(heard.opened).toHaveLength(1));
    const form = drawBlock(AddMyPetsScreen, {params: heard.opened[0]?.params});
    await type(NAME, 'Rex');
    // The save is held until the form is gone. The open list can then learn the new name only
    // through the refresh that follows the request, not through the form.
    const release = shop.hold('PUT /svc/backend/customer/edit-pet-details');
    await tap('Save');
    form.unmount();
    release();
    await see('Rex, Dog (Male)');
  });

  test('31 January, changed to February, cannot be saved', async () => {
    // Starts from a stored pet whose birthday is moved to 31 January, a day February lacks in any
    // year.
    drawBlock(AddMyPetsScreen, {params: {petData: {...petsOf(3002)[0], dob_day: 31, dob_month: 1}}});
    await see('January');
    expect(isOff('Save')).toBe(false);
    await tap('January');
    await tap('February');
    // The day has been cleared, so its placeholder shows again and the form is incomplete.
    await see('Day');
    expect(isOff('Save')).toBe(true);
  });

  test('a pet whose answer was lost is there once after a second try', async () => {
    drawBlock(AddMyPetsScreen, {params: {action: 'ADD'}});
    await describePet('Coco', 'Cat');
    // The request reaches the backend but its answer does not come back, so the screen has to
    // report a failure.
    shop.answer(ADD, {drop: 'answer'});
    await tap('Save');
    await told('Some error occured while adding pet');
    await doubleTap('Save');
    await until(() => expect(openedPages()).toEqual(['MyPetsScreen']));
    // One request for the first try and one for the double tap, yet the customer ends up with a
    // single Coco.
    expect([shop.requests(ADD).length, petsOf(3002).map(({name}) => name)]).toEqual([2, ['Bruno', 'Coco']]);
    // The first try ended in an error and is not tracked.
    expect(await tracked('pet_profile_created')).toMatchObject([{source: 'My Pets'}]);
  });

  test('a list that fails twice says so', async () => {
    // Two requests in a row fail, so a second attempt does not hide the error. The button for
    // adding a pet must still appear.
    shop.answer('GET /svc/backend/customer/pet-details/:id', {status: 500}, 2);
    drawBlock(MyPetsScreen);
    await told('Error fetching pet details');
    await see('+ Add a pet');
  });
});

describe('the welcome reward', () => {
  const COUPONS = 'POST /svc/backend/offers/personalize/onboarding';
  const switches = {showNewOnboardingFlow: '1', showRewardModal: '1'};
  // Runs after the outer preparation and so replaces the cleared flag with one that makes the
  // reward due.
  beforeEach(() => {
    setSettings(switches);
    appStorageApi().setState({is_onboarding_completed: true, localPinCode: '560001'});
  });

  test('comes again until it is closed, and then never', async () => {
    drawBlock(RewardModal);
    await see('WELCOME');
    expect(shop.requests(COUPONS)[0]?.body).toEqual({email: 'ravi@velmora.example', pincode: '560001'});
    // Unmounting is not closing: the flag stays set, and the next mount shows the reward again.
    cleanup();
    drawBlock(RewardModal);
    await see('WELCOME');
    await doubleTap('Close');
    const events = sdkCalls('engagement').map(({args}) => args[0]);
    // Viewed is sent once for each of the two mounts. The double tap on Close sends its pair of
    // events once, because the first click already takes the flag back.
    expect(events).toEqual(['reward_popup_viewed', 'reward_popup_viewed', 'reward_popup_closed', 'onboarding_completed']);
    expect(stored().is_onboarding_completed).toBe(false);
  });

  test('a name is shown as its characters', async () => {
    shop.answer('GET /svc/backend/onboarding/text', {body: JSON.stringify({response: [{pageID: 6, title: '<b>Yay []</b>'}]})});
    // The name holds both markup and a replacement pattern. The title may be rendered as HTML, but
    // the name put into it must be escaped and inserted literally.
    appStorageApi().setState({user: {...stored().user, firstName: '<a href=x>$&'}});
    drawBlock(RewardModal);
    await see('Yay <a href=x>$&');
  });

  test.each<[string, () => unknown]>([
    ['it was closed before', () => appStorageApi().setState({is_onboarding_completed: false})],
    ['it is switched off', () => setSettings({...switches, showRewardModal: '0'})],
    ['the coupons fail', () => shop.answer(COUPONS, {status: 500})],
    ['there is no pet', () => petsOf(3002).pop()],
  ])('stays away when %s', async (_, prepare) => {
    prepare();
    drawBlock(RewardModal);
    // The coupons are requested even in these cases. Waiting for that request and letting things
    // settle keeps the check from passing merely because loading had not begun.
    await until(() => expect(shop.requests(COUPONS)).toHaveLength(1));
    await settle();
    expect(await tracked('reward_popup_viewed')).toEqual([]);
  });

  test('waits for home while its customer has gone on to a product', async () => {
    // Holding the coupons lets the customer leave home before the reward has anything to show.
    const release = shop.hold(COUPONS);
    const Stack = createStackNavigator();
    drawBlock(() => (
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen name="Home" component={RewardModal} />
          <Stack.Screen name="Product">{() => null}</Stack.Screen>
        </Stack.Navigator>
      </NavigationContainer>
    ));
    await until(() => expect(shop.requests(COUPONS)).toHaveLength(1));
    // Home stays mounted beneath the product, so being mounted is not enough; the reward has to
    // look at focus.
    act(() => push('Product'));
    release();
    await settle();
    expect(await tracked('reward_popup_viewed')).toEqual([]);
    // Nothing is loaded again here: regaining focus alone shows the coupon that arrived meanwhile.
    act(() => navigationRef.goBack());
    await see('WELCOME');
  });

  test('is not handed to whoever signs in while it loads', async () => {
    const release = shop.hold(COUPONS);
    drawBlock(RewardModal);
    // The held answer belongs to the first customer's id, which no longer matches the one signed
    // in when it arrives.
    await signInAs('asha');
    release();
    await settle();
    expect(await tracked('reward_popup_viewed')).toEqual([]);
  });
});
