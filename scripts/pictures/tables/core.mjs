/*
 * Holds the general icons and pictures as plain-text tables and draws the ones that need a
 * composition of their own. Each row of pictures gives a path, a size, a style, a colour and a
 * subject. Where the style is scene, the subject is a key of scenes, and that function builds the
 * SVG markup as a string from the shapes of parts.mjs. The row's size reaches it as w and h, and
 * glyph puts a named icon into the drawing. Strings are joined in painting order, so a later shape
 * covers an earlier one.
 */
import { at, blue, car, circle, city, green, mirrorShape, paper, path, rect, stroke, text } from '../parts.mjs';

/**
 * A line with = gives an icon a name that differs from its drawing: in close=x, x is the drawing,
 * the same word that the last column of pictures uses for state/failed.svg.
 */
export const icons = `
bell
book
check
chevron-down
chevron-right
chevron-up
close=x
help-circle
home
keyboard
map=map-pin-2
refresh
search
user
`;

/**
 * A size is one number for a square or width x height, such as 370x110. A dash fills a column that
 * has no value, so a row keeps its five columns. The subject can also be a single character, as in
 * the row for qi.png. A scene may serve several rows: startImage draws both a 192 and a 100
 * square, so its measures must stay shares of w.
 */
export const pictures = `
logo.svg                                96      scene      -       logo
logo.png                                192     scene      -       startImage
logo1.png                               96      scene      -       logo
logo02.png                              55      scene      -       mirrorLogo
gg01.png                                370x110 scene      -       banner
2.0/fx.png                              100     scene      -       startImage
2.0/vurovereewm.png                     200     scene      -       mirrorCode

state/good-news.svg                     150     scene      -       goodNews
state/success.svg                       104     state      green   check
state/failed.svg                        104     state      red     x
state/pending.svg                       104     state      amber   hourglass
state/offline.svg                       104     state      amber   wifi-off
state/error.svg                         104     state      amber   refresh-alert
state/empty.svg                         104     state      ink     inbox
state/not-found.svg                     104     state      ink     search-off
state/search.svg                        104     state      ink     search
state/no-photo.svg                      104     state      ink     camera-off
state/no-video.svg                      104     state      ink     video-off
state/no-order.svg                      104     state      ink     shopping-cart-off
state/no-licence.svg                    104     state      amber   id-off
state/no-message.svg                    104     state      ink     message-off

core/agreeA.png                         18      box        action  check
core/agreeB.png                         18      plain      faint   square
core/add-photo.png                      30      plain      action  camera-plus
core/call.png                           36      disc       green   phone
core/site.png                           40      soft       sky     map-pin
2.0/core/choseA.png                     16      disc       green   check
2.0/core/choseB.png                     16      plain      faint   circle
2.0/core/gou07.png                      22      disc       green   check
2.0/core/cha01.png                      22      disc       red     x
2.0/core/jiantouzuo.png                 24      plain      white   arrow-left
2.0/core/jiantouyou.png                 24      plain      white   arrow-right
2.0/core/nophoto.png                    177x41  scene      -       noPhoto
2.0/core/dingwei.png                    38      pin@16,34  red     -
2.0/core/dingwei01.png                  38      pin@16,34  action  -
2.0/core/dingwei02.png                  38      here       action  -
2.0/core/weizhi.png                     38      disc       action  car
2.0/core/qi.png                         28x30   pin@12,29  green   起

2.0/icon/wb.png                         45      disc       red     brand-weibo
2.0/icon/qq.png                         45      disc       action  brand-qq
2.0/icon/wx.png                         45      disc       green   brand-wechat
2.0/icon/pyq.png                        45      disc       teal    aperture

mapcontrol/zoomIn.png                   18x17   plain      ink     plus
mapcontrol/zoomOut.png                  18x6    plain      ink     minus
mapcontrol/mylocation.png               33x35   heading    action  -
mapcontrol/mylocation01.png             17x18   here       action  -

2.0/other/touxiang.png                  48      soft       sky     shield-check
2.0/other/mrtouxiang.png                48      soft       sky     user

traff/surveilphoto/nophoto.png          177x41  scene      -       noPhoto
`;

/** A QR code with the text "Movra": one hexadecimal number a row. */
const codeRows =
  '1fc77f 104c41 17595d 175f5d 175d5d 105a41 1fd57f 001000 17c67c 1a1bc9 1cd56a 05a7ce 06792b 00112c 1fc292 10583e 175a9a 1757e4 175d60 1043cc 1fd522';

/**
 * Renaming a key here means changing the last column of the scene rows above as well, since the
 * two are tied only by that word.
 */
