import './PatternPad.css';
import { html, render, type TemplateResult } from 'lit-html';
import { addPoint, type Corner, circleAt } from './patternStroke';

const circles = ['0', '1', '2', '3', '4', '5', '6', '7', '8'];
/** From a circle's corner to its centre. */
const centre = 31.5;

type Point = readonly [x: number, y: number];

const looks = {
  chosen: { style: 'GesturePasswordCircleSelected', colour: '#5e9ecd' },
  wrong: { style: 'GesturePasswordCircleWrong', colour: '#dd2929' },
};

/**
 * Nine circles through which a finger draws a pattern. It may begin and end beside them: the screen
 * puts all that it shows, the pad's `element` included, on the pad's ground.
 *
 *   this.pad.ground(html`<p>${this.prompt}</p>${this.pad.element}`)
 *
 * A finished stroke stays until the screen, which judges it, calls `reset`.
 */
export class PatternPad {
  readonly element = document.createElement('div');
  /** The circles taken so far, see `patternStroke.ts`. */
  stroke: readonly string[] = [];
  /** Takes no touches while the user looks at a finished stroke. */
  isBlocked = false;
  private readonly onStroke: () => void;
  private readonly canvas = document.createElement('canvas');
  private readonly context = this.canvas.getContext('2d')!;
  private corners: readonly Corner[] = [];
  private isDrawing = false;

  /** `onStroke` is called whenever the finger leaves the ground and there is a stroke. */
  constructor(onStroke: () => void) {
    this.onStroke = onStroke;
    this.element.className = 'PatternPad';
    this.canvas.className = 'PatternPad_lines';
    render(
      html`${circles.map((circle) => html`<i id=${circle} class="GesturePasswordCircle${circle}"></i>`)}
        ${this.canvas}`,
      this.element,
    );
  }

  ground(content: TemplateResult) {
    const end = () => this.finishStroke();
    return html`<div
      class="PatternPad_ground"
      @pointerdown=${(event: PointerEvent) => this.start(event)}
      @pointermove=${(event: PointerEvent) => this.move(event)}
      @pointerup=${end}
      @pointercancel=${end}
    >
      ${content}
    </div>`;
  }

  /** Shows the stroke as it is, or as a wrong one. */
  show(look: keyof typeof looks = 'chosen'): void {
    const { style, colour } = looks[look];
    for (const circle of circles) {
      const { classList } = this.element.children[Number(circle)]!;
      classList.remove(looks.chosen.style, looks.wrong.style);
      if (this.stroke.includes(circle)) classList.add(style);
    }
    this.context.clearRect(0, 0, innerWidth, innerHeight);
    this.context.strokeStyle = colour;
    const centres = this.stroke.map((circle) => this.centreOf(circle));
    for (const [at, to] of centres.entries()) if (at) this.drawLine(centres[at - 1]!, to);
  }

  reset(): void {
    this.stroke = [];
    this.isBlocked = false;
    this.show();
  }

  private start(event: PointerEvent): void {
    if (this.isBlocked || !event.isPrimary) return;
    if (!this.corners.length) this.measure();
    this.isDrawing = true;
    this.take(event);
  }

  private move(event: PointerEvent): void {
    if (!this.isDrawing || !event.isPrimary) return;
    this.take(event);
    const last = this.stroke.at(-1);
    if (last) this.drawLine(this.centreOf(last), [event.pageX, event.pageY]);
  }

  private take({ pageX, pageY }: PointerEvent): void {
    const circle = circleAt(this.corners, pageX, pageY);
    if (circle) this.stroke = addPoint(this.stroke, circle);
    this.show();
  }

  private finishStroke(): void {
    if (!this.isDrawing) return;
    this.isDrawing = false;
    this.show();
    if (this.stroke.length) this.onStroke();
  }

  /** Once, at the first touch: the screen has come to rest by then. From here on all is drawn where it lies on the page. */
  private measure(): void {
    this.corners = circles.map((circle) => this.element.children[Number(circle)]!.getBoundingClientRect());
    const { left, top, width, height } = this.canvas.getBoundingClientRect();
    const ratio = devicePixelRatio;
    this.canvas.width = width * ratio;
    this.canvas.height = height * ratio;
    this.context.setTransform(ratio, 0, 0, ratio, -left * ratio, -top * ratio);
    this.context.lineWidth = 8;
    this.context.lineCap = 'round';
  }

  private centreOf(circle: string): Point {
    const { left, top } = this.corners[Number(circle)]!;
    return [left + centre, top + centre];
  }

  private drawLine(from: Point, to: Point): void {
    this.context.beginPath();
    this.context.moveTo(...from);
    this.context.lineTo(...to);
    this.context.stroke();
  }
}
