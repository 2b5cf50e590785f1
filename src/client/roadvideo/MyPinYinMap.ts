/** Road names that sort wrongly by the usual reading of their characters: name to syllables with tone digits. */
const polyphones: ReadonlyMap<string, string> = new Map([['长滩大道', 'chang2tan1da4dao4']]);

export const MyPinYinMap = {
  getPolyphoneOverrides: () => polyphones,
};