export const scenes = {
  // Measures are shares of the width: at 96 the corner radius is 27.84, the glyph is 54 and its
  // line about 3.4 thick.
  logo: ({ w, glyph }) =>
    rect(0, 0, w, w, '#2b9ddd', w * 0.29) + glyph('shield-check', w / 2, w / 2, w * 0.5625, '#fff', w / 28),
  // Unlike logo, this passes no corner radius, so the blue fills the square to its edges.
  startImage: ({ w, glyph }) => rect(0, 0, w, w, blue) + glyph('shield-check', w / 2, w / 2, w * 0.56, '#fff', w / 28),
  // The mirror is drawn around x = 159, the middle of its bracket (148 + 11). Scaled by w / 380
  // and moved by 0.08 w, that lands at about 0.5 w, which keeps it centred at any width.
  mirrorLogo: ({ w }) =>
    rect(0, 0, w, w, '#5b46b5', w * 0.26) +
    at(w * 0.08, w * 0.24, w / 380, rect(148, 14, 22, 40, '#fff', 5) + path(mirrorShape, '#fff')) +
    at(w * 0.08, w * 0.24, w / 380, stroke('M74 118 112 76M124 118 162 76', '#a99be6', 16)),
  // The nested svg clips the city, the hill and the car to the banner's box, as inner svg elements
  // hide their overflow by default. The glyph and both texts have fixed positions that fit
  // 370x110, so another size needs new numbers.
  banner: ({ w, h, glyph }) =>
    rect(0, 0, w, h, blue, 10) +
    `<svg width="${w}" height="${h}">${at(150, 20, 0.6, city())}${path(`M0 ${h - 16}Q${w / 2} ${h - 34} ${w} ${h - 16}V${h}H0Z`, '#fff', 'opacity=".2"')}${at(270, h - 54, 0.75, car('#fff'))}</svg>` +
    rect(20, 27, 52, 52, '#fff', 15, 'opacity=".2"') +
    glyph('shield-check', 46, 53, 32, '#fff', 2) +
    text(86, 51, 21, 'Lunvik', paper, 700, 'start') +
    text(86, 73, 13, '查违法、缴罚款、问交警', paper, 400, 'start'),
  // Turns codeRows into one path with a unit square for each dark cell, then scales that path to
  // the picture.
  mirrorCode: ({ w }) => {
    // The code is 21 cells wide and a QR code needs a quiet margin of 4 cells on each side, so the
    // width is split into 21 + 8 = 29 units.
    const unit = w / 29;
    // Padding to 21 digits restores the leading zeros that toString(2) drops; without it a row
    // would slide left. The row 001000, at y = 7, has 13 binary digits, so its single 1 moves to x
    // = 8 and gives M12 11h1v1h-1z. A 0 returns an empty array, which flatMap removes.
    const cells = codeRows
      .split(' ')
      .flatMap((row, y) =>
        [...Number.parseInt(row, 16).toString(2).padStart(21, '0')].flatMap((bit, x) =>
          bit === '1' ? `M${x + 4} ${y + 4}h1v1h-1z` : [],
        ),
      );
    // crispEdges turns off edge smoothing, so neighbouring cells show no pale seams when a unit is
    // not a whole number of pixels.
    return rect(0, 0, w, w, '#fff') + at(0, 0, unit, path(cells.join(''), '#000', 'shape-rendering="crispEdges"'));
  },
  // The landscape is clipped to a circle of radius 70, while the car, added after the closing g,
  // may reach beyond it. The id round must stay unique if several of these drawings share one
  // document.
  goodNews: ({ glyph }) =>
    `<clipPath id="round"><circle cx="75" cy="75" r="70"/></clipPath><g clip-path="url(#round)">` +
    rect(0, 0, 150, 150, '#e6f6ef') +
    at(0, 22, 0.39, city(green, 0.12)) +
    path('M0 104Q75 90 150 104V150H0Z', '#bfe6d3') +
    rect(0, 116, 150, 40, '#7d8b96') +
    stroke('M4 133H150', '#fff', 2.5, 'stroke-dasharray="14 10"') +
    `</g>${at(27, 78, 0.8, car('#2b9ddd'))}` +
    circle(112, 38, 21, '#fff') +
    circle(112, 38, 18, green) +
    glyph('check', 112, 38, 24, '#fff', 3),
  // The glyph follows h, but the text baseline at 26.5 is fixed for the height of 41 that both
  // rows using this scene have.
  noPhoto: ({ h, glyph }) =>
    glyph('photo-off', 42, h / 2, 28, '#8d99a5') + text(66, 26.5, 17, '暂无现场照片', '#8d99a5', 400, 'start'),
};
