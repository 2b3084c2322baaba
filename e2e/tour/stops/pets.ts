import {page, type Step, type Stop} from '../stop';

const taps = (...words: string[]): Step[] => words.map((tap) => ({tap}));
const lastYear = String(new Date().getFullYear() - 1);
const describeCat: Step[] = [
  {type: 'Coco', into: "Type your pet's name here..."},
  ...taps('Cat', 'Good Girl', 'Year', lastYear, 'Month', 'March', 'Day', '5'),
];
const asha = {signedIn: 'asha'};
const firstPet = {signedIn: 'ravi', open: page('PetInfoScreen')};
const vetPage = {open: page('consultavet'), stored: {localPinCode: '560001', latitude: 12.97, longitude: 77.6}};

export const petStops: Stop[] = [
  {name: 'pets first', ...firstPet, steps: taps('Dog', 'Breeds'), shows: ['Tell us about your pet', 'Beagle']},
  {
    name: 'pets several',
    ...firstPet,
    steps: [...describeCat, ...taps('+ Add another pet')],
    shows: ['Coco, Cat (Female)', 'Pet 2', 'Good Boy'],
  },
  {name: 'pets skipped', ...firstPet, steps: taps('Skip'), shows: ['No Information Provided']},
  {name: 'pets reward', signedIn: 'ravi', stored: {is_onboarding_completed: true}, shows: [/Ravi/, 'WELCOME']},
  {
    name: 'pets saved and rewarded',
    ...firstPet,
    steps: [...describeCat, ...taps('Next'), {see: /Coco is now part/}, {see: 'WELCOME'}, ...taps('Start shopping')],
    shows: ['Kitten food'],
  },
  {name: 'pets none', signedIn: 'new', open: page('MyPetsScreen'), shows: ['+ Add a pet']},
  {
    name: 'pets changed',
    ...asha,
    open: page('MyPetsScreen'),
    steps: taps("Edit Max's profile", 'Month: March'),
    shows: ['April', 'Save'],
  },
  {
    name: 'pets added',
    ...asha,
    open: page('MyPetsScreen'),
    steps: [...taps('+ Add another pet'), ...describeCat, ...taps('Save')],
    shows: ['Max, Dog (Male)', 'Coco, Cat (Female)'],
  },
  {name: 'pets vet care', ...asha, ...vetPage, shows: ['Vaccination', 'Available in 30 mins'], screens: 2},
  {name: 'pets vet care arabic', ...asha, ...vetPage, arabic: true, shows: ['Vaccination']},
  {name: 'pets vet consultations', ...vetPage, steps: taps('Consult a vet'), shows: ['Ask for a visit']},
  {
    name: 'pets vet clinics',
    ...vetPage,
    steps: taps('Find a clinic', 'Velmora Clinic MG Road'),
    shows: ['Closes 12:00am', 'Continue'],
  },
  {name: 'pets vet service of a guest', ...vetPage, steps: taps('Dental'), shows: [/mobile number|phone number/i]},
  {name: 'account drawer of a guest', open: {action: 'OPEN_DRAWER'}, shows: ['Hi Pet Parent']},
  {
    name: 'account settings',
    ...asha,
    open: page('MyAccountSettings'),
    steps: taps('Edit First Name'),
    shows: ['Save', 'Delete Account'],
  },
  {name: 'account invitation of a friend', ...asha, open: page('MyAccountInviteFriend'), shows: [/ref=ASHA/]},
];
