/*
 * Builds the five customers that the shop starts with, their dates counted back from the moment
 * passed in, so that an account is as old on one start as on the next. Small helpers fill in what
 * repeats in addresses, birthdays and names. The seeded orders build on these records: they find
 * their customer by first name and copy the first address.
 */
import type {Address, Customer} from '../types';

/** For everyone; the control page shows it. */
export const PASSWORD = 'paws-and-claws';

const day = 24 * 60 * 60 * 1000;

/**
 * `given` is spread last, so it wins over the country set here.
 */
const inIndia = (id: number, given: Partial<Address>): Address => ({id, country: 'India', countryCode: 'IN', ...given});

/**
 * Spread into a pet, which keeps its birthday as three fields. The day comes first: bornOn(14, 3,
 * 2021) gives dob_day 14 and dob_month 3.
 */
const bornOn = (dob_day: number, dob_month: number, dob_year: number) => ({dob_day, dob_month, dob_year});

/**
 * Feeds both her record and the addresses 5001 and 5002, so name and phone agree there. Address
 * 5003 is for another recipient and gives its own.
 */
const asha = {firstName: 'Asha', lastName: 'Rao', phone: '+919876543210'};
const leela = {firstName: 'Leela', lastName: 'Nair', phone: '+919833012345'};

/**
 * Keep the first names Asha, Ravi and Leela, and keep them unique, because seedOrders takes the
 * first match. The order of addresses matters too, since seeded orders go to addresses[0].
 */
export function seedCustomers(now: Date): Customer[] {
  // Accounts must be older than their seeded orders: Ravi's is 400 days old, his oldest order 95.
  const ago = (days: number) => new Date(now.getTime() - days * day);
  // Optional fields are left out, not set to empty values: customer 3003 has no name, phone, pets
  // or default address, so readers must cope without them. Where defaultAddressId is given, it is
  // the id of one of the customer's own addresses.
  return [
    {
      id: 3001,
      email: 'asha@velmora.example',
      phone: asha.phone,
      firstName: asha.firstName,
      lastName: asha.lastName,
      password: PASSWORD,
      acceptsMarketing: true,
      tags: ['dog', 'cat', 'regular'],
      metafields: [{namespace: 'loyalty', key: 'points', value: '640', type: 'number_integer'}],
      addresses: [
        inIndia(5001, {
          ...asha,
          address1: '14, Lotus Court, 5th Cross',
          address2: 'Near the lake gate',
          city: 'Bengaluru',
          province: 'Karnataka',
          provinceCode: 'KA',
          zip: '560001',
          latitude: 12.9763,
          longitude: 77.5929,
          details: {house: '14', building: 'Lotus Court', area: '5th Cross', type: 'Home', petName: 'Max', createdAt: ago(200)},
        }),
        inIndia(5002, {
          ...asha,
          company: 'Rao Design',
          address1: '3rd floor, Banyan House, Church Street',
          details: {house: '3rd floor', building: 'Banyan House', area: 'Church Street', type: 'Office', createdAt: ago(300)},
          city: 'Bengaluru',
          province: 'Karnataka',
          provinceCode: 'KA',
          zip: '560001',
        }),
        inIndia(5003, {
          firstName: 'Vikram',
          lastName: 'Rao',
          phone: '+919812345678',
          address1: '27, Janpath Lane',
          city: 'New Delhi',
          province: 'Delhi',
          provinceCode: 'DL',
          zip: '110001',
          latitude: 28.6289,
          longitude: 77.2189,
        }),
      ],
      pets: [
        {id: 7001, name: 'Max', speciesName: 'Dog', breedName: 'Golden Retriever', sex: 'Male', ...bornOn(14, 3, 2021)},
        {id: 7002, name: 'Bella', speciesName: 'Cat', breedName: 'Persian', sex: 'Female', ...bornOn(2, 9, 2023)},
      ],
      defaultAddressId: 5001,
      petName: 'Max',
      createdAt: ago(700),
      updatedAt: ago(2),
    },
    {
      id: 3002,
      email: 'ravi@velmora.example',
      // Begins with the country's own digits once more: cutting "91" off twice gives a wrong number.
      phone: '+919123456789',
      firstName: 'Ravi',
      lastName: 'Menon',
      password: PASSWORD,
      tags: ['dog'],
      addresses: [
        inIndia(5004, {
          firstName: 'Ravi',
          lastName: 'Menon',
          phone: '+919123456789',
          address1: '8, Marine View',
          city: 'Mumbai',
          province: 'Maharashtra',
          provinceCode: 'MH',
          zip: '400001',
          latitude: 18.9388,
          longitude: 72.8354,
          details: {house: '8', area: 'Marine View', type: 'Home', createdAt: ago(400)},
        }),
      ],
      pets: [{id: 7003, name: 'Bruno', speciesName: 'Dog', breedName: 'Beagle', sex: 'Male', ...bornOn(21, 6, 2022)}],
      defaultAddressId: 5004,
      createdAt: ago(400),
      updatedAt: ago(90),
    },
    {id: 3003, email: 'new@velmora.example', password: PASSWORD, tags: [], addresses: [], createdAt: ago(1), updatedAt: ago(1)},
    {
      id: 3004,
      email: 'blocked@velmora.example',
      firstName: 'Blocked',
      lastName: 'Account',
      password: PASSWORD,
      disabled: true,
      tags: [],
      addresses: [],
      createdAt: ago(300),
      updatedAt: ago(200),
    },
    {
      id: 3005,
      email: 'leela@velmora.example',
      phone: leela.phone,
      firstName: leela.firstName,
      lastName: leela.lastName,
      password: PASSWORD,
      tags: ['dog'],
      addresses: [
        inIndia(5005, {
          ...leela,
          address1: '3, Fern Villa',
          city: 'Mumbai',
          province: 'Maharashtra',
          provinceCode: 'MH',
          zip: '400001',
        }),
      ],
      defaultAddressId: 5005,
      createdAt: ago(500),
      updatedAt: ago(60),
    },
  ];
}
