/**
 * A number as people copy it: in groups, with dashes, in full-width characters, with marks that nobody sees. Letters, digits
 * and the stars of a masked number stay; "+" is the beginning of a country's code.
 */
export const plainNumber = (text: string) => text.normalize('NFKC').replace(/[^\p{L}\d*+]/gu, '');

/** Without the country's code, which no other number may lose: a mirror's serial number begins with 86, too. */
export const phoneNumber = (text: string) => plainNumber(text).replace(/^(?:\+|00)86|^86(?=1\d{10}$)/, '');
