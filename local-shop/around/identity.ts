/** The services that take a token of the app's identity stand-in: `local.<phone or e-mail>.<counter>`. */
import {Hono} from 'hono';
import {addCustomer, customerByEmail} from '../storefront/customer-details';
import {giveMultipassToken} from '../storefront/tokens';
import type {ShopContext} from '../types';
import {customerByPhone, EMAIL_OF_ANOTHER} from './codes';

/** Numbers with an outcome that the seeded customers do not show. */
const [GETS_ACCOUNT, LACKS_EMAIL, SHARED] = ['+919000000001', '+919000000002', '+919000000003'];

/**
 * These profiles are only handed out as a list to choose from; this code adds no customer for
 * them.
 */
const sharers = [
  {email: 'kiran@velmora.example', first_name: 'Kiran', last_name: 'Shah'},
  {email: 'tara@velmora.example', first_name: 'Tara', last_name: 'Shah'},
];

type Body = Partial<Record<'firebase_token' | 'email' | 'first_name' | 'last_name', string>>;

const verifiedBy = (token: unknown) => /^local\.(.+)\.\d+$/.exec(String(token))?.[1];

export function identityRoutes(shop: ShopContext) {
  const routes = new Hono();
  const signedIn = (status: string, {email}: {email: string}) => ({status, multipassToken: giveMultipassToken(shop, email)});

  // The order of the checks decides the answer. A number in a profile outranks the same number in
  // somebody's address, and the fixed numbers count only when no customer has them.
  function outcomeFor(phone: string) {
    const owner = customerByPhone(shop, phone);
    if (owner) return signedIn('phone-and-email-exist-in-single-profile', owner);
    const sender = shop.world.customers.find(({addresses}) => addresses.some((address) => address.phone === phone));
    if (sender) return signedIn('phone-exists-in-addresses-email-in-profile', sender);
    if (phone === GETS_ACCOUNT)
      return signedIn(
        'phone-not-exist-email-auto-created',
        addCustomer(shop, {phone, email: `${phone.slice(1)}@velmora.example`}),
      );
    if (phone === LACKS_EMAIL) return {status: 'phone-exist-in-profile-email-not-exist', first_name: 'Nila', last_name: 'Das'};
    if (phone === SHARED) return {status: 'phone-exists-in-multiple-addresses-not-in-profile', profile_list: sharers};
    return {status: 'phone-not-exist'};
  }

  routes.post('/svc/codes/v2/project/:project/otp-login', async ({req, json}) => {
    const {firebase_token, email, first_name: firstName, last_name: lastName} = await req.json<Body>();
    const phone = verifiedBy(firebase_token);
    // The plus tells a phone from an e-mail: a token given for an e-mail passes the pattern too,
    // but must not sign in here.
    if (!phone?.startsWith('+')) return json({status: false, error: 'The number is not verified'}, 401);
    // Without an e-mail the request just asks where the number leads. With one, even an empty one,
    // it goes on to link the two.
    if (email === undefined) return json({response: outcomeFor(phone)});
    const known = customerByEmail(shop, email);
    // This refusal goes out with HTTP status 200, so the caller has to read `status` in the body.
    // It comes before anything is added.
    if (known && known.phone !== phone) return json({status: false, error: EMAIL_OF_ANOTHER});
    // A customer who already has the phone is taken as is, and the posted e-mail and names are
    // then not used.
    const customer = customerByPhone(shop, phone) ?? addCustomer(shop, {email, phone, firstName, lastName});
    return json({status: true, response: signedIn('linked', customer)});
  });

  routes.post('/apps/ssw/lite2/auth/glogin', async ({req, json}) => {
    const {access_token, email, first_name} = await req.parseBody();
    // The token must hold exactly the posted e-mail, capitals included. The type check is needed
    // because a form field may also be a file or be absent.
    if (typeof email !== 'string' || verifiedBy(access_token) !== email) return json({message: 'This is not your account'}, 401);
    const {password} = customerByEmail(shop, email) ?? addCustomer(shop, {email, firstName: String(first_name ?? '')});
    return json({email, password});
  });
  return routes;
}
