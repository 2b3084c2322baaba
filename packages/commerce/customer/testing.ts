import {ShopifyDataSource} from '../data-source/shopify-data-source';

export const asha = {email: 'asha@velmora.example', password: 'paws-and-claws'};

/** For the tests: the token of a customer of the local shop. */
export async function signIn(baseUrl: string, customer = asha): Promise<string> {
  const {data} = await new ShopifyDataSource({baseUrl, accessToken: 'app-token'}).customerAccessTokenCreate(customer);
  const answer = data.data as {customerAccessTokenCreate: {customerAccessToken: {accessToken: string}}};
  return answer.customerAccessTokenCreate.customerAccessToken.accessToken;
}
