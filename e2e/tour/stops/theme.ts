import {page, type Stop} from '../stop';

const search = page('ScreenSearchAddress');
const typeStreet = {type: 'road', into: 'Search area, street, building name...'};

export const themeStops: Stop[] = [
  {
    name: 'account page',
    signedIn: 'asha',
    cart: {'tug-rope': 2},
    steps: [{tapId: 'tab-Account'}],
    shows: ['Manage your saved addresses', 'My Consultations', 'Log Out', 'Categories'],
  },
  {
    name: 'addresses book',
    signedIn: 'asha',
    open: page('MyAddressesNew'),
    shows: ['Add a new address', /Banyan House/, 'Confirm'],
  },
  {
    name: 'addresses search',
    signedIn: 'asha',
    open: search,
    steps: [typeStreet],
    shows: ['Brigade Road', 'Add address manually'],
  },
  {
    name: 'addresses typed by hand',
    signedIn: 'asha',
    open: search,
    steps: [{tap: 'Add address manually'}, {type: '110001', into: 'Pincode'}, {tap: 'Save Address'}],
    shows: ['House number is required', "Receiver's Details"],
  },
  {
    name: 'addresses saved from the book',
    signedIn: 'asha',
    open: page('MyAddressesNew'),
    steps: [
      {tap: 'Add a new address'},
      {tap: 'Add address manually'},
      {type: '400001', into: 'Pincode'},
      {type: '21', into: 'House No. / Flat / Floor No.'},
      {type: 'Ballard Road', into: 'Road Name/ Area/ Colony'},
      {tap: 'Save Address'},
      {see: /Ballard Estate/},
      {tap: 'Confirm Location'},
    ],
    shows: ['Add a new address', '21, Ballard Road', 'Mumbai 400001'],
    browserOnly: 'begins at the search because the browser refuses its position',
  },
];
