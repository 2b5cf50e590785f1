/*
 * Lists a few small road-video glyphs and draws two full-screen guides and one map thumbnail. Both
 * guides pass a title and their own content to helpOverlay, which adds the background and a
 * closing button, and both use cameraView for the street pictures. The imported sky is a function
 * that defines a gradient; it is not the colour word sky found in tables of pictures.
 */
import { amber, at, blue, car, dark, line, paper, quiet, rect, sky, street, text, townMap, trip } from '../parts.mjs';

export const icons = `
camera=device-cctv
plus
`;

export const pictures = `
guide/zhiying01.jpg                     390x844 scene      -       helpCamera
guide/zhiying02.jpg                     390x844 scene      -       helpDistricts

route/roadvideo/video.png               20      plain      action  video
route/roadvideo/pic.png                 20      plain      action  photo
route/roadvideo/share02.png             20      plain      action  share-3
route/roadvideo/arrow.png               20x10   plain      faint   chevron-down
route/roadvideo/myroute.png             120x90  scene      -       savedRoad
`;

/**
 * Works on a fixed screen of 390 by 844. The gradient gets the id sky, and the first rect fills
 * itself through url(#sky), so the two names must change together. The button is 160 wide from x =
 * 115, which centres it on 195, and it is drawn after the content, so content reaching below y =
 * 714 would be covered by it.
 */
const helpOverlay = (title, content) =>
  `<defs>${sky('sky', '#0a5c8a', '#06324c')}</defs>${rect(0, 0, 390, 844, 'url(#sky)')}` +
  text(195, 120, 26, title, paper, 700) +
  content +
  rect(115, 714, 160, 46, 'none', 23, 'stroke="#fff" stroke-width="1.5"') +
  text(195, 743, 17, '知道了', paper, 700);

/**
 * The inner svg moves the origin to x, y and cuts off what leaves the box, so a car cannot spill
 * over the frame. Cars scale with the width: about 0.76 at 320 and 0.22 at 94.
 */
const cameraView = (x, y, w, h) =>
  `<svg x="${x}" y="${y}" width="${w}" height="${h}">${street(w, h)}${at(w * 0.2, h * 0.5, w / 420, car('#2b9ddd'))}${at(w * 0.56, h * 0.62, w / 420, car(amber))}</svg>`;

export const scenes = {
  // Four slots, 65 wide and 76 apart, run from x = 47 to 340. k = 0 is falsy, so the first slot is
  // filled and shows a photo, and the other three show a plus. The glyph's x of 79.5 is the slot's
  // left edge plus half its width.
  helpCamera: ({ glyph }) =>
    helpOverlay(
      '看路口，存路况',
      cameraView(35, 170, 320, 200) +
        glyph('swipe-left', 195, 420, 48, '#fff') +
        text(195, 476, 18, '左右滑动，看同一路口的其它方向', paper) +
        [0, 1, 2, 3]
          .map(
            (k) =>
              rect(47 + k * 76, 530, 65, 50, k ? 'none' : blue, 6, 'stroke="#fff" stroke-dasharray="4 3"') +
              glyph(k ? 'plus' : 'photo', 79.5 + k * 76, 555, 24, '#fff'),
          )
          .join('') +
        text(195, 622, 18, '点一个空格，把这幅画面存进我的路况', paper),
    ),
  // The first district is bold with a chevron pointing down, as if it were open. Rows are 54
  // apart, so the fifth one's rule lies at 440, inside the panel that ends at 470; a sixth would
  // fall outside it.
  helpDistricts: ({ glyph }) =>
    helpOverlay(
      '路况视频在这里',
      rect(35, 170, 118, 300, '#fff', 10) +
        text(94, 200, 15, '我的路况', dark, 700) +
        cameraView(47, 216, 94, 66) +
        cameraView(47, 296, 94, 66) +
        rect(165, 170, 190, 300, '#fff', 10) +
        ['江左区', '江右区', '河口区', '北湖区', '南湖区']
          .map(
            (name, k) =>
              text(183, 206 + k * 54, 16, name, dark, k ? 400 : 700, 'start') +
              glyph(k ? 'chevron-right' : 'chevron-down', 334, 200 + k * 54, 20, quiet) +
              rect(183, 224 + k * 54, 160, 1, line),
          )
          .join('') +
        glyph('hand-finger', 262, 520, 48, '#fff') +
        text(195, 580, 18, '点一个区，选择要看的路口', paper) +
        text(195, 612, 18, '存下的路况都在左边', paper),
    ),
  savedRoad: ({ w, h }) => townMap(w, h) + trip(w, h, 4),
};
