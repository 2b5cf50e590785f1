/*
 * Lists the icons and pictures for vehicle and licence queries and draws the sample documents that
 * show where a number is printed. Two scenes hand their size straight to ready drawings in
 * parts.mjs. The other three call form with a title, label and value pairs and the index of the
 * row that matters.
 */
import { drivingLicence, form, vehicleLicence } from '../parts.mjs';

export const icons = `
alert-circle
map-pin
photo
plus
share=share-3
trash
`;

/**
 * Columns are parted by runs of spaces and do not sit at fixed positions: the long path of
 * note.png pushes its size further right than in the other rows. A path must therefore contain no
 * space.
 */
export const pictures = `
tile/traff_jdc_ysd.png                  52x48   tile       green   map-pin
tile/traff_jdc_sf.png                   52x48   tile       amber   receipt-yuan
tile/traff_jsz_zt.png                   52x48   tile       sky     zoom-question

traff/jdc/jingcha.png                   33x35   pin        action  shield-check

traff/veh/editVeh/save.png              20      plain      white   device-floppy

traff/veh/SetupQuerySurveilView/note.png    15  plain      action  info-circle
traff/jdc/figure.png                    57x50   tile       sky     car
traff/jdc/clock.png                     12x11   plain      ink     clock
traff/jsz/figure.png                    57x50   tile       amber   id
traff/jsz/refreshA.png                  38      inset      action  refresh

2.0/dabh.jpg                            319x215 scene      -       archiveNumber
2.0/clsbhlw.jpg                         319x215 scene      -       vehicleCode
sample/vehicle-licence.svg              319x215 scene      -       vehicleLicence
sample/driving-licence.svg              319x215 scene      -       drivingLicence
sample/decision-number.svg              319x215 scene      -       decisionNumber
`;

export const scenes = {
  // The key and the imported function share a name, but a key creates no variable, so the call
  // reaches the import and does not recurse.
  vehicleLicence: ({ w, h }) => vehicleLicence(w, h),
  drivingLicence: ({ w, h }) => drivingLicence(w, h),
  // The index counts from zero, so 1 points to the file number, the row this scene is named for.
  // The last argument is a pale tint.
  archiveNumber: ({ w, h }) =>
    form(
      w,
      h,
      '机动车驾驶证副页',
      [
        ['姓名', '王小路'],
        ['档案编号', '807300123456'],
        ['记录', '请于有效期届满前换证'],
      ],
      1,
      '#f3faf6',
    ),
  // Index 2 points to the identification code, where all but the last six digits are masked. The
  // row below it asks for just those six, so the two must agree.
  vehicleCode: ({ w, h }) =>
    form(
      w,
      h,
      '机动车行驶证',
      [
        ['号牌号码', '奥A12345'],
        ['车辆类型', '小型轿车'],
        ['车辆识别代号', '***********123456'],
        ['', '填写最后六位'],
      ],
      2,
      '#f3f8fc',
    ),
  // Index 0 points to the number of the decision. No tint is passed, so form uses its own default.
  // If a row is added above the marked one in these scenes, the index has to move with it.
  decisionNumber: ({ w, h }) =>
    form(
      w,
      h,
      '公安交通管理处罚决定书',
      [
        ['编号', '8073011234567890'],
        ['被处罚人', '王小路'],
        ['车辆牌号', '奥A12345'],
      ],
      0,
    ),
};
