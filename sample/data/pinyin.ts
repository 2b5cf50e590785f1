const readings =
  '青qing1云yun2白bai2金jin1长zhang3新xin1永yong3安an1德de2文wen2明ming2春chun1石shi2湖hu2山shan1林lin2桥qiao2塘tang2' +
  '港gang3泉quan2松song1杨yang2台tai2沙sha1江jiang1左zuo3区qu1右you4河he2口kou3北bei3南nan2东dong1西xi1临lin2城cheng2' +
  '古gu3渡du4柳liu3经jing1济ji4开kai1发fa1高gao1空kong1生sheng1态tai4华hua2大da4道dao4建jian4设she4中zhong1路lu4解jie3' +
  '放fang4和he2平ping2滩tan1年nian2人ren2民min2滨bin1与yu3街jie1';
const syllables = new Map(
  [...readings.matchAll(/(\p{Script=Han})(\w+)/gu)].map(([, letter, sound]) => [letter, sound]),
);

/** How a street or district is read, by the usual reading of its characters: lists are sorted by it. */
export const pinyinOf = (name: string) => [...name].map((letter) => syllables.get(letter) ?? letter).join('');
