/**
 * Lists icons and pictures around a calculator, a gift and a phone, as text alone. Every picture
 * combines a ready style, a colour and a glyph, so no scenes are needed here.
 */
export const icons = `
map-pin
message
photo
calculator
send
`;

export const pictures = `
2.0/bx/js.png                           44      soft       amber   calculator
2.0/bx/gift.png                         18      plain      red     gift
2.0/bx/xiala.png                        24      plain      ink     chevron-down
2.0/bx/jia.png                          24      plain      ink     plus
2.0/bx/ph01.png                         48      soft       green   phone
chexianfuwu/tishi.png                   38      inset      red     alert-circle
`;
