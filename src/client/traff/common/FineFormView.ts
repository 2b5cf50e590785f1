import { shell } from '../../../platform/shell';
import type { TraffRecord } from '../../../shared/model/TraffRecords';
import { Toast } from '../../core/ui/dialog/Toast';
import { FormView } from '../../core/ui/view/FormView';
import { paidFromParam } from '../../pay/params';
import { TraffPlace } from '../../places';

/** A form that orders a fine. With yesterday's late fee it leads back to where today's is asked for. */
export abstract class FineFormView extends FormView {
  protected abstract readonly fine: TraffRecord | null;

  protected leadBack(): void {
    this.clientFactory.goBackTo(this.param(paidFromParam) ?? new TraffPlace('SetupSurveilListView'));
  }

  override onLoad(): void {
    super.onLoad();
    this.checkDay();
    const onResume = () => isBusy() || this.checkDay();
    this.atEnd(shell.listen('resume', onResume));
  }

  /** False when the user is led back. Each form asks once more before it orders. */
  protected checkDay(): boolean {
    if (!this.fine?.isOutdated()) return true;
    Toast.make('滞纳金每天更新，请重新办理', 3000).show();
    this.afterSlide(() => this.leadBack());
    return false;
  }
}

/** An order on its way goes on, and so does who is typing. */
const isBusy = () =>
  document.querySelector('.MessageDialog [role=status]') !== null || document.activeElement instanceof HTMLInputElement;
