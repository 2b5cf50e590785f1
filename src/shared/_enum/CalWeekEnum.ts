import { codeTable } from './codeTable';

/** Days as `Date.getDay` counts them. */
export const CalWeekEnum = codeTable(
  (day: number, shortName: string) => ({ day, shortName }),
  {
    星期日: [0, '周日'],
    星期一: [1, '周一'],
    星期二: [2, '周二'],
    星期三: [3, '周三'],
    星期四: [4, '周四'],
    星期五: [5, '周五'],
    星期六: [6, '周六'],
  },
  (by) => ({ shortNameByDay: by('day', 'shortName', () => '') }),
);
