/*
 * Draws a three-step guide to a self-service terminal and a banner for studying online. Each step
 * calls terminal with its number, a label and the cards or marks to lay in front; idCard supplies
 * the cards. The banner is built apart from these and shows a video on a laptop next to a badge.
 */
import { amber, at, blue, car, circle, city, dark, green, paper, path, rect, stroke, text } from '../parts.mjs';

export const pictures = `
2.0/pt11.jpg                            351x221 scene      -       terminalStart
2.0/pt12.jpg                            351x221 scene      -       terminalCard
2.0/pt13.jpg                            351x221 scene      -       terminalDone
2.0/pt14.png                            320x168 scene      -       study
`;

/** The self-service terminal; its screen tells the step, a card lies in front. */
const terminal = (step, label, cards) =>
  rect(0, 0, 351, 221, '#dcf0fa') +
  circle(175, 250, 130, '#c4e3f3') +
  rect(60, 30, 130, 182, '#3d5a70', 10) +
  rect(72, 42, 106, 78, paper, 5) +
  circle(125, 68, 14, blue) +
  text(125, 74, 17, step, paper, 700) +
  text(125, 106, 12.5, label, dark, 700) +
  rect(84, 134, 60, 6, '#1c2f3d', 3) +
  rect(84, 150, 82, 50, '#4f7087', 5) +
  cards;

/**
 * A card is 92 by 58 with a title and two bars for its text. It serves for the licence and the
 * bank card too, told apart by title and colour.
 */
const idCard = (x, y, title, colour) =>
  rect(x, y, 92, 58, colour, 7, 'stroke="#fff" stroke-width="2"') +
  text(x + 10, y + 20, 12, title, paper, 700, 'start') +
  rect(x + 10, y + 30, 40, 4, '#fff', 2, 'opacity=".7"') +
  rect(x + 10, y + 40, 54, 4, '#fff', 2, 'opacity=".7"');

export const scenes = {
  // Each card lies 10 further right and 44 lower than the one before. The bars of a card end 44
  // below its top, so the next card covers only the blank strip beneath them. Reversing the order
  // would hide titles instead.
  terminalStart: () =>
    terminal(
      '1',
      '实名认证',
      idCard(222, 60, '身份证', blue) + idCard(232, 104, '驾驶证', '#d17b00') + idCard(242, 148, '银行卡', green),
    ),
  // The card at 100, 146 overlaps the reader, whose top is at 150. The arrow's tip at x = 214
  // stops 22 short of the card's right edge.
  terminalCard: () =>
    terminal(
      '2',
      '放上证件',
      idCard(100, 146, '身份证', blue) + stroke('M262 175H214M228 161 214 175 228 189', blue, 6),
    ),
  terminalDone: ({ glyph }) =>
    terminal(
      '3',
      '刷银行卡',
      idCard(100, 146, '银行卡', green) + circle(268, 110, 36, green) + glyph('check', 268, 110, 44, '#fff', 5),
    ),
  // The play mark at 130, 78 is the middle of the white screen, which starts at 53, 33 and
  // measures 154 by 90. Only the backdrop follows the size; the rest is placed for 320 by 168.
  study: ({ w, h, glyph }) =>
    rect(0, 0, w, h, blue, 10) +
    at(0, 18, w / 390, city()) +
    rect(46, 26, 168, 104, dark, 10) +
    rect(53, 33, 154, 90, '#eef8fd', 5) +
    at(66, 72, 0.5, car('#2b9ddd')) +
    at(134, 72, 0.5, car(amber)) +
    circle(130, 78, 22, '#fff', 'opacity=".9"') +
    path('M123 66 143 78 123 90Z', blue) +
    rect(100, 130, 60, 8, dark, 3) +
    circle(258, 76, 38, '#ffd36b') +
    text(258, 89, 33, '-3', '#7a4f00', 700) +
    glyph('school', 258, 138, 34, '#fff'),
};
