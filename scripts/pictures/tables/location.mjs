/*
 * Lists the many map buttons and markers for road events, and draws three pictures that no ready
 * style covers. Most rows repeat a few glyphs in several styles, so one event looks alike as a
 * button, a disc and a marker. The scene rows lead to a no-entry sign and two map views, which
 * stack townMap, trip, pins and a vehicle or position mark in that order, so that the marks stay
 * on top of the map.
 */
import { at, blue, car, circle, dark, green, path, pin, quiet, rect, red, text, townMap, trip } from '../parts.mjs';

/**
 * locate is the only renamed icon; its drawing, current-location, also serves the row of
 * 2.0/lsh/dingwei.png.
 */
export const icons = `
camera
locate=current-location
phone
trash
`;

/**
 * The ending of a path does not fix its style, so read the row before copying one. yongduB is an
 * own marker of 35, but shiguB is a disc of 45 with the glyph urgent, and the own marker of that
 * group is shiguC. Likewise yuyinB is a drop while bofangztB is own. Some drops come twice, as 35
 * squares and as 36x32, and a change of colour or glyph has to be made in both to keep them alike.
 */
export const pictures = `
2.0/lsh/yongdu01.png                    45      button     violet  traffic-lights
2.0/lsh/yongdu02.png                    45      disc       violet  traffic-lights
2.0/lsh/yongduA.png                     35      drop       violet  traffic-lights
2.0/lsh/yongduB.png                     35      own        violet  traffic-lights
2.0/lsh/shigong01.png                   45      button     amber   traffic-cone
2.0/lsh/shigong02.png                   45      disc       amber   traffic-cone
2.0/lsh/shigongA.png                    35      drop       amber   traffic-cone
2.0/lsh/shigongB.png                    35      own        amber   traffic-cone
2.0/lsh/weiting01.png                   45      button     sky     parking
2.0/lsh/weiting02.png                   45      disc       sky     parking
2.0/lsh/weitingA.png                    35      drop       sky     parking
2.0/lsh/weitingB.png                    35      own        sky     parking
2.0/lsh/weiting.png                     50x53   pin        action  P
2.0/lsh/shigu01.png                     45      button     red     car-crash
2.0/lsh/shigu02.png                     45      disc       red     car-crash
2.0/lsh/shiguA.png                      35      drop       red     car-crash
2.0/lsh/shiguC.png                      35      own        red     car-crash
2.0/lsh/yuyinB.png                      35      drop       green   microphone
2.0/lsh/bofangztB.png                   35      own        green   volume
2.0/lsh/mj.png                          35      drop       teal    photo
2.0/lsh/shigu.png                       45      button     red     urgent
2.0/lsh/shiguB.png                      45      disc       red     urgent
2.0/lsh/lkship01.png                    45      button     sky     device-cctv
2.0/lsh/lkship02.png                    45      disc       sky     device-cctv
2.0/lsh/zhongduan01.png                 45      button     teal    device-desktop
2.0/lsh/zhongduan02.png                 45      disc       teal    device-desktop
2.0/lsh/shangbao.png                    45      button     sky     speakerphone
2.0/lsh/shangbaoB.png                   45      disc       sky     speakerphone
2.0/lsh/fenxiang.png                    45      button     green   share-3
2.0/lsh/xsh.png                         45      button     sky     stack-2
2.0/lsh/xshB.png                        45      disc       sky     stack-2
2.0/lsh/shipin.png                      20      disc       sky     video
2.0/lsh/zhongduan.png                   24x30   pin        teal    -
2.0/lsh/zhixiang.png                    53      heading    action  -
2.0/lsh/baijiantou.png                  9x7     solid      white   player-play
2.0/lsh/dingwei.png                     38      key        ink     current-location
2.0/lsh/dw01.png                        12x16   plain      green   map-pin
2.0/lsh/jinzhi.png                      33      scene      -       noEntry
2.0/lsh/good.png                        22      plain      ink     thumb-up
2.0/lsh/good1.png                       22      plain      action  thumb-up
2.0/lsh/good2.png                       22      solid      action  thumb-up
2.0/lsh/talk.png                        22      plain      ink     message
2.0/lsh/talk1.png                       22      plain      action  message
2.0/lsh/share3.png                      22      plain      ink     share-3
2.0/lsh/share6.png                      22      plain      action  share-3
2.0/lsh/mai01.png                       24      plain      action  microphone
2.0/lsh/mai02.png                       24      plain      white   microphone

xclk/weixin.png                         61      disc       green   brand-wechat
xclk/QQ.png                             61      disc       action  brand-qq

xclk/gzh.png                            35      drop       ink     barrier-block
xclk/tufa01.png                         35      drop       red     alert-triangle
xclk/yuyin.png                          45      button     green   microphone
xclk/shigong2.png                       36x32   drop       amber   traffic-cone
xclk/shigu2.png                         36x32   drop       red     car-crash
xclk/yd2.png                            36x32   drop       violet  traffic-lights
xclk/weiting.png                        36x32   drop       sky     parking
xclk/shigongA.png                       35      drop       amber   traffic-cone
xclk/shiguA.png                         35      drop       red     car-crash
xclk/ydA.png                            35      drop       violet  traffic-lights
xclk/weiting01.png                      35      drop       sky     parking
xclk/xianxing.png                       35      drop       ink     road-off
xclk/qi.png                             28      pin@12,26  green   起
xclk/zhong.png                          28      pin@12,26  red     终
xclk/baijiantou.png                     9x7     solid      white   player-play
xclk/shuoming.png                       18x17   plain      action  info-circle
xclk/sudu.png                           21x15   plain      action  gauge
xclk/zhishi1.png                        15      plain      white   route
xclk/jiantouyou.png                     60      inset      action  arrow-right
xclk/share7.png                         50      inset      action  share-3
xclk/picture1.png                       348x289 scene      -       recordRoute
xclk/picture2.png                       384x200 scene      -       shareTrip

marker/wf.png                           33x35   pin        red     camera
`;

