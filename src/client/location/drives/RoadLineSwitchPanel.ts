import './RoadLineSwitchPanel.css';
import { html, render } from 'lit-html';
import type { MyRoadLineInfo } from '../../../shared/model/cb/MyRoadLineInfo';
import { DateUtil } from '../../../shared/util/DateUtil';
import { quietly } from '../../core/calls';
import { MyRPC } from '../../core/MyRPC';
import { streetAt } from '../common/RoadLineRecording';
import { icon } from '../icons';
import { kilometresOf } from './roadLines';

/** In px: a finger that taps trembles a little, and one that swipes isn't quite level. */
const slop = 10;

interface Actions {
  open(): void;
  remove(): void;
}

/** One drive in the list. A swipe to the left brings out its delete key, a tap puts it away again. */
export class RoadLineSwitchPanel {
  readonly element = document.createElement('div');
  private readonly line: MyRoadLineInfo;
  private readonly actions: Actions;
  private isDeleteMode = false;
  private touch: { readonly x: number; readonly y: number } | null = null;
  /** A mouse ends its swipe with a click. */
  private isSwiped = false;

  constructor(line: MyRoadLineInfo, actions: Actions) {
    this.line = line;
    this.actions = actions;
    const { element } = this;
    element.className = 'card flush RoadLineSwitchPanel';
    element.addEventListener('pointerdown', ({ x, y }) => {
      this.touch = { x, y };
      this.isSwiped = false;
    });
    element.addEventListener('pointermove', (event) => this.onMove(event));
    this.draw();
    if (!line.startAddress) this.findAddress('startAddress');
    if (!line.endAddress) this.findAddress('endAddress');
  }

  private draw(): void {
    const { startAddress, endAddress, startTime } = this.line;
    const title = startAddress !== null && endAddress !== null ? `${startAddress}--${endAddress}` : '';
    render(
      html`<button class="RoadLineSwitchPanel_line" @click=${() => this.onTap()}>
          <b class="ellipsis">${title}</b>
          <time>${startTime && DateUtil.format('yyyy-MM-dd HH:mm', startTime)}</time>
          <span ?hidden=${this.isDeleteMode}><strong>${kilometresOf(this.line)}</strong>Km${icon.chevronRight}</span>
        </button>
        <button class="RoadLineSwitchPanel_delete" aria-label="删除" ?hidden=${!this.isDeleteMode}
          @click=${() => this.actions.remove()}>${icon.trash}</button>`,
      this.element,
    );
  }

  private onMove({ x, y, buttons }: PointerEvent): void {
    const { touch } = this;
    if (!touch || !buttons || this.isSwiped || touch.x - x <= slop || Math.abs(y - touch.y) > slop) return;
    this.isSwiped = this.isDeleteMode = true;
    this.draw();
  }

  private onTap(): void {
    if (this.isSwiped) return;
    if (!this.isDeleteMode) this.actions.open();
    this.isDeleteMode = false;
    this.draw();
  }

  /** A drive that ended without a network has no streets yet: the server keeps what is found now. */
  private async findAddress(end: 'startAddress' | 'endAddress'): Promise<void> {
    const { line } = this;
    const isStart = end === 'startAddress';
    const street = await streetAt(line.linePoints!.at(isStart ? 0 : -1)!);
    if (street === null) return;
    line[end] = street;
    this.draw();
    if (street) quietly(MyRPC.road().modifyMyRoadLine(line.lineName, isStart ? street : null, isStart ? null : street));
  }
}
