/**
 * Names the two icons phone and message as plain text, one a line.
 */
export const icons = `
phone
`;
