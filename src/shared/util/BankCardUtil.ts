export const BankCardUtil = {
  /** 16 to 19 digits, of which the last checks the others. */
  isValidCardNumber(text: string) {
    if (!/^\d{16,19}$/.test(text)) return false;
    const sum = [...text].reverse().reduce((total, digit, at) => {
      const value = Number(digit) * (at % 2 ? 2 : 1);
      return total + (value > 9 ? value - 9 : value);
    }, 0);
    return sum % 10 === 0;
  },
};
