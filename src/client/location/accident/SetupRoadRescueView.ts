import type { UploadAccidentRequest } from '../../../shared/model/UploadAccidentRequest';
import { LastRoadRescuePhoneNo, rescuePhoneStore } from '../../../store/LastRoadRescuePhoneNo';
import { quietly } from '../../core/calls';
import { MyRPC } from '../../core/MyRPC';
import { dialable } from '../../core/ui/dialable';
import { OneTapCallView } from './OneTapCallView';

/** Whoever stands at the roadside gets through to somebody: a number that can't be dialled counts as none. */
const usable = (phoneno: string | null | undefined) => (phoneno && dialable.test(phoneno) ? phoneno : null);

/** Calls the road rescue. The phone remembers its number, for a breakdown where there is no network. */
export class SetupRoadRescueView extends OneTapCallView {
  protected override readonly locatingText = '正在定位...';
  protected override number = usable(rescuePhoneStore.load()?.phoneno) ?? '122';
  private serverNumber: string | undefined;

  override getTitle() {
    return '道路救援';
  }

  override init(): void {
    super.init();
    quietly(MyRPC.road().getRoadRescuePhoneNo(), (answer) => {
      const phoneno = usable(answer);
      if (!phoneno) return;
      this.serverNumber = phoneno;
      rescuePhoneStore.save(Object.assign(rescuePhoneStore.load() ?? new LastRoadRescuePhoneNo(), { phoneno }));
    });
  }

  protected override report(request: UploadAccidentRequest): void {
    quietly(MyRPC.road().uploadRoadRescue(request));
    this.number = this.serverNumber ?? this.number;
  }
}
