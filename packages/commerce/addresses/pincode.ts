/** An Indian postal code has six digits. Which of them are in use, only the services know. */
export const PINCODE_LENGTH = 6;
/** An address that is typed by hand may also have five. */
export const TYPED_PINCODE_LENGTHS = [5, PINCODE_LENGTH];

/** Whether it is worth asking a service. A letter among the digits is left to its answer. */
export const isPincode = (text: unknown): text is string => typeof text === 'string' && text.length === PINCODE_LENGTH;
