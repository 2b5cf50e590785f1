/**
 * Names a tick icon and share, whose drawing is share-3.
 */
export const icons = `
circle-check
share=share-3
`;
