/** The backend's address records. Each lies in the customer's own address, so that both sides change together. */
import type {MailingAddressInput} from '@shopify/hydrogen-react/storefront-api-types';
import {type Context, Hono} from 'hono';
import {readAddress, removeAddress} from '../storefront/address-book';
import {changedAddress} from '../storefront/addresses';
import {numberOf} from '../storefront/ids';
import {addressLines, fullName} from '../storefront/places';
import type {Address, AddressDetails, Customer, ShopContext} from '../types';

type Texts<Name extends string> = Partial<Record<Name, string>>;

/**
 * Everything is optional because the body comes straight from a request; `save` decides what is
 * required.
 */
type AddressBody = Texts<'address_type' | 'house_or_flat_number' | 'building_number' | 'area' | 'landmark'> &
  Texts<'pincode' | 'city' | 'state'> & {
    /**
     * Callers may send the id as a number or as text; `customerOf` turns it into a number.
     */
    customer_id?: number | string;
    is_default?: boolean;
    latitude?: number;
    longitude?: number;
    geocoded_address?: Texts<'formatted_address'>;
    contact_details?: Texts<'name' | 'phone' | 'email' | 'petName'>;
  };

/**
 * Missing parts leave no stray comma: house 12 and area Indiranagar without a building give `12,
 * Indiranagar`. The same function writes the line on saving and checks it on reading, so a change
 * of its format makes stored details look outdated.
 */
const streetLine = ({house, building, area}: Pick<AddressDetails, 'house' | 'building' | 'area'>) =>
  [house, building, area].filter(Boolean).join(', ');

/**
 * Merges the address with the details kept beside it. The separate parts are used only while they
 * still add up to the address's first line; otherwise that whole line is given as the house.
 */
function recordOf(customer: Customer, address: Address, details: AddressDetails) {
  // After a change in the store its one line is all that is known.
  const parts: Partial<AddressDetails> = streetLine(details) === address.address1 ? details : {house: address.address1};
  // Missing coordinates become empty text, and the latitude then decides whether the address
  // counts as confirmed. A latitude of 0 becomes `0`, which is not empty and so does count.
  const [latitude, longitude] = [String(address.latitude ?? ''), String(address.longitude ?? '')];
  // The stored place is used only together with a latitude; otherwise the text is put together
  // from the address lines.
  const formatted_address = (latitude && details.place) || addressLines(address, false, false).join(', ');
  return {
    address_id: address.id,
    customer_id: customer.id,
    is_default: customer.defaultAddressId === address.id,
    house_or_flat_number: parts.house ?? '',
    building_number: parts.building ?? '',
    area: parts.area ?? '',
    landmark: address.address2 ?? '',
    pincode: address.zip,
    latitude,
    longitude,
    city: address.city,
    state: address.province,
    geocoded_address: {formatted_address, latitude: address.latitude ?? 0, longitude: address.longitude ?? 0},
    contact_details: {
      name: fullName(address),
      email: details.email ?? customer.email,
      phone: address.phone,
      petName: details.petName ?? '',
    },
    is_confirmed: latitude !== '',
    address_type: details.type ?? null,
    shopify_address_id: address.id,
    createdAt: details.createdAt.toISOString(),
    updatedAt: (details.updatedAt ?? details.createdAt).toISOString(),
  };
}

const notFound = (context: Context) => context.json({error: 'Address not found'}, 404);

