import './pushPop.css';

let box: HTMLElement | undefined;
let timer = 0;

/** The page's one message box. It keeps the look of its first use. */
export const pushPop = {
  show(message: string, ms?: number, look: 'pushPop' | 'smallPushPop' = 'pushPop'): void {
    box ??= document.body.appendChild(Object.assign(document.createElement('div'), { id: 'pushPop', className: look }));
    box.role = 'status';
    box.textContent = message;
    box.hidden = false;
    clearTimeout(timer);
    if (ms) timer = window.setTimeout(pushPop.hide, ms);
  },

  hide(): void {
    if (box) box.hidden = true;
  },
};
