/*
 * Exercises customer accounts through GraphQL requests: sign-in, registration, password changes,
 * addresses and orders. Each test starts with a new storefront whose clock reads a shared
 * variable, so a test can move time by assigning to it. Many cases sign in first and pass the
 * token on to later requests. The customers and orders they rely on come with the opened
 * storefront, so changing that data can break the names and counts expected here.
 */
import {beforeEach, describe, expect, test} from 'vitest';
import {openStorefront} from './testing';
import {giveMultipassToken} from './tokens';

const day = 24 * 60 * 60 * 1000;
const password = 'paws-and-claws';

let now = new Date('2026-03-01T10:00:00Z');
/**
 * The arrow function reads the variable at call time; passing the date itself would freeze the
 * storefront's clock at its first value.
 */
let storefront = openStorefront(() => now);
// Tests change passwords, spend tokens and move the clock, so both are made anew to keep one test
// from deciding another.
beforeEach(() => {
  now = new Date('2026-03-01T10:00:00Z');
  storefront = openStorefront(() => now);
});

/**
 * On a refusal the token is undefined in spite of its string type, since the cast hides the
 * optional access.
 */
async function signIn(email: string, secret = password) {
  const {customerAccessTokenCreate: answer} = await storefront.ask(
    `mutation($input:CustomerAccessTokenCreateInput!){customerAccessTokenCreate(input:$input){
      customerAccessToken{accessToken expiresAt} customerUserErrors{code}}}`,
    {input: {email, password: secret}},
  );
  return {token: answer.customerAccessToken?.accessToken as string, errors: answer.customerUserErrors, answer};
}

const emailOf = async (token: string) =>
  (await storefront.ask('query($t:String!){customer(customerAccessToken:$t){email}}', {t: token})).customer?.email;

describe('sign-in', () => {
  // The first row shows that the case of the address does not matter. A wrong password and an
  // unknown address share one code, so the answer does not tell which was wrong; a blocked account
  // has its own code.
  test.each([
    ['ASHA@velmora.example', password, []],
    ['asha@velmora.example', 'wrong', [{code: 'UNIDENTIFIED_CUSTOMER'}]],
    ['nobody@velmora.example', password, [{code: 'UNIDENTIFIED_CUSTOMER'}]],
    ['blocked@velmora.example', password, [{code: 'CUSTOMER_DISABLED'}]],
  ])('%s with %s', async (email, secret, errors) => {
    const answer = await signIn(email, secret);
    expect(answer.errors).toEqual(errors);
    expect(answer.token !== undefined).toBe(errors.length === 0);
  });

  test('lasts thirty days; a renewal ends the old token', async () => {
    const {token} = await signIn('asha@velmora.example');
    const renew = (old: string) =>
      storefront
        .ask(
          'mutation($t:String!){customerAccessTokenRenew(customerAccessToken:$t){customerAccessToken{accessToken} userErrors{field}}}',
          {
            t: old,
          },
        )
        .then((data) => data.customerAccessTokenRenew);
    const renewed = (await renew(token)).customerAccessToken.accessToken;
    expect([await emailOf(token), await emailOf(renewed)]).toEqual([undefined, 'asha@velmora.example']);
    expect(await renew(token)).toEqual({customerAccessToken: null, userErrors: [{field: ['customerAccessToken']}]});
    // The clock stood still until now, so this is exactly thirty days after the renewal: the last
    // moment itself is already outside the term.
    now = new Date(now.getTime() + 30 * day);
    expect(await emailOf(renewed)).toBeUndefined();
  });

  test('by a multipass token, once', async () => {
    const use = (token: string) =>
      storefront
        .ask(
          `mutation($t:String!){customerAccessTokenCreateWithMultipass(multipassToken:$t){
            customerAccessToken{accessToken} customerUserErrors{code}}}`,
          {t: token},
        )
        .then((data) => data.customerAccessTokenCreateWithMultipass);
    const token = giveMultipassToken(storefront.shop, 'first@velmora.example');
    expect(await emailOf((await use(token)).customerAccessToken.accessToken)).toBe('first@velmora.example');
    // The same text that worked a moment ago is refused, which shows the token is spent by use and
    // not by age, as the clock has not moved.
    expect(await use(token)).toEqual({customerAccessToken: null, customerUserErrors: [{code: 'INVALID_MULTIPASS_REQUEST'}]});
  });
});

