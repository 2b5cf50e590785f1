import { AC_Responsibility } from '../../../shared/_enum/MyEnum';
import { AcStatus } from '../../../shared/model/remoterespy/AcInfo';

/** The words for the codes of a case. */
export const YcdzUtil = {
  /** Empty for an unknown code. */
  statusText: AcStatus.textByCode,
  /** None for an unknown code. */
  responsibilityText: AC_Responsibility.textByCode,
};
