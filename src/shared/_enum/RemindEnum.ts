import { codeTable } from './codeTable';

/** The services that have reminders. Their codes are without "_close". */
export const RemindEnum = codeTable((code: string, groupId: number) => ({ code, groupId }), {
  车辆违章: ['clwz', 2],
  驾驶证: ['jszxx', 4],
  行车记录: ['xcjl', 3],
  ETC查询缴纳: ['etc', 9],
  快撤快赔: ['ycdz', 10],
  车辆保险: ['clbx', 8],
  互联驾驶: ['hljs', 12],
  限行管制: ['xxgz', 13],
  学习减分: ['xxmf', 16],
  拍违停: ['pwt', 14],
  位置查询: ['wzcx', 18],
  车辆年检: ['clnj', 19],
  知道: ['zd', 21],
  驾驶证换证: ['jszhz', 22],
});
