/*
 * Keeps the pets of customers: it lists them with their age, adds several at once, edits one, and
 * names the breeds of a species. What a browser sends goes through `profileOf` before it is
 * stored, so adding and editing share the same conditions and refuse with 422. Pets live in the
 * customer's record in `shop.world`, and the changes are made there directly.
 */
import {Hono} from 'hono';
import type {Pet, ShopContext} from '../types';

/**
 * The keys must be in lower case, because the species asked for are lowered before they are
 * compared.
 */
const breeds: Record<string, string[]> = {
  dog: [
    'Beagle',
    'Boxer',
    'Cocker Spaniel',
    'Dachshund',
    'German Shepherd',
    'Golden Retriever',
    'Indie',
    'Labrador Retriever',
    'Pug',
    'Shih Tzu',
  ],
  cat: ['Bengal', 'British Shorthair', 'Indie', 'Maine Coon', 'Persian', 'Ragdoll', 'Siamese'],
  others: ['Bird', 'Fish', 'Guinea Pig', 'Hamster', 'Rabbit', 'Turtle'],
};

type Profile = Omit<Pet, 'id'>;

/** Nothing for a pet without a name, a species or a birthday that has come. */
function profileOf(sent: Partial<Pet> | undefined, now: Date): Profile | undefined {
  const {name, speciesName, breedName = '', sex = '', dob_day = 0, dob_month = 0, dob_year = 0} = sent ?? {};
  const born = new Date(dob_year, dob_month - 1, dob_day);
  // Date rolls an impossible day over, so 31 April becomes 1 May; comparing day and month with
  // what was sent reveals that. The comparison is strict, so a day sent as text fails, and the
  // defaults of 0 make a missing part fail too.
  const wasBorn = dob_year > 0 && born.getDate() === dob_day && born.getMonth() === dob_month - 1 && born <= now;
  return name && speciesName && wasBorn ? {name, speciesName, breedName, sex, dob_day, dob_month, dob_year} : undefined;
}

function ageOf({dob_day, dob_month, dob_year}: Pet, now: Date): string {
  // The month under way counts only once its day is reached. Born on 20 May 2023, a pet is 12 + 3
  // − 5 − 1 = 9 months old on 10 March 2024.
  const months = (now.getFullYear() - dob_year) * 12 + now.getMonth() + 1 - dob_month - (now.getDate() < dob_day ? 1 : 0);
  // Under a year the age is in months, from then on in whole years: 12 months give '1 year', 30
  // give '2 years', and a newborn has '0 months'.
  const [count, unit] = months < 12 ? [months, 'month'] : [Math.floor(months / 12), 'year'];
  return `${count} ${unit}${count === 1 ? '' : 's'}`;
}

/**
 * Only the facts of the profile are compared, so the id, which a profile lacks, does not make a
 * stored pet different.
 */
const isSame = (pet: Pet, profile: Profile) => Object.entries(profile).every(([fact, value]) => pet[fact as keyof Pet] === value);

export function petRoutes(shop: ShopContext) {
  const routes = new Hono();
  // Ids are compared as text, since a path delivers text and a JSON body may deliver a number.
  const find = (wanted: unknown) => shop.world.customers.find(({id}) => String(id) === String(wanted));
  const noCustomer = {message: 'Customer not found'};
  const noProfile = {message: 'A pet needs a name, a species and a birthday'};

  // The app asks for guests too, with an empty id.
  routes.get('/customer/dynamic-blocks-details/', (context) => context.json({}));
  routes.get('/customer/pet-details/', (context) => context.json({response: []}));

  routes.get('/customer/dynamic-blocks-details/:customer', (context) => {
    const customer = find(context.req.param('customer'));
    if (!customer) return context.json(noCustomer, 404);
    const {pets = [], firstName, lastName, email, addresses} = customer;
    const places = addresses.map(({city, province}) => ({city, province}));
    return context.json({Pets: pets, customerResponse: {first_name: firstName, last_name: lastName, email, addresses: places}});
  });

  routes.get('/customer/pet-details/:customer', (context) => {
    const customer = find(context.req.param('customer'));
    if (!customer) return context.json(noCustomer, 404);
    // The age is worked out for each answer and put on a copy, so the stored pet never holds one
    // that goes stale.
    return context.json({response: (customer.pets ?? []).map((pet) => ({...pet, age: ageOf(pet, shop.now())}))});
  });

  routes.get('/customer/breeds', (context) => {
    // Several species may be asked for at once: 'Dog,Cat' finds both. Without the parameter the
    // answer holds no breeds.
    const wanted = context.req.query('speciesName')?.toLowerCase().split(',') ?? [];
    return context.json({breeds: Object.fromEntries(Object.entries(breeds).filter(([species]) => wanted.includes(species)))});
  });

  routes.post('/customer/add-multiple-pet-details', async (context) => {
    const {customerId, petsData = []} = await context.req.json<{customerId?: number; petsData?: Partial<Pet>[]}>();
    const customer = find(customerId);
    if (!customer) return context.json(noCustomer, 404);
    const profiles = petsData.flatMap((sent) => profileOf(sent, shop.now()) ?? []);
    // One unusable profile refuses the whole request before anything is stored, and so does an
    // empty list.
    if (profiles.length === 0 || profiles.length < petsData.length) return context.json(noProfile, 422);
    const known = customer.pets ?? [];
    // A browser sends a request again when its connection closes.
    const added = profiles.filter((profile) => !known.some((pet) => isSame(pet, profile)));
    // Ids are drawn only for pets that are really added, so a repeated request changes nothing.
    // Two equal pets within one request are both kept, because each is compared only with those
    // known before.
    customer.pets = [...known, ...added.map((profile) => ({id: shop.nextId('pet'), ...profile}))];
    return context.json({});
  });

  routes.put('/customer/edit-pet-details', async (context) => {
    const {customerId, petData} = await context.req.json<{customerId?: number; petData?: Partial<Pet>}>();
    // The pet is sought among this customer's own, so the id of someone else's pet ends in a 404.
    const pet = find(customerId)?.pets?.find(({id}) => id === petData?.id);
    if (!pet) return context.json({message: 'Pet not found'}, 404);
    // An edit replaces the whole profile: a breed or sex left out is stored as empty text, not
    // kept from before.
    const profile = profileOf(petData, shop.now());
    if (!profile) return context.json(noProfile, 422);
    // The profile has no id, so the pet keeps its own.
    Object.assign(pet, profile);
    return context.json({});
  });
  return routes;
}
