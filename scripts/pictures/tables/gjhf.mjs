/**
 * Maps the icon name play to the drawing player-play.
 */
export const icons = `
play=player-play
`;
