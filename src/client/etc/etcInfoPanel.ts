import { html } from 'lit-html';
import { EtcCarType } from '../../shared/_enum/EtcCarType';
import type { EtcSummary } from '../../shared/model/EtcSummary';
import { detailCard } from '../core/ui/list/detailCard';
import { balanceLines, yuan } from './amounts';

/** How an account stands, and what passing costs. `classCode` is a code of `EtcCarType`, where it is to be shown. */
export function etcInfoPanel(account: EtcSummary, classCode: string | null = null) {
  const carType = EtcCarType.fromCode(classCode);
  return html`${detailCard(balanceLines(account))}
    ${detailCard([
      ['车辆类型', carType?.name ?? '-'],
      ['按次收费', carType ? `￥${carType.price}/次` : '-'],
      ['年优惠票', yuan(account.amountA)],
    ])}`;
}