describe('registration', () => {
  // A valid registration in which a row overrides at most one field, so an error can be traced to
  // it. 'bones' has five characters, the shortest allowed; ' bones' is long enough but starts with
  // a blank. The spaced phone number is taken because blanks are removed before it is compared.
  const good = {email: 'max@velmora.example', password: 'bones', phone: '+919811111111', firstName: 'Max'};
  test.each([
    [{}, []],
    [{email: 'Asha@Velmora.example'}, [{code: 'TAKEN', field: ['input', 'email']}]],
    [{phone: '+91 98765 43210'}, [{code: 'TAKEN', field: ['input', 'phone']}]],
    [{email: 'max'}, [{code: 'INVALID', field: ['input', 'email']}]],
    [{phone: '12'}, [{code: 'INVALID', field: ['input', 'phone']}]],
    [{password: 'bone'}, [{code: 'TOO_SHORT', field: ['input', 'password']}]],
    [{password: ' bones'}, [{code: 'PASSWORD_STARTS_OR_ENDS_WITH_WHITESPACE', field: ['input', 'password']}]],
  ])('with %j', async (change, errors) => {
    const {customerCreate} = await storefront.ask(
      'mutation($input:CustomerCreateInput!){customerCreate(input:$input){customer{displayName numberOfOrders} customerUserErrors{code field}}}',
      {input: {...good, ...change}},
    );
    expect(customerCreate.customerUserErrors).toEqual(errors);
    expect(customerCreate.customer).toEqual(errors.length ? null : {displayName: 'Max', numberOfOrders: '0'});
  });
});

test('a new password ends every sign-in but the new one; a reset link works once', async () => {
  // Two sign-ins of the same customer, so that the change can be seen to end the one that made it
  // and the one that did not.
  const one = await signIn('asha@velmora.example');
  const two = await signIn('asha@velmora.example');
  const {customerUpdate} = await storefront.ask(
    `mutation($t:String!,$c:CustomerUpdateInput!){customerUpdate(customerAccessToken:$t,customer:$c){
      customer{firstName lastName} customerAccessToken{accessToken} customerUserErrors{code}}}`,
    {t: one.token, c: {password: 'new-claws', firstName: 'Usha'}},
  );
  expect(customerUpdate).toMatchObject({customer: {firstName: 'Usha', lastName: 'Rao'}, customerUserErrors: []});
  const tokens = [one.token, two.token, customerUpdate.customerAccessToken.accessToken];
  expect(await Promise.all(tokens.map(emailOf))).toEqual([undefined, undefined, 'asha@velmora.example']);

  const recover = (email: string) =>
    storefront.ask('mutation($e:String!){customerRecover(email:$e){customerUserErrors{code}}}', {e: email});
  expect(await recover('nobody@velmora.example')).toEqual({
    customerRecover: {customerUserErrors: [{code: 'UNIDENTIFIED_CUSTOMER'}]},
  });
  await recover('asha@velmora.example');
  // Takes the customer number and the reset token out of the link in what the storefront told. The
  // empty slot skips the whole match; without a link both are undefined.
  const [, number, resetToken] = /\/account\/reset\/(\d+)\/(\w+)/.exec(storefront.told.join()) ?? [];
  const reset = (id: string) =>
    storefront
      .ask(
        `mutation($id:ID!,$input:CustomerResetInput!){customerReset(id:$id,input:$input){
          customerAccessToken{accessToken} customerUserErrors{code}}}`,
        {id, input: {resetToken, password: 'third-claws'}},
      )
      .then((data) => data.customerReset.customerUserErrors);
  // The order counts here. The right token with another customer's id must fail without spending
  // it, the matching id then succeeds, and repeating that call fails since the token is used up.
  expect(await reset('gid://shopify/Customer/3002')).toEqual([{code: 'TOKEN_INVALID'}]);
  expect(await reset(`gid://shopify/Customer/${number}`)).toEqual([]);
  expect(await reset(`gid://shopify/Customer/${number}`)).toEqual([{code: 'TOKEN_INVALID'}]);
  expect((await signIn('asha@velmora.example', 'third-claws')).errors).toEqual([]);
});

