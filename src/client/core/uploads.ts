import { settleBag } from './bag/bag';
import { send } from './calls';
import { MySession } from './MySession';
import { Dialogs } from './ui/dialog/Dialogs';
import { Toast } from './ui/dialog/Toast';

/*
 * Photos and reports on their way to the server. The back key closes the waiting dialog, and the user goes on: so an
 * upload belongs to no screen. It sends what was complete at the tap, and once. A form that opens meanwhile waits for
 * it, and whoever is elsewhere is told how it has ended.
 */

interface Content<T> {
  /** What the user calls it. It stands before the words of a failure for whoever has gone on to something else. */
  readonly name: string;
  readonly wait: string;
  /** Posts copies, made before. `nextStep` stands between two posts. */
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
  private visits = 0;

  constructor(content: Content<T>) {
    this.content = content;
    const nextStep = () => {
      if (!this.isOfUser()) throw new Error('The user has changed');
      settleBag();
    };
    this.end = content.post(nextStep).then(
      (value) => ({ value }),
      (failure: unknown) => ({ failure }),
    );
  }

  isOfUser(): boolean {
    return this.term === MySession.term;
  }

  /** Shows the waiting while the screen is there. The last visit to the form speaks for all. */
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
    const { name, keep, leadOn, done, failed, tellFailure = tell } = this.content;
    if ('failure' in end) {
      console.warn(end.failure);
      const text = end.failure instanceof Refusal ? end.failure.message : failed;
      tellFailure(isLeft ? `${name}：${text}` : text);
      return;
    }
    keep?.(end.value);
    if (!isLeft) leadOn?.(end.value);
    else if (done) Toast.make(done(end.value), 3000).show();
  }
}

const tell = (text: string) => Dialogs.alert('系统提示', text);

/** By what their forms are known by. */
const running = new Map<unknown, Pick<Upload<unknown>, 'isOfUser' | 'follow'>>();

/** Whether this form is being sent. */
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
  if (isUploading(form)) await running.get(form)!.follow();
}

/** A logout cuts off what is sent in more than one post: the user is asked first. */
export function leaveUploads(logOut: () => void): void {
  const question = '照片正在上传，退出登录可能会中断上传。';
  if ([...running.keys()].some(isUploading)) Dialogs.warn(question, '仍要退出', '继续上传', logOut);
  else logOut();
}
