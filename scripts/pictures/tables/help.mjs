/*
 * Draws the illustrations for the help answers, each 210 by 118. Six of the seven scenes pass a
 * title, three label and value pairs and the index of one row to screen, which lays them out as a
 * small app page with that row picked out in red. The seventh shows a map with a trip instead. The
 * shared shapes and colours come from parts.mjs.
 */
import { blue, dark, line, paper, path, quiet, rect, red, text, townMap, trip } from '../parts.mjs';

export const pictures = `
help/register.svg                       210x118 scene      -       helpRegister
help/password.svg                       210x118 scene      -       helpPassword
help/card.svg                           210x118 scene      -       helpCard
help/remind.svg                         210x118 scene      -       helpRemind
help/vehicle.svg                        210x118 scene      -       helpVehicle
help/pay.svg                            210x118 scene      -       helpPay
help/road.svg                           210x118 scene      -       helpRoad
`;

/** The top of one of the app's own screens, as the answers of the help show it. */
function screen(w, h, title, rows, marked) {
  // The title bar takes 26 units and a gap of 4 follows, so the rows share h - 30. At 118 with
  // three rows a step is about 29.3, and the rows start at 30, 59.3 and 88.7.
  const step = (h - 30) / rows.length;
  // The bar is a path because only its top corners are curved, following the page's radius of 8; a
  // rounded rect would curve the bottom ones too.
  return (
    rect(0, 0, w, h, '#f5f7f9', 8) +
    path(`M0 8Q0 0 8 0H${w - 8}Q${w} 0 ${w} 8V26H0Z`, blue) +
    text(w / 2, 18, 12, title, paper, 700) +
    rows
      .map(([label, value], row) => {
        const y = 30 + row * step;
        // marked counts from zero. An index outside rows would simply leave no row red.
        const chosen = row === marked;
        // Each box is 4 shorter than its step, which makes the gap between rows and leaves the
        // last box ending at 114 of 118.
        return (
          rect(8, y, w - 16, step - 4, paper, 5, chosen ? `stroke="${red}" stroke-width="1.5"` : `stroke="${line}"`) +
          text(16, y + step / 2 + 2.5, 10.5, label, quiet, 400, 'start') +
          text(w - 16, y + step / 2 + 2.5, 10.5, value, chosen ? red : dark, chosen ? 700 : 400, 'end')
        );
      })
      .join('')
  );
}

export const scenes = {
  // Index 1 marks the second row, the one with the verification code.
  helpRegister: ({ w, h }) =>
    screen(
      w,
      h,
      '注册',
      [
        ['手机号码', '138 0000 0000'],
        ['验证码', '获取验证码'],
        ['登录密码', '6-12位'],
      ],
      1,
    ),
  helpPassword: ({ w, h }) =>
    screen(
      w,
      h,
      '用户登录',
      [
        ['手机号码', '138 0000 0000'],
        ['登录密码', '••••••'],
        ['', '忘记密码'],
      ],
      2,
    ),
  helpCard: ({ w, h }) =>
    screen(
      w,
      h,
      '我',
      [
        ['我的驾照', ''],
        ['我的银行卡', '添加'],
        ['提醒设置', ''],
      ],
      1,
    ),
  // Index 0 marks the first row; a test for truthiness in screen would miss it, so the comparison
  // there has to stay strict.
  helpRemind: ({ w, h }) =>
    screen(
      w,
      h,
      '提醒设置',
      [
        ['违法提醒', '开'],
        ['年检提醒', '开'],
        ['换证提醒', '开'],
      ],
      0,
    ),
  helpVehicle: ({ w, h }) =>
    screen(
      w,
      h,
      '车辆列表',
      [
        ['我的车', '奥A12345'],
        ['关注车', '奥A67890'],
        ['', '添加收藏车辆'],
      ],
      2,
    ),
  helpPay: ({ w, h }) =>
    screen(
      w,
      h,
      '车辆违法',
      [
        ['罚￥200', '扣3分'],
        ['罚￥100', '扣0分'],
        ['', '办理'],
      ],
      2,
    ),
  // The map does not go through screen, so the clip path supplies the same corner radius of 8. Its
  // id card has to be unique within a document.
  helpRoad: ({ w, h }) =>
    `<clipPath id="card"><rect width="${w}" height="${h}" rx="8"/></clipPath><g clip-path="url(#card)">${townMap(w, h)}${trip(w, h, 5)}</g>`,
};
