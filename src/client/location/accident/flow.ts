import type { InsuranceCompany } from '../../../shared/model/InsuranceCompany';
import { AnalyticsUtil } from '../../core/AnalyticsUtil';
import { ask } from '../../core/calls';
import { clientFactory } from '../../core/MyFactoryImpl';
import { MyRPC } from '../../core/MyRPC';
import { type Param, param } from '../../core/params';
import { Toast } from '../../core/ui/dialog/Toast';
import { fromQuickClaimParam } from '../params';

/** For each party that can make the choice: what its row shows while the picker is open, and what was picked. */
export interface Choice<T> {
  readonly asked: readonly Param<string>[];
  readonly chosen: readonly Param<T>[];
}

export const insurerChoice: Choice<InsuranceCompany> = {
  asked: [1, 2, 3].map((party) => param(`InsuranceSelectComponentView${party}`, 'SetupSelectInsuranceView')),
  chosen: [1, 2, 3].map((party) => param(`Component${party}`, 'SetupSelectInsuranceView')),
};

export const responsibilityChoice: Choice<number> = {
  asked: [1, 2].map((party) => param(`AC_Responsibility${party}`, 'SetupSelectResponseBilityView')),
  chosen: [1, 2].map((party) => param(`Bility${party}`, 'SetupSelectResponseBilityView')),
};

/** A step of the report is counted for the screen from which the report was begun. */
export function countStep(fromQuickClaim: string, fromMap: string): void {
  const [category, step] = clientFactory.getParam(fromQuickClaimParam)
    ? ['快撤快赔', fromQuickClaim]
    : ['路上', fromMap];
  AnalyticsUtil.trackEventChecked(category, '点击', `${category}-事故报案-${step}`);
}

/**
 * Whether the server's clock stands within the hours, such as "8:30" to "19:00", or `isBegun` finds a case that may be
 * finished at any hour. Else the user is told the hours.
 */
export async function isWithinHours(opens: string, closes: string, isBegun = async () => false): Promise<boolean> {
  const look = async () => {
    const clock = (await MyRPC.user().getCurrentTime())?.slice(11, 16) ?? '';
    return (clock >= opens.padStart(5, '0') && clock < closes) || isBegun();
  };
  const isOpen = await ask(look(), { wait: true, canBeTakenBack: true });
  if (isOpen?.value === false) {
    Toast.make(`每天${opens} ~ ${closes}之间可以快撤快赔，其他时间段请呼叫122`, 3000).show();
  }
  return isOpen?.value === true;
}