export function addressRoutes(shop: ShopContext) {
  const routes = new Hono();
  // Ids from paths and queries are text. A missing one becomes NaN, which equals no id, so nobody
  // is found.
  const customerOf = (id: unknown) => shop.world.customers.find((customer) => customer.id === Number(id));
  // Only this customer's addresses are searched, so the id of somebody else's address finds
  // nothing.
  const addressOf = (customer: Customer | undefined, id: unknown) =>
    customer?.addresses.find((address) => address.id === Number(id));

  // Gives both or nothing, so that one check covers an unknown customer as well as an unknown
  // address.
  function inPath(context: Context) {
    const customer = customerOf(context.req.param('customer'));
    const address = addressOf(customer, context.req.param('address'));
    return customer && address && {customer, address};
  }

  // A known address is changed in place and keeps its id and its position in the list; a new one
  // gets the next id and is added at the end.
  function keep(customer: Customer, fields: Omit<Address, 'id'>, isDefault?: boolean, known?: Address): Address {
    const address = Object.assign(known ?? {id: shop.nextId('address')}, fields);
    if (!known) customer.addresses.push(address);
    // The first address becomes the default even when nobody asked for it. A false `isDefault`
    // does not take the default away from an address that has it.
    if (isDefault || !customer.defaultAddressId) customer.defaultAddressId = address.id;
    return address;
  }

  function save(context: Context, body: AddressBody, customer: Customer, known?: Address) {
    // The empty default lets a body without contact details reach the check below, where the
    // missing phone is answered with 422, instead of failing here.
    const {pincode, city, state, latitude, longitude, contact_details: {name = '', phone, email, petName} = {}} = body;
    if (!pincode || !city || !phone) return context.json({message: 'Pincode, city and phone are required'}, 422);
    const parts = {house: body.house_or_flat_number, building: body.building_number, area: body.area};
    // The first word is the first name and the rest the last: `Asha Rao Shah` gives `Asha` and
    // `Rao Shah`.
    const [firstName, ...lastNames] = name.split(/\s+/);
    const lines = {address1: streetLine(parts), address2: body.landmark, city, province: state, zip: pincode, country: 'IN'};
    const {address, errors} = readAddress({...lines, firstName, lastName: lastNames.join(' '), phone});
    // Both checks come before `keep`, so a refused body leaves the customer's addresses as they
    // were. Only the first error is reported.
    if (errors[0]) return context.json({message: errors[0].message}, 422);

    // The details are replaced as a whole. On a change just the type and the time of creation are
    // carried over; a part, place, e-mail or pet name that the body lacks is lost.
    const details: AddressDetails = {
      ...parts,
      type: body.address_type ?? known?.details?.type,
      place: body.geocoded_address?.formatted_address,
      email,
      petName,
      createdAt: known?.details?.createdAt ?? shop.now(),
      updatedAt: shop.now(),
    };
    // Coordinates are written even when undefined, so a change without them clears the old ones,
    // which belonged to the earlier address.
    const {id} = keep(customer, {...address, latitude, longitude, details}, body.is_default, known);
    // The 200 or 201 stands in the body; the HTTP status is 200 both times.
    return context.json({status: known ? 200 : 201, shopifyResponse: {customer_address: {id, ...address}}});
  }

  routes.get('/address-list/:customer', (context) => {
    const customer = customerOf(context.req.param('customer'));
    // Addresses without details are skipped. An unknown customer gets an empty list and no 404.
    const records = customer?.addresses.flatMap((address) =>
      address.details ? recordOf(customer, address, address.details) : [],
    );
    return context.json({response: records ?? []});
  });

  routes.on('POST', ['/address', '/address/web'], async (context) => {
    const body = await context.req.json<AddressBody>();
    const customer = customerOf(body.customer_id);
    return customer ? save(context, body, customer) : context.json({message: 'Customer not found'}, 404);
  });

  routes.on('PUT', ['/address/:customer/:address', '/address/web/:customer/:address'], async (context) => {
    const found = inPath(context);
    // Passing the found address on makes `save` change it instead of adding another.
    return found ? save(context, await context.req.json(), found.customer, found.address) : notFound(context);
  });

  routes.get('/address/:customer/:address', (context) => {
    const found = inPath(context);
    const details = found?.address.details;
    // An address that exists but has no details is answered with 404 as well, in line with the
    // list above.
    return details ? context.json({response: recordOf(found.customer, found.address, details)}) : notFound(context);
  });

  routes.delete('/address/:customer/:address', (context) => {
    const found = inPath(context);
    if (!found) return notFound(context);
    removeAddress(found.customer, found.address);
    return context.json({status: 200});
  });

  routes.post('/add-address', async (context) => {
    type Typed = MailingAddressInput & {default?: boolean; email?: string};
    const {customerId = '', address: typed = {}} = await context.req.json<{customerId?: string; address?: Typed}>();
    // This route gets the customer's id in the storefront's form, so its number has to be read out
    // first.
    const customer = customerOf(numberOf('Customer', customerId));
    if (!customer) return context.json({message: 'Customer not found'}, 404);
    // The flag goes to `keep` and the e-mail is dropped; what remains are the address fields for
    // `readAddress`.
    const {default: isDefault, email: _ofTheOrder, ...given} = typed;
    const {address, errors} = readAddress(given);
    if (errors[0]) return context.json({message: errors[0].message}, 422);
    // No details are passed on here, unlike in `save`.
    keep(customer, address, isDefault);
    return context.json({status: 200});
  });

  routes.post('/delete-address', async (context) => {
    const {customerId = '', addressId = ''} = await context.req.json<Texts<'customerId' | 'addressId'>>();
    const customer = customerOf(numberOf('Customer', customerId));
    // An unknown customer needs no check before this, since the search then gives undefined and
    // the next line answers for both cases.
    const address = addressOf(customer, changedAddress(addressId));
    if (!customer || !address) return notFound(context);
    removeAddress(customer, address);
    return context.json({status: 200});
  });

  // An unknown customer and one without a pet name both give null. Undefined would make the field
  // vanish from the JSON.
  routes.get('/get-pet-name', (context) => context.json({response: customerOf(context.req.query('id'))?.petName ?? null}));

  routes.get('/set-pet-name', (context) => {
    const customer = customerOf(context.req.query('id'));
    if (!customer) return context.json({message: 'Customer not found'}, 404);
    // A request without `petName` clears the stored name, and the answer is then null.
    customer.petName = context.req.query('petName');
    return context.json({response: customer.petName ?? null});
  });
  return routes;
}
