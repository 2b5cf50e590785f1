// Draws every picture of the app and the icons that screens use in their markup.
// Run by hand after a change: node scripts/pictures.mjs
import { execFileSync } from 'node:child_process';
import { mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { dirname, join } from 'node:path';
import { chromium } from 'playwright';
import { findBrowser } from './prepare.mjs';
import { scenes } from './scenes.mjs';

const root = dirname(import.meta.dirname);
const folder = join(root, 'public/images');
const nodes = createRequire(import.meta.url)('@tabler/icons/tabler-nodes-outline.json');

/** Pixels of a PNG or JPG for one on the screen. */
const density = { png: 3, jpg: 2 };

// Path, size on the screen, shape and its colour, then the icon (or one character, or a scene).
// The table is the whole folder: a file that it doesn't name is removed.
const table = `
logo.svg                                96      scene      -       logo
logo.png                                192     scene      -       startImage
logo1.png                               96      scene      -       logo
logo02.png                              55      scene      -       mirrorLogo
gg01.png                                370x110 scene      -       banner
2.0/fx.png                              100     scene      -       startImage
2.0/vurovereewm.png                     200     scene      -       mirrorCode

tile/btn-jtwfcx.svg                     52x48   tile       sky     car
tile/btn-jszywbl.svg                    52x48   tile       amber   id
tile/btn-etc.svg                        52x48   tile       teal    credit-card-pay
tile/btn-jjggxx.svg                     52x48   tile       green   news
tile/btn-xcjl.svg                       52x48   tile       violet  video
tile/btn-rbcx.svg                       52x48   tile       sky     umbrella
tile/btn-kckp.svg                       52x48   tile       amber   map-pin-check
tile/btn-hljs.svg                       52x48   tile       teal    steering-wheel
tile/btn-ycdz.svg                       52x48   tile       red     car-crash
tile/btn-xxgz.svg                       52x48   tile       violet  road-off
tile/btn-ssp.svg                        52x48   tile       red     camera-pin
tile/btn-xxmf.svg                       52x48   tile       teal    school
tile/btn-jhhsj.svg                      52x48   tile       sky     qrcode
tile/btn-wzcx.svg                       52x48   tile       green   current-location
tile/btn-gjhf.svg                       52x48   tile       violet  route
tile/btn-clnj.svg                       52x48   tile       green   clipboard-check
tile/btn-jszhz.svg                      52x48   tile       amber   calendar-repeat
tile/btn-jtzx.svg                       52x48   tile       red     speakerphone
tile/btn-cjg.svg                        52x48   tile       sky     building-bank
tile/traff_jdc_ysd.svg                  52x48   tile       green   map-pin
tile/traff_jdc_sf.svg                   52x48   tile       amber   receipt-yuan
tile/traff_jsz_zt.svg                   52x48   tile       sky     zoom-question
tile/jdc-analyse.svg                    52x48   tile       sky     car
tile/jsy-analyse.svg                    52x48   tile       amber   steering-wheel
tile/highoccur-analyse.svg              52x48   tile       red     flame
tile/drunkdriving-analyse.svg           52x48   tile       violet  glass-full
tile/wffx.svg                           52x48   tile       sky     car
tile/user_myBusiness_info_clwz.svg      52x48   tile       sky     car
tile/user_myBusiness_info_clbx.svg      52x48   tile       green   umbrella
tile/user_myBusiness_info_etc.svg       52x48   tile       teal    credit-card-pay
tile/user_myBusiness_info_jsz.svg       52x48   tile       amber   id
tile/user_myBusiness_info_jtwf.svg      52x48   tile       red     receipt-yuan
tile/user_myBusiness_info_xxmf.svg      52x48   tile       teal    school
tile/user_myBusiness_info_preorder.svg  52x48   tile       violet  shopping-cart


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

state/good-news.svg                     150     scene      -       goodNews
state/success.svg                       104     state      green   check
state/failed.svg                        104     state      red     x
state/pending.svg                       104     state      amber   hourglass
state/offline.svg                       104     state      amber   wifi-off
state/error.svg                         104     state      amber   refresh-alert
state/empty.svg                         104     state      ink     inbox
state/not-found.svg                     104     state      ink     search-off
state/no-photo.svg                      104     state      ink     camera-off
state/no-video.svg                      104     state      ink     video-off
state/no-order.svg                      104     state      ink     shopping-cart-off
state/no-licence.svg                    104     state      amber   id-off
state/no-message.svg                    104     state      ink     message-off

guide/maker.svg                         183x10  scene      -       maker
guide/zhiying01.jpg                     390x844 scene      -       helpCamera
guide/zhiying02.jpg                     390x844 scene      -       helpDistricts

core/agreeA.png                         18      box        action  check
core/agreeB.png                         18      plain      faint   square
core/deleteA.png                        24      plain      ink     trash
core/deleteA-1.png                      24      plain      ink     trash
core/divide.png                         1x20    bar        line    -
load2.png                               12      plain      action  loader-2
2.0/core/loading.png                    15      plain      action  loader-2
2.0/core/loading01.png                  20      plain      action  loader-2
2.0/core/shareA.png                     20      plain      ink     share-3
2.0/core/deleteA.png                    20      plain      ink     trash
2.0/core/search.png                     20      plain      white   search
2.0/core/fdj.png                        18      plain      ink     search
2.0/core/fs.png                         20      plain      white   send
2.0/core/input.png                      20      plain      ink     pencil
2.0/core/wenhao.png                     20      plain      action  help-circle
2.0/core/close.png                      14      plain      ink     x
2.0/core/close01.png                    11      plain      ink     x
2.0/core/gth01.png                      16      disc       amber   exclamation-mark
2.0/core/gou04.png                      18      disc       green   check
2.0/core/gou07.png                      22      disc       green   check
2.0/core/cha01.png                      22      disc       red     x
2.0/core/choseA.png                     16      disc       green   check
2.0/core/choseB.png                     16      plain      faint   circle
2.0/core/jiantouzuo.png                 24      plain      white   arrow-left
2.0/core/jiantouyou.png                 24      plain      white   arrow-right
2.0/core/nophoto.png                    177x41  scene      -       noPhoto
2.0/core/dingwei.png                    38      pin@16,34  red     -
2.0/core/dingwei01.png                  38      pin@16,34  action  -
2.0/core/dingwei02.png                  38      here       action  -
2.0/core/weizhi.png                     38      disc       action  car
2.0/core/qi.png                         28x30   pin@12,29  green   起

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
2.0/lsh/daolu.png                       45      button     amber   car-crane
2.0/lsh/daoluB.png                      45      disc       amber   car-crane
2.0/lsh/xsh.png                         45      button     sky     stack-2
2.0/lsh/xshB.png                        45      disc       sky     stack-2
2.0/lsh/shipin.png                      20      disc       sky     video
2.0/lsh/zhongduan.png                   24x30   pin        teal    -
2.0/lsh/zhixiang.png                    53      heading    action  -
2.0/lsh/baijiantou.png                  9x7     solid      white   player-play
2.0/lsh/dingwei.png                     38      key        ink     current-location
2.0/lsh/dw01.png                        12x16   plain      green   map-pin
2.0/lsh/xiangji.png                     17x15   plain      action  camera
2.0/lsh/cha.png                         14      plain      ink     x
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

2.0/icon/wb.png                         45      disc       red     brand-weibo
2.0/icon/qq.png                         45      disc       action  brand-qq
2.0/icon/wx.png                         45      disc       green   brand-wechat
2.0/icon/pyq.png                        45      disc       teal    aperture
xclk/weixin.png                         61      disc       green   brand-wechat
xclk/QQ.png                             61      disc       action  brand-qq

xclk/gzh.png                            35      drop       ink     barrier-block
xclk/gzh.png.png                        35      drop       ink     barrier-block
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
xclk/closeA.png                         29      disc       ink     x
xclk/shuoming.png                       18x17   plain      action  info-circle
xclk/sudu.png                           21x15   plain      action  gauge
xclk/zhishi1.png                        15      plain      white   route
xclk/jiantouyou.png                     60      inset      action  arrow-right
xclk/share7.png                         50      inset      action  share-3
xclk/picture1.png                       348x289 scene      -       recordRoute
xclk/picture2.png                       384x200 scene      -       shareTrip

mapcontrol/zoomIn.png                   18x17   plain      white   plus
mapcontrol/zoomOut.png                  18x6    plain      white   minus
mapcontrol/mylocation.png               33x35   heading    action  -
mapcontrol/mylocation01.png             17x18   here       action  -
marker/wf.png                           33x35   pin        red     camera
traff/jdc/jingcha.png                   33x35   pin        action  shield-check

2.0/other/touxiang.png                  48      soft       sky     shield-check
2.0/other/mrtouxiang.png                48      soft       sky     user
user/gesturepassword/touxiang.png       52x49   soft       sky     user
user/gesturepassword/ss01.png           63      ring       faint   -
user/gesturepassword/ss02.png           63      dot        action  -
user/gesturepassword/ss03.png           63      dot        red     -
user/03.png                             24      plain      sky     car
user/04.png                             24      plain      amber   id
user/del01.png                          14x20   plain      white   trash
user/del02.png                          14x20   plain      red     trash
user/carList/chetubiao.png              36      soft       sky     car
user/carList/del1B.png                  24      plain      red     trash
user/carList/saveCarB.png               20      plain      faint   device-floppy
traff/veh/editVeh/save.png              20      plain      white   device-floppy

remind/head.png                         36      soft       sky     car
remind/violationservice.png             44      soft       sky     car
remind/licenseservice.png               44      soft       amber   id
remind/carservice.png                   44      soft       green   car-garage
remind/otherservice.png                 44      soft       violet  apps
remind/defalutremind.png                44      soft       teal    bell

home2/jiantou01.png                     6x12    plain      faint   chevron-right
home2/jiantou02.png                     6x12    plain      action  chevron-right
analyse/jdc.png                         47x44   tile       sky     car
analyse/jsy.png                         47x44   tile       amber   steering-wheel
analyse/gaofa.png                       47x44   tile       red     flame
analyse/jiujia.png                      47x44   tile       violet  glass-full
analyse/highviolationlistitem.png       17x23   plain      action  map-pin
2.0/analyse/highviolationlistitem.png   12x20   plain      faint   chevron-right
2.0/analyse/guide.png                   24      plain      action  info-circle

traff/veh/SetupQuerySurveilView/note.png    15  plain      action  info-circle
traff/veh/SetupQuerySurveilView/query.png   20  plain      white   search
traff/veh/SetupQuerySurveilView/queryB.png  20  plain      faint   search
traff/surveilList/tag.png               6x34    bar        action  -
traff/surveilList/jsz.png               36      soft       amber   id
traff/surveilphoto/nophoto.png          177x41  scene      -       noPhoto
traff/violation/driverLicense.png       24      plain      amber   id
traff/violation/BankCard.png            24      plain      sky     credit-card
traff/violation/unionPay.png            36x24   scene      -       bankMark
traff/seal/807301.png                   120     scene      -       seal
traff/jdc/figure.png                    57x50   tile       sky     car
traff/jdc/clock.png                     12x11   plain      ink     clock
traff/jsz/figure.png                    57x50   tile       amber   id
traff/jsz/jszzt.png                     53x49   tile       sky     zoom-question
traff/jsz/refreshA.png                  38      inset      action  refresh
traff/jsz/refreshB.png                  38      inset      faint   refresh
traff/bar/add.png                       28      plain      sky     plus
traff/bar/vehicle.png                   28      plain      sky     car
traff/bar/share.png                     28      plain      sky     share-3
traff/bar/deal.png                      28      plain      sky     receipt-yuan
traff/bar/more.png                      28      plain      sky     dots
traff/bar/detail.png                    28      plain      sky     list-details
traff/bar/driver.png                    28      plain      sky     steering-wheel
traff/bar/often.png                     28      plain      sky     flame
traff/bar/drunk.png                     28      plain      sky     glass-full
traff/bar/phote.png                     28      plain      sky     photo
traff/bar/position.png                  28      plain      sky     map-pin

2.0/bx/js.png                           44      soft       amber   calculator
2.0/bx/gift.png                         18      plain      red     gift
2.0/bx/xiala.png                        24      plain      ink     chevron-down
2.0/bx/jia.png                          24      plain      ink     plus
2.0/bx/ph01.png                         48      soft       green   phone
chexianfuwu/tishi.png                   38      inset      red     alert-circle
route/roadvideo/video.png               20      plain      action  video
route/roadvideo/pic.png                 20      plain      action  photo
route/roadvideo/share02.png             20      plain      action  share-3
route/roadvideo/arrow.png               20x10   plain      faint   chevron-down
route/roadvideo/addraodline.png         65x50   slot       faint   plus
route/roadvideo/myroute.png             120x90  scene      -       savedRoad

2.0/dabh.jpg                            319x215 scene      -       archiveNumber
2.0/clsbhlw.jpg                         319x215 scene      -       vehicleCode
2.0/pt04.jpg                            240     scene      -       crashFront
2.0/pt05.jpg                            240     scene      -       crashRear
2.0/pt06.jpg                            240     scene      -       crashDetail
2.0/pt10.jpg                            240     scene      -       papers
2.0/pt11.jpg                            351x221 scene      -       terminalStart
2.0/pt12.jpg                            351x221 scene      -       terminalCard
2.0/pt13.jpg                            351x221 scene      -       terminalDone
2.0/pt14.png                            320x168 scene      -       study
sample/parked-front.svg                 320x200 scene      -       parkedFront
sample/parked-plate.svg                 320x200 scene      -       parkedPlate
sample/parked-rear.svg                  320x200 scene      -       parkedRear
sample/crash-front.svg                  320x200 scene      -       crashFront
sample/crash-rear.svg                   320x200 scene      -       crashRear
sample/crash-detail.svg                 320x200 scene      -       crashDetail
sample/vehicle-licence.svg              319x215 scene      -       vehicleLicence
sample/driving-licence.svg              319x215 scene      -       drivingLicence
sample/decision-number.svg              319x215 scene      -       decisionNumber
sample/mirror-serial.svg                319x215 scene      -       mirrorSerial
sample/mirror-code.svg                  319x215 scene      -       mirrorActivation
help/register.svg                       210x118 scene      -       helpRegister
help/password.svg                       210x118 scene      -       helpPassword
help/card.svg                           210x118 scene      -       helpCard
help/remind.svg                         210x118 scene      -       helpRemind
help/vehicle.svg                        210x118 scene      -       helpVehicle
help/pay.svg                            210x118 scene      -       helpPay
help/road.svg                           210x118 scene      -       helpRoad
`;

// Icons that screens put into their own markup; "name=icon" where the screen's word is the better one.
const inlineIcons = `
back=chevron-left chevron-right chevron-down chevron-up close=x check search camera photo map-pin alert-triangle
wifi-off phone message user car license=id home map=map-pin-2 book plus trash refresh share=share-3 bell shield-check
credit-card lock eye eye-off calendar edit keyboard microphone info-circle help-circle clock
circle-check star
`;

const tokens = readFileSync(join(root, 'src/client/core/ui/tokens.css'), 'utf8');
const token = (name) => new RegExp(`--${name}: (#\\w+)`).exec(tokens)[1];

/** Each colour: for strokes, for soft grounds, and for solid grounds under white lines when that isn't the first. */
const colours = {
  action: [token('sky-500'), token('sky-50')],
  sky: [token('sky-700'), token('sky-100'), token('sky-500')],
  green: [token('green-600'), token('green-50')],
  amber: [token('amber-600'), token('amber-50'), '#d17b00'],
  red: [token('red-600'), token('red-50')],
  violet: [token('violet-600'), token('violet-50')],
  teal: [token('teal-600'), token('teal-50')],
  ink: [token('ink-600'), token('ink-100')],
  faint: [token('ink-400'), token('ink-50')],
  line: [token('ink-200')],
  white: [token('white')],
};

/** The icon's lines as one path; each begins at an absolute point. */
const lines = (icon) => {
  if (!nodes[icon]) throw new Error(`No icon "${icon}"`);
  return nodes[icon].map(([, { d }]) => d).join('');
};
const round = (number) => Math.round(number * 100) / 100;
const stroked = (colour, width) =>
  `fill="none" stroke="${colour}" stroke-width="${round(width)}" stroke-linecap="round" stroke-linejoin="round"`;

/** An icon (or a character) in the middle of a point; the stroke is given in pixels of the screen. */
function glyph(icon, x, y, size, colour, stroke = 1.9) {
  if (icon === '-') return `<circle cx="${x}" cy="${y}" r="${round(size * 0.28)}" fill="${colour}"/>`;
  if (!nodes[icon] && icon.length === 1) {
    const style = `font-family="system-ui, sans-serif" font-weight="700" font-size="${size}" text-anchor="middle"`;
    return `<text x="${x}" y="${round(y + size * 0.36)}" fill="${colour}" ${style}>${icon}</text>`;
  }
  const scale = size / 24;
  const place = `translate(${round(x - size / 2)} ${round(y - size / 2)}) scale(${round(scale)})`;
  return `<path transform="${place}" ${stroked(colour, stroke / scale)} d="${lines(icon)}"/>`;
}

/** Every shape draws into w × h; `box` is the space that the icon's lines take in their 24 × 24 grid. */
const shapes = {
  /** The icon alone, as large as the picture. */
  plain({ w, h, icon, main, box, fill = 'none' }) {
    const stroke = Math.max(1.3, Math.min(w, h) / 13);
    const scale = Math.min((w - stroke) / (box.width || 0.01), (h - stroke) / (box.height || 0.01));
    const x = (w - box.width * scale) / 2 - box.x * scale;
    const y = (h - box.height * scale) / 2 - box.y * scale;
    const place = `translate(${round(x)} ${round(y)}) scale(${round(scale)})`;
    const look = stroked(main, stroke / scale).replace('none', fill);
    return `<path transform="${place}" ${look} d="${lines(icon)}"/>`;
  },
  solid: (picture) => shapes.plain({ ...picture, fill: picture.main }),
  /** The icon alone with space around it: the picture is the whole button. */
  inset: ({ w, h, icon, main }) => glyph(icon, w / 2, h / 2, 24, main),
  key: (picture) => `<rect width="100%" height="100%" fill="#fff"/>${shapes.inset(picture)}`,
  tile: ({ w, h, icon, main, soft }) =>
    `<rect width="${w}" height="${h}" rx="${round(h * 0.29)}" fill="${soft}"/>` +
    glyph(icon, w / 2, h / 2, round(h * 0.56), main),
  soft: ({ w, h, icon, main, soft }) =>
    `<ellipse cx="${w / 2}" cy="${h / 2}" rx="${w / 2}" ry="${h / 2}" fill="${soft}"/>` +
    glyph(icon, w / 2, h / 2, round(h * 0.55), main),
  state: ({ w, h, icon, main, soft }) =>
    `<circle cx="${w / 2}" cy="${h / 2}" r="${w / 2}" fill="${soft}"/>${glyph(icon, w / 2, h / 2, 54, main, 3.4)}`,
  disc: ({ w, h, icon, solid }) =>
    `<circle cx="${w / 2}" cy="${h / 2}" r="${w / 2}" fill="${solid}"/>` +
    glyph(icon, w / 2, h / 2, round(w * 0.6), '#fff', Math.max(1.6, w / 22)),
  button: ({ w, h, icon, main }) =>
    `<circle cx="${w / 2}" cy="${h / 2}" r="${w / 2 - 0.5}" fill="#fff" stroke="${token('ink-200')}"/>` +
    glyph(icon, w / 2, h / 2, round(w * 0.56), main, 2),
  box: ({ w, icon, main }) =>
    `<rect width="${w}" height="${w}" rx="${round(w * 0.22)}" fill="${main}"/>${glyph(icon, w / 2, w / 2, w * 0.8, '#fff')}`,
  slot: ({ w, h, icon, main, soft }) =>
    `<rect x="1" y="1" width="${w - 2}" height="${h - 2}" rx="6" fill="${soft}" stroke="${main}" stroke-dasharray="4 3"/>` +
    glyph(icon, w / 2, h / 2, 24, main),
  bar: ({ w, h, main }) => `<rect width="${w}" height="${h}" rx="${w / 2}" fill="${main}"/>`,

  /** A map pin; its tip is the point that the map anchors. */
  pin({ w, h, icon, solid, tip = [w / 2, h - 1] }) {
    const [x, y] = tip;
    const r = Math.min(x - 1, w - x - 1, y * 0.4);
    const centre = r + 1;
    const slope = Math.acos(r / (y - centre));
    const side = r * Math.sin(slope);
    const height = centre + r * Math.cos(slope);
    const arc = `A${round(r)} ${round(r)} 0 1 1 ${round(x + side)} ${round(height)}Z`;
    return (
      `<path d="M${x} ${y}L${round(x - side)} ${round(height)}${arc}" fill="${solid}" stroke="#fff" stroke-linejoin="round"/>` +
      glyph(icon, x, round(centre), round(r * 1.25), '#fff', Math.max(1.4, r / 9))
    );
  },
  /** A map sign whose lower right corner is on the point. Filled: told by others; white: the user's own. */
  drop({ w, h, icon, main, solid, ground = solid, ink = '#fff' }) {
    const size = Math.min(w, h);
    const r = size / 2 - 1;
    const [x, y] = [w - size / 2, h - size / 2];
    const shape = `M${w - 1} ${h - 1}H${x}A${r} ${r} 0 1 1 ${w - 1} ${y}Z`;
    const edge = ground === solid ? '#fff' : main;
    return (
      `<path d="${shape}" fill="${ground}" stroke="${edge}" stroke-width="1.5" stroke-linejoin="round"/>` +
      glyph(icon, x, y, round(size * 0.6), ink, 1.8)
    );
  },
  own: (picture) => shapes.drop({ ...picture, ground: '#fff', ink: picture.main }),

  /** Where the user is; with a heading it points up and the map turns it. */
  here: ({ w, h, main }) =>
    `<circle cx="${w / 2}" cy="${h / 2}" r="${w / 2}" fill="${main}" opacity=".2"/>` +
    `<circle cx="${w / 2}" cy="${h / 2}" r="${round(w * 0.24)}" fill="${main}" stroke="#fff" stroke-width="${round(w / 14)}"/>`,
  heading: ({ w, h, main }) =>
    `<circle cx="${w / 2}" cy="${h / 2}" r="${w / 2}" fill="${main}" opacity=".2"/>` +
    `<circle cx="${w / 2}" cy="${h / 2}" r="${round(w * 0.34)}" fill="#fff"/>` +
    `<path transform="translate(${w / 2} ${h / 2}) scale(${round(w / 100)})" d="M0 -27L19 19L0 10L-19 19Z" fill="${main}"/>`,

  /** The points of the unlock pattern. */
  ring: ({ w, main }) =>
    `<circle cx="${w / 2}" cy="${w / 2}" r="${w / 2 - 1.5}" fill="#fff" stroke="${main}" stroke-width="1.5"/>`,
  dot: ({ w, main, soft }) =>
    `<circle cx="${w / 2}" cy="${w / 2}" r="${w / 2 - 1.5}" fill="${soft}" stroke="${main}" stroke-width="2"/>` +
    `<circle cx="${w / 2}" cy="${w / 2}" r="${w / 6}" fill="${main}"/>`,
  scene: ({ w, h, icon }) => scenes[icon]({ w, h, glyph }),
};

const pictures = table
  .trim()
  .split(/\n+/)
  .map((row) => {
    const [path, size, look, colour, icon] = row.split(/ +/);
    const [w, h = w] = size.split('x').map(Number);
    const [shape, tip] = look.split('@');
    const [main, soft, solid = main] = colours[colour] ?? [];
    return { path, w, h, shape, tip: tip?.split(',').map(Number), main, soft, solid, icon };
  });

const browser = await chromium.launch({ executablePath: findBrowser() });
const page = await browser.newPage();

const used = [...new Set(pictures.filter(({ shape }) => /plain|solid/.test(shape)).map(({ icon }) => icon))];
await page.setContent(`<svg>${used.map((icon) => `<path d="${lines(icon)}"/>`).join('')}</svg>`);
const boxes = await page.evaluate(() =>
  [...document.querySelectorAll('path')].map((path) => {
    const { x, y, width, height } = path.getBBox();
    return { x, y, width, height };
  }),
);

for (const picture of pictures) {
  const { path, w, h, shape, icon } = picture;
  const drawing = shapes[shape]({ ...picture, box: boxes[used.indexOf(icon)] });
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${w}" height="${h}" viewBox="0 0 ${w} ${h}">${drawing}</svg>\n`;
  const file = join(folder, path);
  mkdirSync(dirname(file), { recursive: true });
  const kind = path.split('.').at(-1);
  writeFileSync(file, kind === 'svg' ? svg : await photograph(svg, w, h, kind));
}
await browser.close();

/** The drawing as the content of a PNG or JPG file. */
async function photograph(svg, w, h, kind) {
  const address = await page.evaluate(
    async ({ svg, width, height, type }) => {
      const image = new Image(width, height);
      image.src = `data:image/svg+xml,${encodeURIComponent(svg)}`;
      await image.decode();
      const canvas = Object.assign(document.createElement('canvas'), { width, height });
      canvas.getContext('2d').drawImage(image, 0, 0, width, height);
      return canvas.toDataURL(type, 0.85);
    },
    { svg, width: w * density[kind], height: h * density[kind], type: kind === 'jpg' ? 'image/jpeg' : 'image/png' },
  );
  return Buffer.from(address.split(',')[1], 'base64');
}

const known = new Set(pictures.map(({ path }) => join(folder, path)));
for (const entry of readdirSync(folder, { recursive: true, withFileTypes: true })) {
  const file = join(entry.parentPath, entry.name);
  if (entry.isFile() && !known.has(file)) rmSync(file);
}

const camelCase = (name) => name.replace(/-(\w)/g, (_, letter) => letter.toUpperCase());
const rows = inlineIcons
  .trim()
  .split(/\s+/)
  .map((entry) => {
    const [name, icon = name] = entry.split('=');
    return `  ${camelCase(name)}: '${lines(icon)}',`;
  });
const module = join(root, 'src/client/core/ui/icons.ts');
writeFileSync(
  module,
  `// Written by scripts/pictures.mjs, which has the list of icons.
import { html, type TemplateResult } from 'lit-html';

const paths = {
${rows.join('\n')}
};

const draw = (path: string) =>
  html\`<svg class="icon" width="24" height="24" viewBox="0 0 24 24" fill="none" stroke="currentColor" stroke-width="1.75" stroke-linecap="round" stroke-linejoin="round" aria-hidden="true"><path d=\${path} /></svg>\`;

/** Icons for a screen's own markup: \`\${icon.search}\`. The text's colour is theirs; CSS may give another size. */
export const icon = Object.fromEntries(Object.entries(paths).map(([name, path]) => [name, draw(path)])) as Record<
  keyof typeof paths,
  TemplateResult
>;
`,
);
execFileSync('npx', ['biome', 'format', '--write', module], { cwd: root });
