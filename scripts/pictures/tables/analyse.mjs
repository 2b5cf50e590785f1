/**
 * Rows for PNG tiles of 52 × 48 on the screen, so each file is drawn at 156 × 144 pixels.
 */
export const pictures = `
tile/jdc-analyse.png                    52x48   tile       sky     car
tile/jsy-analyse.png                    52x48   tile       amber   steering-wheel
tile/highoccur-analyse.png              52x48   tile       red     flame
tile/drunkdriving-analyse.png           52x48   tile       violet  glass-full
tile/wffx.png                           52x48   tile       sky     car
`;
