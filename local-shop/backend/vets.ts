/** Which care reaches which pincode, and the clinics that give it. */
import {Hono} from 'hono';
import type {ShopContext} from '../types';

/**
 * A clinic counts as active unless the last argument says otherwise. An inactive one is still
 * sent, with its flag.
 */
const clinic = (id: number, name: string, address: string, operating_hours_end: string, is_active = true) => ({
  id,
  display_name: `Velmora Clinic ${name}`,
  address,
  is_active,
  operating_hours_end,
});

/**
 * Keyed by the pincode that is asked for, not by the clinic's own: 560001 also brings the clinics
 * at 560038 and 560025.
 */
const clinics = new Map([
  [
    '560001',
    [
      clinic(1, 'MG Road', '48, MG Road, Bengaluru 560001', '21:30:00'),
      clinic(2, 'Indiranagar', '712, 100 Feet Road, Bengaluru 560038', '00:00:00'),
      clinic(3, 'Richmond Town', '5, Alexandria Street, Bengaluru 560025', '18:00:00', false),
    ],
  ],
  [
    '110001',
    [
      clinic(4, 'Connaught Place', 'B-12, Inner Circle, New Delhi 110001', '21:30:00'),
      clinic(5, 'Khan Market', '31, Khan Market, New Delhi 110003', '00:00:00'),
    ],
  ],
]);

const availability = new Map([
  ['clinic_pet_care', 'Slots free today'],
  ['at_home_care', 'At your door in 2 hours'],
  ['online_consultation', 'Available in 30 mins'],
]);

export function vetRoutes(shop: ShopContext) {
  const routes = new Hono();

  routes.get('/Healthcare/clinic/all', (context) => {
    // An unknown or absent pincode still gets online care, which needs no clinic nearby.
    const types = clinics.has(context.req.query('pincode') ?? '') ? ['Clinic', 'At Home', 'Online'] : ['Online'];
    return context.json({data: types.map((type) => ({type}))});
  });

  // The service in the path is not read: each one gets the same clinics. Without a match the list
  // is empty and the status still 200.
  routes.get('/Healthcare/clinic/service/:service', (context) =>
    context.json({data: clinics.get(context.req.query('pincode') ?? '') ?? []}),
  );

  routes.post('/Healthcare/clinic/services/short-description', async (context) => {
    const {identifier = '', pincode = ''} = await context.req.json<{identifier?: string; pincode?: string}>();
    const isOffered = identifier === 'online_consultation' || clinics.has(pincode);
    // JSON drops an undefined description, so at_home_care for an unlisted pincode is answered
    // with an empty data object, and so is an unknown identifier.
    return context.json({data: {description: isOffered ? availability.get(identifier) : undefined}});
  });

  routes.get('/customer/show-healthcare-my-account-page', (context) => {
    // The app does not encode the "+", which so arrives as a blank.
    const phone = context.req.query('phoneNumber')?.replace(/^ /, '+');
    const {origin} = new URL(context.req.url);
    // The button shows for a phone number that equals a customer's exactly, if that customer has
    // at least one pet. The other fields are filled in either way.
    const tile = {
      showButton: Boolean(phone && shop.world.customers.find((customer) => customer.phone === phone)?.pets?.length),
      ButtonText: 'My Consultations',
      buttonDescription: 'Book a vet for your pet',
      buttonIcon: `${origin}/cdn/shop/files/icon-care.svg`,
      pageTitle: 'Consult a vet',
      ButtonLink: `${origin}/pages/consult-a-vet`,
    };
    return context.json({response: {response: tile}});
  });
  return routes;
}
