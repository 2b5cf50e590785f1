/*
 * Shows short toast messages, for three seconds unless told otherwise.
 */
import { Toast } from '../core/ui/dialog/Toast';

export const weakNetwork = '网络连接不给力';

export const tell = (text: string, duration = 3000) => Toast.make(text, duration).show();
