import { html, type TemplateResult } from 'lit-html';
import { settleBag } from './bag/bag';
import { send } from './calls';
import { MySession } from './MySession';
import { Dialogs } from './ui/dialog/Dialogs';
import { MessageDialog } from './ui/dialog/MessageDialog';
import { Toast } from './ui/dialog/Toast';
import { closeKeyboard } from './ui/view/closeKeyboard';

/*
 * Photos and reports on their way to the server. The back key closes the waiting dialog, and the user goes on: so an
 * upload belongs to no screen. What is being sent can't be changed: its form waits for the end, also one that opens
 * meanwhile, and whoever is elsewhere is told how it has ended.
 */

/** In ms. A connection may die without a word; a slow one looks the same. */
const longSilence = 120_000;

interface Content<T> {
  /** What the user calls it. It stands before the words of a failure for whoever has gone on to something else. */
  readonly name: string;
  readonly wait: string;
  /** Posts what the form held at the tap, at each try the same. `nextStep` stands between two posts. */
  readonly post: (nextStep: () => void) => Promise<T>;
  /** What must be remembered, wherever the user is by then. */
  readonly keep?: (value: T) => void;
  /** Goes on from the form. */
  readonly leadOn?: (value: T) => void;
  /** The notice for a user who has left the form. */
  readonly done?: (value: T) => string;
  /** Any failure but a `Refusal`. */
  readonly failed: string;
  readonly tellFailure?: (text: string) => void;
}

/** The server has taken the form and doesn't accept it; the message tells the user why. */
export class Refusal extends Error {}

type End<T> = { readonly value: T } | { readonly failure: unknown };

class Upload<T> {
  readonly end: Promise<End<T>>;
  private readonly content: Content<T>;
  private readonly term = MySession.term;
  private settle: (end: End<T>) => void = () => {};
  private isOver = false;
  private tries = 0;
  private lastStep = 0;
  private visits = 0;

  constructor(content: Content<T>) {
    this.content = content;
    this.end = new Promise((resolve) => {
      this.settle = (end) => {
        this.isOver = true;
        resolve(end);
      };
    });
    this.post();
  }

  /** Each try sends the same. The first one that succeeds counts, also a late one, and only the last one can fail. */
  post(): void {
    const nth = ++this.tries;
    const nextStep = () => {
      if (this.isOver || !this.isOfUser()) throw new Error('Nobody waits for this upload any more');
      this.lastStep = Date.now();
      settleBag();
    };
    this.lastStep = Date.now();
    this.content.post(nextStep).then(
      (value) => this.settle({ value }),
      (failure: unknown) => nth === this.tries && this.settle({ failure }),
    );
  }

  get isSilent(): boolean {
    return Date.now() - this.lastStep > longSilence;
  }

  isOfUser(): boolean {
    return this.term === MySession.term;
  }

  /** Shows the waiting while the screen is there. Of several visits to the form only the last one tells the end. */
  async follow(): Promise<void> {
    let visit = 0;
    const begin = () => {
      visit = ++this.visits;
      return this.end;
    };
    await send(begin, {
      about: this,
      wait: this.content.wait,
      keep: (end, isLeft) => {
        if (visit !== this.visits) return;
        this.finish(end, isLeft);
        settleBag();
      },
    });
  }

  private finish(end: End<T>, isLeft: boolean): void {
    const { name, keep, leadOn, done, failed, tellFailure } = this.content;
    if ('failure' in end) {
      console.warn(end.failure);
      const reason = end.failure instanceof Refusal ? end.failure.message : failed;
      const text = isLeft ? `${name}：${reason}` : reason;
      if (tellFailure) tellFailure(text);
      // Another upload may just lead on to a new screen, which would close the usual dialog.
      else if (isLeft) Dialogs.alertUntilRead('系统提示', text);
      else Dialogs.alert('系统提示', text);
      return;
    }
    keep?.(end.value);
    if (!isLeft) leadOn?.(end.value);
    else if (done) Toast.make(done(end.value), 3000).show();
  }
}

/** The uploads on their way, each under its form. */
const running = new Map<unknown, Pick<Upload<unknown>, 'isOfUser' | 'isSilent' | 'follow' | 'post'>>();

export const isUploading = (form: unknown): boolean => running.get(form)?.isOfUser() ?? false;

/** Sends a form and ends with it. While it is on its way another tap only shows the waiting again. */
export function upload<T>(form: unknown, content: Content<T>): Promise<void> {
  if (!isUploading(form)) {
    const begun = new Upload(content);
    running.set(form, begun);
    begun.end.then(() => running.get(form) === begun && running.delete(form));
  }
  return followUpload(form);
}

/** For a form that opens: if it is being sent, waits for the end and goes on with it. */
export async function followUpload(form: unknown): Promise<void> {
  const sent = isUploading(form) && running.get(form);
  if (!sent) return;
  closeKeyboard();
  const end = sent.follow();
  if (sent.isSilent) {
    const goOn = (isAnew: boolean) => {
      if (!isUploading(form)) return;
      if (isAnew) sent.post();
      sent.follow();
    };
    MessageDialog.show('系统提示', '提交已超过两分钟，还没有收到回复。')
      .setButtons(true, true)
      .setOkText('继续等待')
      .setCancelText('重新提交')
      .setOkHandler(() => goOn(false))
      .setCancelHandler(() => goOn(true));
  }
  await end;
}

/** Around what the user fills in: while it is being sent, a tap there only shows the waiting again. */
export function uploadForm(form: unknown, content: TemplateResult): TemplateResult {
  const onTap = {
    capture: true,
    handleEvent(tap: Event) {
      if (!isUploading(form)) return;
      tap.preventDefault();
      tap.stopPropagation();
      followUpload(form);
    },
  };
  return html`<div style="display: contents" @click=${onTap}>${content}</div>`;
}

/** A logout cuts off what is sent in more than one post: the user is asked first. */
export function leaveUploads(logOut: () => void): void {
  const question = '照片正在上传，退出登录可能会中断上传。';
  if ([...running.keys()].some(isUploading)) Dialogs.warn(question, '仍要退出', '继续上传', logOut);
  else logOut();
}
