/** A native object that has whatever it is asked for: what is `described`, else what `make` makes of the name. */
export const withAnyMember = (described: object, make: (name: string) => unknown): object => {
  const members = described as Record<string, unknown>;
  return new Proxy(members, {
    has: () => true,
    get(_target, name) {
      // With a "then" it would pass for a promise.
      if (typeof name === 'symbol' || name === 'then') return undefined;
      if (!(name in members)) members[name] = make(name);
      return members[name];
    },
  });
};
