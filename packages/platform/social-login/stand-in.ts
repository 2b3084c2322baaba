/** Plays both providers: the shopper picks a test person in `sheet.tsx`. */
import {type TestPerson, testPeople, tokenOf} from '#/platform/identity/test-people';
import {createStore} from '#/platform/state';
import type {FacebookAdapter, GoogleAdapter} from './types';

type Provider = 'Google' | 'Facebook';

/**
 * `answer` settles the promise in `ask`; without a question `asking` is undefined.
 */
export const useChooser = createStore({asking: undefined as {provider: Provider; answer(person?: TestPerson): void} | undefined});

const tokens = new Map<Provider, string>();

export function forgetAll(): void {
  tokens.clear();
  useChooser.setState({asking: undefined});
}

/** Without a person the shopper has cancelled. */
export function choose(person?: TestPerson): void {
  const {asking} = useChooser.getState();
  useChooser.setState({asking: undefined});
  asking?.answer(person);
}

/**
 * An email that no test person has finds nobody, which counts as cancelled.
 */
export const controls = {choose: (email?: string) => choose(testPeople.find((person) => person.email === email))};

async function ask(provider: Provider): Promise<string | undefined> {
  // A question that is still open ends as cancelled, or its promise would never settle: a Facebook
  // login during Google's question cancels that one.
  choose();
  const person = await new Promise<TestPerson | undefined>((answer) => useChooser.setState({asking: {provider, answer}}));
  // Only a choice writes here, so a cancelled login leaves the token of an earlier one in place.
  if (person) tokens.set(provider, tokenOf(person));
  return person && tokenOf(person);
}

export const googleStandIn: GoogleAdapter = {
  configure() {},
  isSignedIn: async () => tokens.has('Google'),
  async signIn() {
    // Holds also while it is Facebook that asks, as both share one chooser.
    if (useChooser.getState().asking) return {status: 'in-progress'};
    const idToken = await ask('Google');
    return idToken ? {idToken} : {status: 'cancelled'};
  },
  signOut: async () => void tokens.delete('Google'),
};

export const facebookStandIn: FacebookAdapter = {
  // The login tells only whether it was cancelled; the token is fetched afterwards by
  // `accessToken`.
  login: async () => ({cancelled: !(await ask('Facebook'))}),
  accessToken: async () => tokens.get('Facebook') ?? null,
};
