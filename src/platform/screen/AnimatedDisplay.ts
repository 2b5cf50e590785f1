import './AnimatedDisplay.css';

/** Where a transition's new screen comes from; the old one leaves on the other side. */
const startOf = {
  SLIDE: 'translateX(100%)',
  SLIDE_REVERSE: 'translateX(-100%)',
  SLIDE_UP: 'translateY(100%)',
  SLIDE_UP_REVERSE: 'translateY(-100%)',
};
const opposite = {
  SLIDE: 'SLIDE_REVERSE',
  SLIDE_REVERSE: 'SLIDE',
  SLIDE_UP: 'SLIDE_UP_REVERSE',
  SLIDE_UP_REVERSE: 'SLIDE_UP',
} as const;

const slideTime = 350;

/** Two panels that hold one screen each while they slide; at rest only one of them is shown. */
export class AnimatedDisplay {
  readonly element = document.createElement('div');
  private readonly first = document.createElement('div');
  private readonly second = document.createElement('div');

  constructor() {
    this.element.className = 'AnimatedDisplay';
    this.first.hidden = true;
    this.element.append(this.first, this.second);
  }

  show(page: HTMLElement, inFirst: boolean): void {
    (inFirst ? this.first : this.second).replaceChildren(page);
  }

  animate(transition: keyof typeof startOf, toFirst: boolean, onEnd: () => void): void {
    const [entering, leaving] = toFirst ? [this.first, this.second] : [this.second, this.first];
    const timing = { duration: slideTime, easing: 'ease-in-out' };
    entering.hidden = false;
    this.element.classList.add('sliding');
    leaving.animate({ transform: ['none', startOf[opposite[transition]]] }, timing);
    const slide = entering.animate({ transform: [startOf[transition], 'none'] }, timing);
    const end = () => {
      leaving.hidden = true;
      leaving.replaceChildren();
      this.element.classList.remove('sliding');
      onEnd();
    };
    // Nothing moves while the page is hidden, and a cancelled slide has ended, too.
    if (document.hidden) end();
    else slide.finished.then(end, end);
  }
}
