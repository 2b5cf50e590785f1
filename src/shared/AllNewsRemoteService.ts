import { NewsCardWidthArticle } from './model/NewsCardWidthArticle';
import { list, nullableBool, text } from './rpc/record';
import { always, method, service } from './rpc/service';

/** Times are written "yyyy-MM-dd HH:mm:ss". */
export const AllNewsRemoteService = service('AllNewsRemoteService', 'allnews', '0AA441455CED956899089F23BDB69D27', {
  /** (time of the oldest card held, first and last two digits of the region code) */
  getNewsCards: method(
    [text, always(nullableBool, true), text, text],
    list(() => NewsCardWidthArticle),
  ),
  /** (time of a card held, true for older cards and false for newer ones, region code, service code) */
  getServiceNewsCards: method(
    [text, nullableBool, text, text],
    list(() => NewsCardWidthArticle),
  ),
});
