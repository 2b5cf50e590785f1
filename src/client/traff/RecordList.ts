import { type TraffRecord, WflxEnum } from '../../shared/model/TraffRecords';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { PullList } from '../core/ui/list/PullList';
import { type TraffRecordRow, traffRecordView } from './common/traffRecordView';
import { surveilDetailPanel } from './surveilDetailPanel';

interface RecordListOptions {
  /** The violations stand on a licence already. */
  readonly isLicence: boolean;
  readonly texts: (record: TraffRecord) => Pick<TraffRecordRow, 'time' | 'place' | 'behaviour' | 'summary'>;
  readonly unfolds?: (record: TraffRecord) => boolean;
  readonly countTap: () => void;
}

/** Lists that share it have one violation unfolded between them. */
export interface Unfolded {
  record?: TraffRecord | undefined;
}

const isNotForApp = ({ wflx }: TraffRecord) => wflx === WflxEnum.本系统不支持确认解档.code;

/** Violations of which one may be unfolded. It knows no screen, so that the next visit can show it as it was left. */
export class RecordList {
  private readonly options: RecordListOptions;
  private readonly unfolded: Unfolded;
  private readonly list = new PullList({});
  private records: readonly TraffRecord[] = [];

  constructor(options: RecordListOptions, unfolded: Unfolded = {}) {
    this.options = options;
    this.unfolded = unfolded;
  }

  /** What can't be handled in the app stands last. */
  show(records: readonly TraffRecord[]): HTMLElement {
    this.records = records;
    const sorted = [...records.filter((record) => !isNotForApp(record)), ...records.filter(isNotForApp)];
    return this.list.show(sorted, (record) => this.row(record));
  }

  private row(record: TraffRecord) {
    const { isLicence, texts, unfolds = () => true, countTap } = this.options;
    if (record === this.unfolded.record) return surveilDetailPanel(isLicence, record, () => this.unfold(undefined));
    const onTap = () => {
      countTap();
      if (unfolds(record)) this.unfold(record);
    };
    const arrow = unfolds(record) ? 'chevronDown' : undefined;
    const isOwed = record.payAmount() > 0;
    return traffRecordView({ ...texts(record), isOwed, isGrey: isNotForApp(record), arrow, onTap });
  }

  private unfold(record: TraffRecord | undefined): void {
    this.unfolded.record = record;
    const panel = this.show(this.records).querySelector('.surveilDetailPanel');
    panel?.scrollIntoView({ block: 'nearest', behavior: 'smooth' });
  }
}

/** Stands in place of the rows. The server adds its reasons in brackets: each gets a line. */
export function listMessage(text: string | null, picture: 'good-news' | 'error', retry?: () => void) {
  return noDataWidget((text ?? '').replaceAll('(', '\n('), picture, retry);
}
