import type { SimplePlace } from '../../../sdk/SimplePlace';
import { PanelType } from '../../../shared/_enum/PanelType';
import { clientFactory } from '../../core/MyFactoryImpl';
import { paidFromParam } from '../../traff/params';
import { panelTypeParam, punishBookRecordParam, transCodeTypeParam } from '../../violations/params';

/** The payment that begins now leads back to `list`, and takes nothing over from the points study or an earlier one. */
export function beginFinePayment(list: SimplePlace | null): void {
  clientFactory.putParam(paidFromParam, list);
  clientFactory.removeParams(transCodeTypeParam, punishBookRecordParam);
  if (clientFactory.getParam(panelTypeParam) === PanelType.学习减分.code) clientFactory.putParam(panelTypeParam, null);
}
