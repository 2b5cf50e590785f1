import './confirm.css';

let newest: HTMLDialogElement | undefined;

/** Answers "no" to the browser's question; false when none is open. A phone's own question takes the back key itself. */
export function cancelConfirm(): boolean {
  if (!newest?.open) return false;
  newest.close();
  return true;
}

/** One question at a time: a newer one takes the older one's place. */
export function confirm(title: string, question: string, ok: string, cancel: string): Promise<boolean> {
  cancelConfirm();
  const dialog = document.createElement('dialog');
  newest = dialog;
  dialog.className = 'confirm_box';
  const element = (name: string, text: string, answer?: string) => {
    const made = document.createElement(name);
    made.textContent = text;
    if (answer !== undefined) made.addEventListener('click', () => dialog.close(answer));
    return made;
  };
  dialog.append(
    element('h1', title),
    element('p', question),
    element('button', cancel, ''),
    element('button', ok, 'ok'),
  );
  document.body.append(dialog);
  dialog.showModal();
  return new Promise((resolve) => {
    // The browser's own ways to close it count as "no".
    dialog.addEventListener('close', () => {
      dialog.remove();
      resolve(dialog.returnValue === 'ok');
    });
  });
}
