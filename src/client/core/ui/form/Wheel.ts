import './Wheel.css';

const rowHeight = 42;
/** A wheel let go less than 27 px into the next row falls back. */
const snapLead = 15;
/** A flick goes on as far as its speed would bring it in this time. */
const flickReach = 300;
const flickTime = 900;
const settleTime = 200;
/** Slower than this, in pixels per ms, a wheel is let go, not flicked. */
const flickSpeed = 0.1;
/** A finger that has stood still this long before it leaves gives no speed. */
const memory = 80;
const tapSlack = 6;

interface WheelOptions {
  readonly min: number;
  readonly max: number;
  readonly label: string;
  /** Stands behind each value. */
  readonly unit?: string;
  /** Takes more room than the wheels beside it. */
  readonly isWide?: boolean;
  readonly text?: (value: number) => string;
  readonly onRest?: () => void;
}

/** The finger on the wheel: where it took hold, and its last moves. */
interface Grip {
  readonly id: number;
  readonly y: number;
  readonly offset: number;
  /** The wheel stood still, and the finger has stayed where it came down. */
  isTap: boolean;
  moves: { readonly y: number; readonly time: number }[];
}

/** A column of values that turns under the thumb and comes to rest with one of them in the band. */
export class Wheel {
  readonly element = document.createElement('div');
  private readonly options: WheelOptions;
  private readonly rows = document.createElement('div');
  /** The same rows once more as they look in the band, which shows no others. */
  private readonly chosenRows = document.createElement('div');
  private max: number;
  /** How far the rows are moved up, in pixels; at 0 the first one lies in the band. */
  private offset = 0;
  /** The row at which the wheel rests or will rest. */
  private goal = 0;
  private frame = 0;
  private grip: Grip | null = null;
  private turned = 0;

  constructor(options: WheelOptions) {
    this.options = options;
    this.max = options.max;
    const { element } = this;
    element.className = options.isWide ? 'Wheel wide' : 'Wheel';
    element.role = 'spinbutton';
    element.tabIndex = 0;
    element.ariaLabel = options.label;
    const band = document.createElement('div');
    band.className = 'MSelected';
    for (const rows of [this.rows, this.chosenRows]) {
      rows.className = 'rows';
      for (let line = 0; line < 4; line++) rows.append(document.createElement('span'));
    }
    band.append(this.chosenRows);
    element.append(this.rows, band);

    element.addEventListener('pointerdown', (event) => this.take(event));
    element.addEventListener('pointermove', (event) => this.pull(event));
    element.addEventListener('pointerup', (event) => this.letGo(event));
    element.addEventListener('pointercancel', (event) => this.letGo(event));
    element.addEventListener('wheel', (event) => this.onMouseWheel(event), { passive: false });
    element.addEventListener('keydown', (event) => this.onKey(event));
    this.moveTo(0);
    this.tellValue();
  }

  /** While the wheel turns: where it would rest if it were let go now. */
  get value(): number {
    return this.options.min + this.rowAt(this.offset);
  }

  set value(value: number) {
    this.stop();
    this.goal = this.within(value - this.options.min);
    this.moveTo(this.goal * rowHeight);
    this.rest();
  }

  /** A wheel that stood beyond its new end turns back to it. */
  setMax(max: number): void {
    if (max === this.max) return;
    this.max = max;
    this.moveTo(this.offset);
    if (this.goal > max - this.options.min) this.turnTo(this.goal, settleTime);
  }

  private take({ pointerId: id, clientY: y, timeStamp: time }: PointerEvent): void {
    if (this.grip) return;
    this.element.setPointerCapture(id);
    this.grip = { id, y, offset: this.offset, isTap: this.frame === 0, moves: [{ y, time }] };
    this.stop();
  }

  private pull({ pointerId, clientY: y, timeStamp: time }: PointerEvent): void {
    const { grip } = this;
    if (grip?.id !== pointerId) return;
    if (Math.abs(y - grip.y) >= tapSlack) grip.isTap = false;
    grip.moves = [...grip.moves.filter((move) => time - move.time < memory), { y, time }];
    this.stop();
    const offset = grip.offset + grip.y - y;
    const end = this.within(offset / rowHeight) * rowHeight;
    // Past its ends a wheel follows the finger only partly.
    this.moveTo(end + (offset - end) / 3);
  }

  private letGo({ type, pointerId, timeStamp }: PointerEvent): void {
    const { grip } = this;
    if (grip?.id !== pointerId) return;
    this.grip = null;
    const { y } = grip.moves.at(-1)!;
    if (grip.isTap && type === 'pointerup') {
      const { top } = this.element.getBoundingClientRect();
      this.turnTo(this.goal + Math.floor((y - top) / rowHeight) - 1, settleTime);
      return;
    }
    const first = grip.moves.find((move) => timeStamp - move.time < memory);
    const speed = first && timeStamp > first.time ? (first.y - y) / (timeStamp - first.time) : 0;
    if (Math.abs(speed) < flickSpeed) this.turnTo(this.rowAt(this.offset), settleTime);
    else this.turnTo(this.rowAt(this.offset + speed * flickReach), flickTime);
  }

  private onMouseWheel(event: WheelEvent): void {
    event.preventDefault();
    this.turned += event.deltaY;
    if (Math.abs(this.turned) < rowHeight) return;
    this.turnTo(this.goal + Math.sign(this.turned), settleTime);
    this.turned = 0;
  }

  private onKey(event: KeyboardEvent): void {
    const rows = { ArrowUp: -1, ArrowDown: 1, PageUp: -10, PageDown: 10 }[event.key];
    if (!rows) return;
    event.preventDefault();
    this.turnTo(this.goal + rows, settleTime);
  }

  private rowAt(offset: number): number {
    return this.within(Math.floor((offset + snapLead) / rowHeight));
  }

  private within(row: number): number {
    return Math.max(0, Math.min(row, this.max - this.options.min));
  }

  /** Slows down towards the row and ends exactly on it. */
  private turnTo(row: number, duration: number): void {
    this.stop();
    this.goal = this.within(row);
    const from = this.offset;
    const way = this.goal * rowHeight - from;
    let start = 0;
    const step = (now: number) => {
      start ||= now;
      const left = Math.max(0, 1 - (now - start) / duration);
      this.moveTo(from + way * (1 - left ** 3));
      if (left) this.frame = requestAnimationFrame(step);
      else this.rest();
    };
    this.frame = requestAnimationFrame(step);
  }

  private stop(): void {
    cancelAnimationFrame(this.frame);
    this.frame = 0;
  }

  private rest(): void {
    this.frame = 0;
    this.tellValue();
    this.options.onRest?.();
  }

  /** For screen readers. */
  private tellValue(): void {
    this.element.ariaValueNow = String(this.value);
    this.element.ariaValueText = this.text(this.value);
  }

  /** Only the rows in sight exist, so that a wheel of 200 years opens as fast as one of twelve months. */
  private moveTo(offset: number): void {
    this.offset = offset;
    const inBand = Math.floor(offset / rowHeight);
    for (const lines of [this.rows, this.chosenRows]) {
      for (const [at, line] of [...lines.children].entries()) {
        const row = inBand + at - 1;
        const text = row === this.within(row) ? this.text(this.options.min + row) : '';
        if (line.textContent !== text) line.textContent = text;
      }
      lines.style.transform = `translateY(${inBand * rowHeight - offset}px)`;
    }
  }

  private text(value: number): string {
    const { text = String, unit = '' } = this.options;
    return text(value) + unit;
  }
}
