/**
 * Rows for the round pictures 0 to 13. The single size makes each a square, so the ellipse of
 * `soft` becomes a circle 40 wide with an icon of 22 in it. Rows 0 and 9 look the same but need a
 * row each, because a row stands for one file.
 */
export const pictures = `
cjg/0.svg                               40      soft       sky     address-book
cjg/1.svg                               40      soft       green   file-plus
cjg/2.svg                               40      soft       teal    file-arrow-right
cjg/3.svg                               40      soft       green   badge-ad
cjg/4.svg                               40      soft       teal    arrows-exchange
cjg/5.svg                               40      soft       green   certificate
cjg/6.svg                               40      soft       violet  users
cjg/7.svg                               40      soft       amber   rosette-discount-check
cjg/8.svg                               40      soft       red     copy-x
cjg/9.svg                               40      soft       sky     address-book
cjg/10.svg                              40      soft       green   id
cjg/11.svg                              40      soft       teal    refresh
cjg/12.svg                              40      soft       violet  restore
cjg/13.svg                              40      soft       amber   calendar-repeat
`;
