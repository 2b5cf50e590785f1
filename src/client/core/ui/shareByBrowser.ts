import { Toast } from './dialog/Toast';

/** Without the phone's shell the browser asks the user where to share. False when it can't, and the user is told. */
export function shareByBrowser(content: ShareData): boolean {
  if (!navigator.share) {
    Toast.make('请在手机客户端中使用分享', 3000).show();
    return false;
  }
  // It fails when the user gives up.
  navigator.share(content).catch(() => {});
  return true;
}
