import {withName} from '../../onboarding/page-texts';
import {concatStringsWithAnd} from '../shared';

/** The verb is changed before the names go in, which stay as they are. */
export function welcomeSentence(petNames: string[], title?: string): string {
  const names = concatStringsWithAnd(petNames);
  const verb = petNames.length > 1 ? 'are' : 'is';
  return (
    withName((title ?? '').replace(/\bis\b/, verb), names) ||
    `Pawsome! ${names} ${verb} now part of the Velmora fam! \u2665\uFE0F`
  );
}
