import type { HljsInsurance } from '../../shared/model/HljsInsurance';
import type { HljsRegisterData } from '../../shared/model/HljsRegisterData';
import type { OrderDetail } from '../../shared/model/hljs/OrderDetail';
import { param } from '../core/params';
import { HljsPlace } from '../places';

/** The order that is being activated, or was. */
export const activeOrderParam = param<OrderDetail>(HljsPlace.key, 'SetupHljsActiveView');
/** The order whose installation is reported. */
export const installOrderParam = param<OrderDetail>(HljsPlace.key, 'OrderDetailAZView');
/** An order that was bought under another account. */
export const foreignOrderParam = param<OrderDetail>(HljsPlace.key, 'SetupHljsBugMessageView');
/** False for a mirror that is activated; otherwise its code is shown. */
export const showActiveCodeParam = param<boolean>('ShowActiveCode', 'SetupHljsActiveView');

interface TypedOwner {
  readonly owner: HljsRegisterData;
  /** Only one of the forms asks for it. */
  readonly plateType?: string;
  readonly showsOtherDriver?: boolean;
}
/** The form for the owner's data while the user chooses an insurer. */
export const ownerFormParam = param<TypedOwner>('HljsData', 'SetupHljsRegisterInfoView');
export const insurerParam = param<HljsInsurance>('HljsinsruanceCompany', 'SetupHljsInsuranceView');

/** The photos of the vehicle licence and of the driving licence, as Base64 JPEG. */
export const licencePhotoParams = [
  param<string>('HljsImg1', 'SetupHljsTakePicView'),
  param<string>('HljsImg2', 'SetupHljsTakePicView'),
] as const;
/** Which of the two is looked at: 1 or 2. */
export const shownPhotoParam = param<number>('HljsImgType', 'SetupHljsPicView');
