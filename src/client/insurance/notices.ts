import { MiniMessageDialog } from '../core/ui/dialog/specialDialogs';
import { Toast } from '../core/ui/dialog/Toast';

export const weakNetwork = '网络连接不给力';

export const tell = (text: string, duration = 3000) => Toast.make(text, duration).show();

/** The small dialog as a call's `wait`. */
export const miniWait = (text: string) => () => {
  MiniMessageDialog.show(text);
  return () => void MiniMessageDialog.hide();
};
