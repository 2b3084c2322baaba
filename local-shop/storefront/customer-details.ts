/*
 * Checks and stores the personal details of a customer. detailErrors gathers objections and
 * changes nothing, applyDetails writes into the customer object without checking, and addCustomer
 * builds a new record through applyDetails and puts it in the world. A caller therefore has to run
 * the checks first and stop on any error.
 */
import type {Customer, ShopContext} from '../types';

/** What the store objects to in a customer's change. */
export interface CustomerError {
  code: string;
  field: string[];
  message: string;
}

const shortestPassword = 5;

/**
 * Case is ignored on both sides, blanks around the address just on the asked side.
 */
export const customerByEmail = ({world}: ShopContext, email: string) =>
  world.customers.find((customer) => customer.email.toLowerCase() === email.trim().toLowerCase());

/**
 * Gives at most one error, length first: ' bone' has five characters and so fails on the blank,
 * 'bone' fails on length.
 */
export function passwordErrors(password: string, field: string[]): CustomerError[] {
  if (password.length < shortestPassword) {
    return [{code: 'TOO_SHORT', field, message: `Password is too short (minimum is ${shortestPassword} characters)`}];
  }
  if (password.trim() === password) return [];
  return [{code: 'PASSWORD_STARTS_OR_ENDS_WITH_WHITESPACE', field, message: 'Password cannot start or end with whitespace'}];
}

const plainPhone = (phone: string) => phone.replace(/[\s()-]/g, '');

interface Details {
  email?: string | null;
  phone?: string | null;
  password?: string | null;
  firstName?: string | null;
  lastName?: string | null;
  acceptsMarketing?: boolean | null;
}

/** `self` may keep its own e-mail and phone. */
export function detailErrors(shop: ShopContext, {email, phone, password}: Details, path: string, self?: Customer) {
  const errors: CustomerError[] = [];
  const check = (name: 'email' | 'phone', label: string, isWellFormed: boolean, isTaken: boolean) => {
    const field = [path, name];
    if (!isWellFormed) errors.push({code: 'INVALID', field, message: `${label} is invalid`});
    else if (isTaken) errors.push({code: 'TAKEN', field, message: `${label} has already been taken`});
  };
  if (email != null) {
    const owner = customerByEmail(shop, email);
    check('email', 'Email', /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(email.trim()), owner !== undefined && owner !== self);
  }
  // An empty phone is passed over because applyDetails takes it as removal, whereas an empty
  // e-mail is checked above and fails.
  if (phone) {
    const owner = shop.world.customers.find((customer) => customer.phone === plainPhone(phone));
    // Seven to fifteen digits after the plus, the first not zero, once blanks, brackets and
    // hyphens are gone.
    check('phone', 'Phone', /^\+[1-9]\d{6,14}$/.test(plainPhone(phone)), owner !== undefined && owner !== self);
  }
  if (password != null) errors.push(...passwordErrors(password, [path, 'password']));
  return errors;
}

/** Members that are not given stay as they are. */
export function applyDetails(customer: Customer, details: Details, now: Date) {
  // Null clears the phone and names but leaves e-mail, password and marketing choice alone; an
  // empty name or phone is stored as undefined.
  const {email, phone, password, firstName, lastName, acceptsMarketing} = details;
  if (email != null) customer.email = email.trim();
  if (phone !== undefined) customer.phone = phone ? plainPhone(phone) : undefined;
  if (password != null) customer.password = password;
  if (firstName !== undefined) customer.firstName = firstName || undefined;
  if (lastName !== undefined) customer.lastName = lastName || undefined;
  if (acceptsMarketing != null) customer.acceptsMarketing = acceptsMarketing;
  customer.updatedAt = now;
}

export function addCustomer(shop: ShopContext, details: Details & {email: string}) {
  const now = shop.now();
  const customer: Customer = {
    id: shop.nextId('customer'),
    email: '',
    password: shop.secret('password'),
    tags: [],
    addresses: [],
    createdAt: now,
    updatedAt: now,
  };
  // Replaces the blank e-mail above; the password from shop.secret stays when none is given.
  applyDetails(customer, details, now);
  shop.world.customers.push(customer);
  return customer;
}
