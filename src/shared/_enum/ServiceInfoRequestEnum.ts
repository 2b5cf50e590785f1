import { codeTable } from './codeTable';

/** The keys of the request for news of all services or of one. Times are written "yyyy-MM-dd HH:mm:ss". */
export const ServiceInfoRequestEnum = codeTable((code: string) => ({ code }), {
  用户ID: ['userid'],
  车牌号码: ['hphm'],
  手机号码: ['phoneno'],
  城市名: ['cityname'],
  城市值: ['cityvalue'],
  交管新闻缓存时间: ['Jgxwlasttime'],
  服务新闻缓存时间: ['fwxwlasttime'],
  保险经理ID: ['insureuid'],
  提醒缓存时间: ['remindlasttime'],
  保险优惠活动缓存时间: ['insuranceactivitylasttime'],
  保险车险报价缓存时间: ['insurepriceinfolasttime'],
  用户反馈缓存时间: ['adviselasttime'],
  服务类型: ['servicetype'],
  用户反馈ID组: ['adviseids'],
});
