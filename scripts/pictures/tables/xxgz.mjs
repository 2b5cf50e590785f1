/**
 * Names two icons, calendar and clock, without renaming either.
 */
export const icons = `
calendar
clock
`;
