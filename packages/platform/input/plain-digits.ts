/** Those of India's scripts, of Arabic, and of Persian and Urdu. The other nine digits follow each. */
const ZEROS = '٠۰०০੦૦୦௦౦೦൦᱐꯰';

/** Keyboards can write the digits of their own language, which no service reads. */
export const withPlainDigits = (text: string): string =>
  text.replace(/[٠-꯹]/g, (sign) => {
    for (const zero of ZEROS) {
      const digit = sign.charCodeAt(0) - zero.charCodeAt(0);
      if (digit >= 0 && digit <= 9) return String(digit);
    }
    return sign;
  });
