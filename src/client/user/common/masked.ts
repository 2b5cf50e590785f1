/*
 * Sends each kind of personal number through the same masking helper, with its own pair of counts;
 * missing numbers go there too.
 */
import { StringUtil } from '../../core/util/StringUtil';

/* Personal numbers as the screens show them. */

export const maskedLicenceNo = (number: string | null | undefined) => StringUtil.maskMiddle(number, 5, 5);
export const maskedArchiveNo = (number: string | null | undefined) => StringUtil.maskMiddle(number, 4, 4);
export const maskedPhoneNo = (number: string | null | undefined) => StringUtil.maskMiddle(number, 3, 4);
