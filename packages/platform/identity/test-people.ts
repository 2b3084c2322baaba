/** The accounts that the stand-ins know. The first is a customer of the local shop, the second is new to it. */
export const testPeople = [
  {email: 'asha@velmora.example', given_name: 'Asha', family_name: 'Rao', name: 'Asha Rao'},
  {email: 'meera@velmora.example', given_name: 'Meera', family_name: 'Iyer', name: 'Meera Iyer'},
];

export type TestPerson = (typeof testPeople)[number];

export const tokenOf = ({email}: TestPerson): string => `local-account.${email}`;
