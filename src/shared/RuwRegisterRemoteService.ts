import { DictResponseData } from './model/DictResponseData';
import { RuwMsg } from './model/RuwMsg';
import { nullableInt, nullableLong, text } from './rpc/record';
import { always, method, service } from './rpc/service';

export const RuwRegisterRemoteService = service(
  'RuwRegisterRemoteService',
  'ruwrg',
  'B0B935E3C3749BE458498C810E24848C',
  {
    /** (serial number) An answer without one means that the given one is wrong. */
    checkRuwMsgByImei: method([text], () => RuwMsg),
    loadRuwDictResponseData: method([always(text, 'insurance')], () => DictResponseData),
    /** (user id, phone, plate) */
    loadRuwMsg: method([nullableInt, text, text], () => RuwMsg),
    /** (serial number) Null when none is registered. */
    loadRuwMsgByImei: method([text], () => RuwMsg),
    /**
     * (record id or null, user id, phone, serial number; owner's licence number, archive number and name;
     * plate, vehicle identification code, plate type; second driver's name, phone, licence number and
     * archive number; insurer's code) Answers -200, -201 or -202 when another user holds the phone and
     * plate, the phone, or the plate.
     */
    registerRuw: method(
      [nullableLong, nullableInt, text, text, text, text, text, text, text, text, text, text, text, text, text],
      nullableInt,
    ),
  },
);
