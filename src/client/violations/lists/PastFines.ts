/*
 * Shows violations that were handed to the constructor, so query() asks the server for nothing but
 * the explanation of their group. The rows go to the list first, and the explanation follows when
 * it arrives.
 */
import type { WfxwDetailInfo } from '../../../shared/model/WfxwDetailInfo';
import { ask } from '../../core/calls';
import { clientFactory } from '../../core/MyFactoryImpl';
import { MyRPC } from '../../core/MyRPC';
import { TraffPlace } from '../../places';
import type { ViolationList } from '../ViolationList';
import { Fines } from './Fines';

/** What the user's own vehicle was charged with in the past, of one kind of behaviour. */
export class PastFines extends Fines {
  override readonly title = '历史违法明细';
  private readonly violations: readonly WfxwDetailInfo[];

  constructor(violations: readonly WfxwDetailInfo[]) {
    super();
    this.violations = violations;
  }

  leave(): void {
    clientFactory.goBackTo(new TraffPlace('SetupViolationsHistoryView'));
  }

  async query(list: ViolationList): Promise<void> {
    const { violations } = this;
    const explain = list.showHistory(violations);
    // The group's name is read from the first violation, so an empty list has nothing to ask
    // about.
    if (!violations.length) return;
    await ask(MyRPC.analyse().queryWfxwExplanation(violations[0]!.groupName), {
      keep: (rows) => explain(rows?.[0]?.get('explanation') ?? ''),
    });
  }
}
