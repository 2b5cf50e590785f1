import { codeTable } from './codeTable';

/** The photos of an accident that is judged from afar. */
export const PicMark = codeTable(
  (number: number) => ({ number }),
  {
    车辆侧前方: [1],
    车辆侧后方: [2],
    车辆碰撞部位特写: [3],
    本方车辆行驶证与当事人驾驶证: [4],
    乙方车辆行驶证与当事人驾驶证: [5],
    丙方车辆行驶证与当事人驾驶证: [6],
  },
  (by) => ({ textByNumber: by('number', 'name') }),
);
