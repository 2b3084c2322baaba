/*
 * Answers geocoding, place details, autocomplete and IP location from a fixed list of streets.
 * Each maps route finds streets by coordinates, text or id, and the same two helpers turn them
 * into ids and full places, so an id from autocomplete or geocoding can be passed on to the
 * details route. A middleware refuses maps requests without a key before a route runs. The IP
 * service is a separate app whose answer is built once, from the first street.
 */
import {Hono} from 'hono';
import {describe, nearestStreet, type Street, streetOfText, streets, suggestStreets, surroundings} from './gazetteer';

/**
 * The id is the street's position counted from one, so reordering the list changes the ids. The
 * search goes by object identity: a copy of a street would not be found and would give `place-0`.
 */
const placeId = (street: Street) => `place-${streets.indexOf(street) + 1}`;

function place(street: Street) {
  // The house number is made up from the position as well: the first street gets 10, the third 12.
  const number = String(10 + streets.indexOf(street));
  const parts = {
    street_number: number,
    route: street.name,
    neighborhood: street.quarter,
    locality: street.city,
    administrative_area_level_1: street.state,
    country: 'India',
    postal_code: street.pincode,
  };
  // A part without a value leaves no component, because flatMap drops the empty array.
  return {
    place_id: placeId(street),
    formatted_address: `${number}, ${describe(street)}`,
    address_components: Object.entries(parts).flatMap(([type, name]) =>
      name ? {long_name: name, short_name: name, types: [type]} : [],
    ),
    geometry: {location: {lat: street.lat, lng: street.lng}},
  };
}

const statusOf = (found: unknown[]) => (found.length > 0 ? 'OK' : 'ZERO_RESULTS');

/** Geocoding and places, in the published shapes. Like the real services, they refuse with status 200. */
export function mapsRoutes() {
  const routes = new Hono().basePath('/maps/api');
  // Any key that is not empty will do; its value is not compared with anything.
  routes.use(async (context, next) =>
    context.req.query('key') ? next() : context.json({status: 'REQUEST_DENIED', results: []}),
  );

  routes.get('/geocode/json', (context) => {
    const {latlng, address = ''} = context.req.query();
    // `12.9,77.6` becomes two numbers. A missing second half becomes NaN instead of undefined, so
    // the search by coordinates still gets two numbers.
    const [lat = Number.NaN, lng = Number.NaN] = latlng?.split(',').map(Number) ?? [];
    // Coordinates win when a request has both them and an address.
    const street = latlng ? nearestStreet(lat, lng) : streetOfText(address);
    const results = street ? [place(street)] : [];
    return context.json({status: statusOf(results), results});
  });

  routes.get('/place/details/json', (context) => {
    // Ids are not parsed but made again for each street and compared, so an unknown or absent id
    // ends in NOT_FOUND.
    const street = streets.find((one) => placeId(one) === context.req.query('place_id'));
    return context.json(street ? {status: 'OK', result: place(street)} : {status: 'NOT_FOUND'});
  });

  routes.on(['GET', 'POST'], '/place/autocomplete/json', (context) => {
    const predictions = suggestStreets(context.req.query('input') ?? '').map((street) => ({
      place_id: placeId(street),
      description: describe(street),
      structured_formatting: {main_text: street.name, secondary_text: surroundings(street)},
    }));
    return context.json({status: statusOf(predictions), predictions});
  });
  return routes;
}

/** Every caller seems to be in the middle of Bengaluru. */
export function ipLocationRoutes() {
  const {lat, lng, city, state, pincode} = streets[0]!;
  const here = {latitude: lat, longitude: lng, postal: pincode, city, region: state, country_code: 'IN', continent_code: 'AS'};
  return new Hono().on('GET', ['/svc/ip', '/svc/ip/'], (context) =>
    context.req.query('api-key') ? context.json(here) : context.json({message: 'You have not provided a valid API Key.'}, 401),
  );
}
