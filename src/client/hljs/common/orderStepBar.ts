import { stepBar } from '../../core/ui/form/stepBar';

/** How much of the way from a bought mirror to an activated one is done. */
export const orderStepBar = (stepsDone: number) => stepBar(['购买', '提货安装', '激活'], stepsDone + 1, stepsDone);
