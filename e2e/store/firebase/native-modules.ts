/** Firebase's native modules, silent. Its JavaScript asks each which methods it has, so they are named here. */
const METHODS: Record<string, string> = {
  App: 'eventsNotifyReady eventsAddListener eventsRemoveListener',
  Utils: '',
  Analytics: 'logEvent setUserId setUserProperty getAppInstanceId',
  Auth: 'addAuthStateListener addIdTokenListener configureAuthDomain signOut',
  Crashlytics: 'log recordError',
  Perf: 'startTrace stopTrace',
  Config: 'setDefaults fetchAndActivate',
  Messaging:
    'getToken getAPNSToken subscribeToTopic unsubscribeFromTopic signalBackgroundMessageHandlerSet getInitialNotification',
};

const ANSWERS: Record<string, unknown> = {
  getToken: 'push-token',
  getAPNSToken: 'apple-token',
  setDefaults: {result: true, constants: {values: {}}},
  fetchAndActivate: {result: true, constants: {values: {}}},
};

interface Messages {
  /** The push message whose tap has started the app. */
  tapped: object;
  /** Those to which the app subscribes. */
  topics: string[];
}

export function firebaseModules({tapped, topics}: Messages) {
  const described: Record<string, (...args: string[]) => unknown> = {
    getInitialNotification: () => tapped,
    subscribeToTopic: (topic) => void topics.push(topic!),
  };
  const answerTo =
    (method: string) =>
    async (...args: string[]) =>
      described[method]?.(...args) ?? ANSWERS[method] ?? null;
  const silent = (methods: string) => {
    const names = ['addListener', 'removeListeners', ...methods.split(' ').filter(Boolean)];
    return Object.fromEntries(names.map((name) => [name, answerTo(name)]));
  };
  return Object.fromEntries(Object.entries(METHODS).map(([name, methods]) => [`NativeRNFBTurbo${name}`, silent(methods)]));
}