describe('address book', () => {
  const create = async (token: string, address: object) =>
    (
      await storefront.ask(
        `mutation($t:String!,$a:MailingAddressInput!){customerAddressCreate(customerAccessToken:$t,address:$a){
          customerAddress{id country countryCodeV2 province provinceCode} customerUserErrors{code field}}}`,
        {t: token, a: address},
      )
    ).customerAddressCreate;
  const standard = async (token: string) =>
    (await storefront.ask('query($t:String!){customer(customerAccessToken:$t){defaultAddress{id}}}', {t: token})).customer
      .defaultAddress?.id;

  // Country and province are accepted by name or by code, the country code in lower case too, and
  // both spellings come back as the same full answer. A blank inside the zip is fine, four digits
  // are not. Dubai is refused as a province of India, and an unknown country gives one error.
  test.each([
    [{country: 'India', province: 'Karnataka', zip: '560001'}, []],
    [{country: 'in', province: 'KA', zip: '560 001'}, []],
    [{country: 'IN', province: 'KA', zip: '5600'}, ['zip']],
    [{country: 'IN', province: 'Dubai', zip: '560001'}, ['province']],
    [{country: 'Atlantis'}, ['country']],
  ])('%j', async (address, wrong) => {
    const {token} = await signIn('new@velmora.example');
    const answer = await create(token, address);
    expect(answer.customerUserErrors).toEqual(wrong.map((name) => ({code: 'INVALID', field: ['address', name]})));
    if (wrong.length === 0) {
      expect(answer.customerAddress).toMatchObject({
        country: 'India',
        countryCodeV2: 'IN',
        province: 'Karnataka',
        provinceCode: 'KA',
      });
    }
  });

  test('the first address is the default, after it the newest one left', async () => {
    const {token} = await signIn('new@velmora.example');
    const ids: string[] = [];
    // Awaiting inside the loop keeps the order of creation, which decides which address is newest.
    for (const city of ['One', 'Two', 'Three']) ids.push((await create(token, {city})).customerAddress.id);
    // The keys behind the ids change with each answer, and no change is made without one.
    const [first, , third] = ids.map((id) => id.split('&')[0]!);
    expect(await standard(token)).toContain(first);
    expect(await standard(token)).not.toBe(ids[0]);
    const remove = (id: string) =>
      storefront.ask(
        `mutation($t:String!,$id:ID!){customerAddressDelete(customerAccessToken:$t,id:$id){
          deletedCustomerAddressId customerUserErrors{code}}}`,
        {t: token, id},
      );
    // An id cut off before its key is refused, though the address exists; the complete id from the
    // creation works and comes back unchanged.
    expect((await remove(first!)).customerAddressDelete.customerUserErrors).toEqual([{code: 'NOT_FOUND'}]);
    expect((await remove(ids[0]!)).customerAddressDelete.deletedCustomerAddressId).toBe(ids[0]);
    // With 'One' gone, 'Two' and 'Three' are left and the newer of them takes over as default.
    expect(await standard(token)).toContain(third);
    expect((await remove(ids[0]!)).customerAddressDelete.customerUserErrors).toEqual([{code: 'NOT_FOUND'}]);
  });

  test("nobody changes another customer's address", async () => {
    const {token} = await signIn('ravi@velmora.example');
    const {customerAddressUpdate} = await storefront.ask(
      `mutation($t:String!,$id:ID!){customerAddressUpdate(customerAccessToken:$t,id:$id,address:{city:"Pune"}){
        customerAddress{id} customerUserErrors{code}}}`,
      {t: token, id: 'gid://shopify/MailingAddress/5001?customer_access_token=1'},
    );
    // The refusal is the same as for an address that is gone, and nothing of the address is given
    // back.
    expect(customerAddressUpdate).toEqual({customerAddress: null, customerUserErrors: [{code: 'NOT_FOUND'}]});
  });
});

test('orders: newest first, with the parcels that are on their way', async () => {
  const {token} = await signIn('asha@velmora.example');
  // Without a sort key orders run from oldest to newest, so reverse puts #1014 first. Fourteen
  // orders against a page of ten leave four, hence hasNextPage.
  const {customer} = await storefront.ask(
    `query($t:String!){customer(customerAccessToken:$t){numberOfOrders orders(first:10,reverse:true){pageInfo{hasNextPage}
      nodes{id name fulfillmentStatus successfulFulfillments(first:9){trackingInfo(first:9){number}}}}}}`,
    {t: token},
  );
  expect(customer.numberOfOrders).toBe('14');
  expect(customer.orders.pageInfo.hasNextPage).toBe(true);
  expect(customer.orders.nodes.slice(0, 2)).toMatchObject([
    {name: '#1014', fulfillmentStatus: 'UNFULFILLED', successfulFulfillments: []},
    {
      name: '#1013',
      fulfillmentStatus: 'PARTIALLY_FULFILLED',
      successfulFulfillments: [{trackingInfo: [{number: expect.any(String)}]}],
    },
  ]);
  const {node} = await storefront.ask('query($id:ID!){node(id:$id){... on Order{name}}}', {id: customer.orders.nodes[1].id});
  expect(node).toEqual({name: '#1013'});
});
