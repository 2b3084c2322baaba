type Word<Text extends string> = Capitalize<Lowercase<Text>>;
type MemberName<Value extends string> = Value extends 'MODEL_3D'
  ? 'Model_3D'
  : Value extends `${infer First}_${infer Rest}`
    ? `${Word<First>}${MemberName<Rest>}`
    : Word<Value>;

/** "PICK_UP" is found as `PickUp`. */
function memberName(value: string): string {
  if (value === 'MODEL_3D') return 'Model_3D';
  return value
    .split('_')
    .map((word) => word.charAt(0) + word.slice(1).toLowerCase())
    .join('');
}

/** The table of an enumeration of the store's schema, from its values with blanks between them. */
export function members<Value extends string>(values: string): {readonly [One in Value as MemberName<One>]: One} {
  const table = values
    .trim()
    .split(/\s+/)
    .map((value) => [memberName(value), value]);
  return Object.fromEntries(table);
}
