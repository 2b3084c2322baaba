/**
 * Lists the reasons a shopper can give for a return, by category, and numbers the finer ones from
 * their parent's id, so that reason 1 has 101 and 102.
 */
const reason = (clickpostReasonId: number, name: string, issues?: string[]) => ({
  name,
  clickpostReasonId,
  subReasons: issues?.map((text, index) => ({'Reason Id': clickpostReasonId * 100 + index + 1, Reasons: text})),
});

/**
 * Shared by both categories, so its ids are the same in each.
 */
const wrongItem = reason(3, 'I received the wrong item', ['Another product came', 'Another size or flavour came']);

/** "food" stands for all that the shop takes back only as an exception. */
export const returnReasons: Record<string, ReturnType<typeof reason>[]> = {
  'non-food': [
    reason(1, 'The size does not fit', ['Too small', 'Too large']),
    reason(2, 'The item is damaged', ['It arrived broken', 'A part is missing', 'It broke at first use']),
    wrongItem,
    reason(4, 'My pet does not like it'),
  ],
  food: [reason(5, 'The pack is damaged', ['The seal is open', 'The pack is torn']), wrongItem, reason(6, 'It has expired')],
};
