import type { PreordersQueryResponse } from '../../shared/model/preorders/PreordersQueryResponse';
import { param } from '../core/params';

/** The booking that is paid for or shown: the server's answer with what the user typed. */
export const preorderParam = param<PreordersQueryResponse>('PreordersQueryResponse', 'SetupPreOrderQueryView');
/** What the form held when it was left: it is filled with them once. */
export const typedNameParam = param<string>('username', 'SetupPreOrderQueryView');
export const typedPhoneParam = param<string>('userphoneno', 'SetupPreOrderQueryView');
export const typedPlateParam = param<string>('userplate', 'SetupPreOrderQueryView');
