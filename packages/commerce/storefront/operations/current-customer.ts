import type * as Storefront from '@shopify/hydrogen-react/storefront-api-types';
import {pagedQueryHook, queryHook} from '../operation-hooks';

export interface GetCurrentUserVariables {
  customerAccessToken: string;
  /** The metafields that the caller wants to know. */
  identifiers: Storefront.HasMetafieldsIdentifier[];
}

export interface GetCurrentUserData {
  /** Null when the sign-in has ended. */
  customer: {
    id: string;
    firstName?: string | null;
    email?: string | null;
    tags: string[];
    phone?: string | null;
    numberOfOrders: string;
    /** One for each identifier, in their order; null where the customer has none. */
    metafields: ({namespace: string; key: string; value: string} | null)[];
  } | null;
}

export const GetCurrentUserDocument = `
query GetCurrentUser($customerAccessToken: String!, $identifiers: [HasMetafieldsIdentifier!]!) {
  customer(customerAccessToken: $customerAccessToken) {
    id
    firstName
    email
    tags
    phone
    numberOfOrders
    metafields(identifiers: $identifiers) {namespace key value}
  }
}
`;

export const useGetCurrentUserQuery = queryHook<GetCurrentUserData, GetCurrentUserVariables>(
  'GetCurrentUser',
  GetCurrentUserDocument,
);
export const useInfiniteGetCurrentUserQuery = pagedQueryHook<GetCurrentUserData, GetCurrentUserVariables>(
  'GetCurrentUser',
  GetCurrentUserDocument,
);
