import {createPort} from '#/platform/sdk';

/** Who the shopper is to the phone sign-in service; the shop's own customer record lies in the app storage. */
const {port, connect} = createPort('identity', {
  async signOut(): Promise<void> {},
});

export const identity = port;

/** For the entry file of a store build. */
export const connectIdentity = connect;
