/** The service that signs shoppers in with a code. It tells refusals in the body of an ordinary answer. */
import {Hono} from 'hono';
import {addCustomer, applyDetails, customerByEmail} from '../storefront/customer-details';
import {giveMultipassToken} from '../storefront/tokens';
import type {Customer, ShopContext} from '../types';

const CODE = '123456';
export const EMAIL_OF_ANOTHER = 'This email belongs to another account';

const LIFE = 5 * 60 * 1000;
const TRIES = 3;

type Body = Partial<
  Record<'username' | 'type' | 'otp' | 'otp_id' | 'first_name' | 'last_name' | 'phone_no' | 'email', string>
> & {
  accept_email_marketing?: unknown;
};

interface SentCode {
  username: string;
  isPhone: boolean;
  endsAt: number;
  triesLeft: number;
  isVerified?: boolean;
}

const refusal = (status: number, text: string) => ({status, error: text, message: text});

/**
 * Without the check for a phone, a missing one could match the first customer who has none.
 */
export const customerByPhone = ({world}: ShopContext, phone?: string) =>
  world.customers.find((customer) => phone && customer.phone === phone);

export function codeRoutes(shop: ShopContext) {
  const codes = new Map<string, SentCode>();
  // Looked up at each step and not kept with the code, so an account that came into being after
  // sending is found too.
  const ownerOf = ({username, isPhone}: SentCode) =>
    isPhone ? customerByPhone(shop, username) : customerByEmail(shop, username);

  function signedIn({email, phone, firstName, lastName}: Customer, origin: string) {
    const multipass_url = `${origin}/account/login/multipass/${giveMultipassToken(shop, email)}`;
    return {status: 200, data: {multipass_url, first_name: firstName, last_name: lastName, phone, email}};
  }

  function send({username = '', type}: Body) {
    // Stored only after both refusals below, so a refused request leaves an earlier code usable.
    const code = {username, isPhone: type === 'phone', endsAt: shop.now().getTime() + LIFE, triesLeft: TRIES};
    if (!(code.isPhone ? /^\+\d{8,15}$/ : /^\S+@\S+$/).test(username)) return refusal(400, 'No code can be sent there');
    if (code.isPhone && shop.world.refusesNewNumbers && !ownerOf(code)) return refusal(404, 'No customer found.');
    // Only the newest code for a username counts; its older ids read as expired from here on. A
    // Map may lose entries while it is iterated.
    for (const [id, older] of codes) if (older.username === username) codes.delete(id);
    const otpId = shop.secret('code');
    codes.set(otpId, code);
    shop.tell(`The code for ${username}: ${CODE}`);
    return {status: 200, data: {otpId}};
  }

  function verify({username, otp, otp_id = ''}: Body, origin: string) {
    const code = codes.get(otp_id);
    // Three wrong entries bring triesLeft from 3 to 0, after which even the right code is told to
    // have expired. At exactly endsAt the code still works.
    if (!code || code.username !== username || code.triesLeft < 1 || code.endsAt < shop.now().getTime()) {
      return refusal(400, 'This OTP has expired');
    }
    if (otp !== CODE) {
      code.triesLeft -= 1;
      return refusal(400, 'Invalid OTP');
    }
    const customer = ownerOf(code);
    if (customer?.disabled) return refusal(403, 'This account is closed');
    // The entry stays in the map, because completeAccount comes later with the same otp_id and
    // accepts only a verified one.
    code.isVerified = true;
    if (customer) return signedIn(customer, origin);
    // Nobody has this email or number yet, so there is no multipass_url; the account is made in
    // completeAccount.
    return {status: 200, data: {first_name: '', last_name: '', [code.isPhone ? 'phone' : 'email']: username}};
  }

  function completeAccount({otp_id = '', first_name: firstName, last_name: lastName, ...body}: Body, origin: string) {
    const code = codes.get(otp_id);
    if (!code?.isVerified) return refusal(401, 'Please verify your OTP first');
    // What was verified counts, whatever the form says.
    const [email = '', phone] = code.isPhone ? [body.email, code.username] : [code.username, body.phone_no];
    const known = ownerOf(code);
    // When nobody has the email, the lookup falls back to known and the comparison passes. When
    // its owner is someone other than known, or known is undefined, the request is refused. The
    // phone check below works the same way, and both come before anything is changed.
    if ((customerByEmail(shop, email) ?? known) !== known) return refusal(409, EMAIL_OF_ANOTHER);
    if ((customerByPhone(shop, phone) ?? known) !== known) return refusal(409, 'This phone number belongs to another account');
    const details = {email, phone, firstName, lastName, acceptsMarketing: Boolean(body.accept_email_marketing)};
    if (known) applyDetails(known, details, shop.now());
    // addCustomer runs only when the verified username has no owner; a known customer was updated
    // in place above.
    return signedIn(known ?? addCustomer(shop, details), origin);
  }

  // Resending is sending again: it gives a new otpId and drops the old one. A Map finds only these
  // four names, where a plain object would also find inherited ones such as "constructor".
  const actions = new Map(Object.entries({sendOTP: send, resendOTP: send, verifyOTP: verify, updateEmail: completeAccount}));
  return new Hono().post('/simplyotplogin/v5/otp', async ({req, json}) => {
    const act = req.header('shop_name') ? actions.get(req.header('action') ?? '') : undefined;
    // Without a matching action the body is not even read, and the refusal answers instead.
    return json(act?.(await req.json<Body>(), new URL(req.url).origin) ?? refusal(400, 'Unknown shop or action'));
  });
}
