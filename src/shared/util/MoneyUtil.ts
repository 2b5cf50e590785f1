/** Amounts as texts, without a currency sign. The server counts in fen, people read yuan. */
export const MoneyUtil = {
  /** "12345" gives "123.45". */
  formatFenAsYuan(fen: string | number) {
    return hundredth(fen, 2);
  },

  /** Whole yuan, rounded half up. */
  formatFenAsWholeYuan(fen: string | number) {
    return hundredth(fen, 0);
  },

  formatYuan(yuan: number) {
    return yuan.toFixed(2).replace('-0.00', '0.00');
  },

  /** By way of the digits: 19.99 times 100 is not 1999. None for a text that is no whole number of fen. */
  yuanToFen(text: string): number | null {
    const [, whole, fraction = ''] = /^(\d+)(?:\.(\d{0,2}))?$/.exec(text) ?? [];
    return whole ? Number(whole + fraction.padEnd(2, '0')) : null;
  },

  /** An amount of yuan as a user may type it: at least 1, at most two decimals. */
  isValidAmount(text: string) {
    return /^[1-9]\d{0,10}(\.\d{0,2})?$/.test(text);
  },
};

/** Counts in whole numbers: a fraction could miss the half by a hair and be rounded the wrong way. */
function hundredth(amount: string | number, decimals: number) {
  const [, sign, whole, fraction = ''] = /^(-?)(\d+)(?:\.(\d*))?$/.exec(`${amount}`) ?? [];
  if (!whole) throw new Error(`Not an amount: ${amount}`);
  const unit = 10n ** BigInt(fraction.length + 2 - decimals);
  const rounded = (BigInt(whole + fraction) + unit / 2n) / unit;
  const digits = `${rounded}`.padStart(decimals + 1, '0');
  const end = digits.length - decimals;
  return (rounded ? sign : '') + digits.slice(0, end) + (decimals ? `.${digits.slice(end)}` : '');
}
