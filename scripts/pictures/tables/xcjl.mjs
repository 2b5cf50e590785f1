/**
 * Gives player controls short names such as fast for player-track-next.
 */
export const icons = `
play=player-play
pause=player-pause
fast=player-track-next
full-screen=maximize
back=chevron-left
download
downloaded=circle-check
share=share-3
trash
list
photo
`;
