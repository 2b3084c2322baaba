/** The few streets that the maps know. The first of a city is its middle. */
export interface Street {
  name: string;
  quarter: string;
  city: string;
  state: string;
  pincode?: string;
  lat: number;
  lng: number;
}

/**
 * Latitude comes before longitude. Both are plain numbers, so the compiler would not notice a
 * swap.
 */
type Row = [name: string, quarter: string, lat: number, lng: number];

const inCity = (city: string, state: string, pincode: string | undefined, rows: Row[]): Street[] =>
  rows.map(([name, quarter, lat, lng]) => ({name, quarter, city, state, pincode, lat, lng}));

/**
 * The order matters: streetOfText falls back to the first street of a city, and suggestStreets
 * keeps this order when it cuts its list.
 */
export const streets: Street[] = [
  ...inCity('Bengaluru', 'Karnataka', '560001', [
    ['MG Road', 'Shanthala Nagar', 12.9756, 77.6066],
    ['5th Cross', 'Cubbon Park', 12.9763, 77.5929],
    ['Church Street', 'Ashok Nagar', 12.9747, 77.6047],
    ['Brigade Road', 'Ashok Nagar', 12.9728, 77.6071],
    ['Lavelle Road', 'Shanthala Nagar', 12.9712, 77.5975],
    ['Infantry Road', 'Shivaji Nagar', 12.9802, 77.6031],
  ]),
  // Out in the country, where the maps know no postal code.
  ...inCity('Bengaluru', 'Karnataka', undefined, [['Hillside Farm Road', 'Nandi Foothills', 13.3402, 77.6835]]),
  ...inCity('New Delhi', 'Delhi', '110001', [
    ['Barakhamba Road', 'Connaught Place', 28.6304, 77.2254],
    ['Janpath Lane', 'Connaught Place', 28.6289, 77.2189],
    ['Parliament Street', 'Sansad Marg Area', 28.6252, 77.2131],
  ]),
  ...inCity('Mumbai', 'Maharashtra', '400001', [
    ['Horniman Circle', 'Fort', 18.9321, 72.8362],
    ['Marine View', 'Fort', 18.9388, 72.8354],
    ['Ballard Road', 'Ballard Estate', 18.9345, 72.8401],
  ]),
  ...inCity('Guwahati', 'Assam', '781001', [
    ['Riverside Road', 'Pan Bazaar', 26.1872, 91.7441],
    ['College Hostel Road', 'Pan Bazaar', 26.1851, 91.7478],
  ]),
  ...inCity('Port Blair', 'Andaman and Nicobar Islands', '744101', [['Clock Tower Road', 'Aberdeen Bazaar', 11.6675, 92.7413]]),
];

/** Some fifty kilometres. */
const REACH = 0.5;

export function nearestStreet(lat: number, lng: number): Street | undefined {
  // In degrees, as REACH is, and as if the map were flat.
  const distance = (street: Street) => Math.hypot(street.lat - lat, street.lng - lng);
  // filter makes a new array, so sorting leaves the order of streets alone. With nothing in reach
  // the result is undefined.
  return streets.filter((street) => distance(street) < REACH).sort((one, other) => distance(one) - distance(other))[0];
}

/** The pincode, else the city, says where to look; the street says where exactly. */
export function streetOfText(text: string): Street | undefined {
  // A street without a pincode must not match by pincode, hence the check for undefined.
  const isNamed = (name?: string) => name !== undefined && text.toLowerCase().includes(name.toLowerCase());
  const byPincode = streets.filter(({pincode}) => isNamed(pincode));
  const near = byPincode.length > 0 ? byPincode : streets.filter(({city}) => isNamed(city));
  // "Church Street 560001" narrows the search to the streets with that pincode and finds Church
  // Street. "Somewhere in Mumbai" names no known street and gives Horniman Circle, the first
  // there. Without a known pincode or city, all streets are searched by name, and the result is
  // undefined if none fits.
  return (near.length > 0 ? near : streets).find(({name}) => isNamed(name)) ?? near[0];
}

/**
 * Without a pincode the state stands alone: "Nandi Foothills, Bengaluru, Karnataka, India".
 */
export const surroundings = ({quarter, city, state, pincode}: Street) =>
  [quarter, city, pincode ? `${state} ${pincode}` : state, 'India'].join(', ');

export const describe = (street: Street) => `${street.name}, ${surroundings(street)}`;

/** Each typed word begins one of the street's description. */
export function suggestStreets(typed: string): Street[] {
  const wordsOf = (text: string): string[] => text.toLowerCase().match(/[a-z\d]+/g) ?? [];
  const words = wordsOf(typed);
  // The description includes quarter, city, state and pincode, so "mg ben" finds MG Road in
  // Bengaluru. The order of the typed words does not matter.
  const fits = (street: Street) => words.every((word) => wordsOf(describe(street)).some((own) => own.startsWith(word)));
  // Text without a letter or digit has no words, and every would then accept all streets, so the
  // empty case is caught first.
  return words.length > 0 ? streets.filter(fits).slice(0, 5) : [];
}
