/**
 * Most countries have no provinces, and many no postal codes. Nobody can be asked for them there. Takes the country's rows of a
 * form; where those are not known, there is no list of provinces to choose from either.
 */
export const absentFields = (rows = '{zip}'): string[] => ['province', 'zip'].filter((field) => !rows.includes(`{${field}}`));

/** An address can have been left with another country's province, which the store refuses, or its postal code. */
export function withoutAbsentFields<Address extends object>(address: Address, rows: string | undefined): Address {
  return rows ? {...address, ...Object.fromEntries(absentFields(rows).map((field) => [field, '']))} : address;
}
