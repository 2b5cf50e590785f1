/*
 * Lists the icons and pictures for traffic violations and draws two marks, a small bank sign and a
 * round red stamp. The stamp is written mostly as raw SVG because its lettering follows a curve.
 */
import { paper, path, rect, red, text } from '../parts.mjs';

export const icons = `
alert-triangle
map-pin
photo
`;

export const pictures = `
traff/violation/driverLicense.png       24      plain      amber   id
traff/violation/BankCard.png            24      plain      sky     credit-card
traff/violation/unionPay.png            36x24   scene      -       bankMark
traff/seal/807301.png                   120     scene      -       seal
traff/bar/deal.png                      28      plain      sky     receipt-yuan
traff/bar/phote.png                     28      plain      sky     photo
traff/bar/position.png                  28      plain      sky     map-pin
`;

export const scenes = {
  // The width sets the centre of the text, but the baseline at 17 suits only the height of 24.
  bankMark: ({ w, h }) => rect(0, 0, w, h, '#0f7c80', 4) + text(w / 2, 17, 13, '银联', paper, 700),
  // Only the outer circle follows w; the curve, the texts and the star are fixed for 120. The path
  // ring has no stroke and serves purely as the baseline of the curved text, which finds it by id.
  // It runs clockwise over the top around a centre near 60, 60 and is about 172 long. The
  // lettering is held to 138 and anchored at its halfway point, so it sits evenly with free ends
  // on both sides.
  seal: ({ w }) =>
    `<g fill="none" stroke="${red}" opacity=".85"><circle cx="${w / 2}" cy="${w / 2}" r="${w / 2 - 3}" stroke-width="3"/><path id="ring" d="M21 78A43 43 0 1 1 99 78" stroke="none"/></g>` +
    `<g fill="${red}" opacity=".85" font-family="'Noto Serif CJK SC', serif" font-weight="700"><text font-size="12"><textPath href="#ring" startOffset="50%" text-anchor="middle" textLength="138">Vessa市交管局江左大队</textPath></text>` +
    `<text x="60" y="94" font-size="10.5" text-anchor="middle">处罚专用章</text>${path('M60 41l4.7 14.400h15.200l-12.3 8.9 4.7 14.5-12.3-9-12.3 9 4.7-14.5-12.3-8.900h15.200z', red)}</g>`,
};
