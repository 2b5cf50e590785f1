import { send } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { Dialogs } from '../core/ui/dialog/Dialogs';

type Text = string | null;
export type Vehicle = readonly [hphm: Text, hpzl: Text, clsbdh: Text];

/* Whether the licence or the vehicle may take part. If not, or if the server can't say, the user has been told. */

export const licenceMayStudy = (licenceNo: Text, archiveNo: Text) => check(licenceNo, archiveNo, [null, null, null]);

export const vehicleMayStudy = (vehicle: Vehicle) => check(null, null, vehicle);

async function check(licenceNo: Text, archiveNo: Text, vehicle: Vehicle): Promise<boolean> {
  const reply = await send(() => MyRPC.traff().XxmfCheckData(licenceNo, archiveNo, ...vehicle), {
    wait: '信息提交...',
    canBeTakenBack: true,
  });
  if (!reply) return false;
  const refusal = refusalOf(reply.value);
  if (refusal !== null) Dialogs.alert('', refusal);
  return refusal === null;
}

/** The reply is null, a refusal in the server's own words, or "vehicle has taken part#when#licence has#when". */
function refusalOf(reply: Text): Text {
  if (!reply?.includes('#')) return reply;
  const [vehicle, vehicleDay, licence, licenceDay = ''] = reply.split('#');
  if (vehicle === '1')
    return `一台机动车在一个自然年内只可以处理一笔3分(含)以下电子眼违法，您上次参加是在${vehicleDay}`;
  return licence === '1' ? `驾驶证一个记分周期内只可参加一次，您上次参加是在${licenceDay}` : null;
}
