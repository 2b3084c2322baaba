/** What has become of a state's secrets, at paths such as `user.accessToken`. The `id` beside a secret tells whose it is. */
import {getPath} from '#/platform/values';
import {memberOf, withMember, withoutMember} from './members';

const ownerOf = (state: object, path: string): unknown => getPath(state, `${memberOf(path)}.id`);

/** The members whose secrets have ended between two states: a customer has signed out, or another one has signed in. */
export const endedBetween = (paths: string[], before: object, after: object): string[] =>
  paths
    .filter((path) => {
      const [was, is] = [getPath(before, path), getPath(after, path)];
      return was && was !== is && !(is && ownerOf(before, path) === ownerOf(after, path));
    })
    .map(memberOf);

/** With the secret of a state. A record that names somebody else, whose end it did not take, names nobody then. */
function withOwnSecret(record: object, path: string, state: object): object {
  const owner = ownerOf(record, path);
  const isTheirs = owner === undefined || owner === ownerOf(state, path);
  return isTheirs ? withMember(record, path.split('.'), getPath(state, path)) : {...record, [memberOf(path)]: null};
}

/**
 * On a full device whoever has signed out would be back at the next start, and a renewed token be lost, which has ended the old one.
 * The record from before has room for it in the place of the old one; without whoever has left, and without all else that has
 * changed, it is shorter. Gives back what to make of that record; nothing where no secret has changed.
 */
export function leastChange<T extends object>(paths: string[], before: T, after: T): ((record: object) => object) | undefined {
  if (paths.every((path) => getPath(before, path) === getPath(after, path))) return undefined;
  const ended = endedBetween(paths, before, after);
  if (ended.length === 0) return (record) => paths.reduce((rest, path) => withOwnSecret(rest, path, after), record);
  const changed = Object.keys(after).filter((name) => before[name as keyof T] !== after[name as keyof T]);
  const none = Object.fromEntries(ended.map((name) => [name, null]));
  return (record) => ({...changed.reduce((rest, name) => withoutMember(rest, [name]), record), ...none});
}
