import './confirm.css';

export function confirm(title: string, question: string, ok: string, cancel: string): Promise<boolean> {
  const dialog = document.createElement('dialog');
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