/**
 * The first two scenes compute positions from the picture's size, while the third draws on a fixed
 * area and scales the whole of it.
 */
export const scenes = {
  // Uses only w, so it expects a square. The bar is centred both ways: 0.2 + 0.6 / 2 and 0.41 +
  // 0.18 / 2 are both 0.5. At 33 the circle has a radius of 16.5 and the bar is 19.8 wide and
  // about 5.9 high.
  noEntry: ({ w }) => circle(w / 2, w / 2, w / 2, red) + rect(w * 0.2, w * 0.41, w * 0.6, w * 0.18, '#fff', 2),
  // Places are shares of the size, so the pins keep their spots on the map when it changes: at
  // 348x289 the start is near 49, 191 and the end near 299, 40. The car is lifted by a fixed 38
  // instead, because its own scale of 0.85 does not follow the picture either; a very different
  // size would need both adjusted.
  recordRoute: ({ w, h }) =>
    townMap(w, h) +
    trip(w, h, 9) +
    pin(w * 0.14, h * 0.66, green, '起') +
    pin(w * 0.86, h * 0.14, red, '终') +
    at(w * 0.36, h * 0.38 - 38, 0.85, car('#2b9ddd')),
  // Everything is laid out on an area of 575 by 300 and shrunk by w / 575. For the 384x200 row the
  // factor is about 0.668, which makes the height 200.3, just enough to cover the picture. A
  // taller picture of the same width would leave a bare strip below, as h is not used. The
  // bubble's path has three round corners; the fourth runs up to a point at 352, 154, towards the
  // position mark centred at 345, 114. The bubble spans x 352 to 544, so its two lines are centred
  // at 446.
  shareTrip: ({ w, glyph }) =>
    at(
      0,
      0,
      w / 575,
      townMap(575, 300) +
        trip(575, 300, 12) +
        pin(80, 198, green, '起') +
        circle(345, 114, 26, blue, 'stroke="#fff" stroke-width="5"') +
        glyph('navigation', 345, 111, 28, '#fff') +
        path('M368 156h160a16 16 0 0 1 16 16v56a16 16 0 0 1-16 16h-160a16 16 0 0 1-16-16v-74z', '#fff') +
        text(446, 196, 23, '我在路上', dark, 700) +
        text(446, 224, 17, '还有 12 分钟到', quiet),
    ),
};
