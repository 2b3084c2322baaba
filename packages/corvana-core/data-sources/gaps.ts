import {isRecord} from '#/platform/values/is-record';

/** An edge without its node stands for nothing either. */
const isGap = (entry: unknown) => !isRecord(entry) || ('node' in entry && entry.node === null);

/**
 * For damaged answers: a null in a list of records costs that entry, and not the section or the page that reads it. Takes
 * such entries out of a fresh answer, in place. Lists of texts and numbers stay, since there a place can have a meaning.
 */
export function dropGaps<Answer>(answer: Answer, isChecked: (list: string) => boolean = () => true): Answer {
  function drop(value: unknown, name: string): void {
    if (!isRecord(value)) return;
    if (Array.isArray(value) && isChecked(name) && value.every((entry) => isRecord(entry) || entry === null)) {
      value.splice(0, value.length, ...value.filter((entry) => !isGap(entry)));
    }
    for (const [key, member] of Object.entries(value)) drop(member, Array.isArray(value) ? '' : key);
  }
  drop(answer, '');
  return answer;
}
