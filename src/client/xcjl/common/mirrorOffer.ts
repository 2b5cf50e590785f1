import { refusalCode } from '../../core/MyAsyncCallback';

/** The server knows no installed and activated mirror in the user's vehicle. */
export const isWithoutMirror = (failure: unknown) => refusalCode(failure) === 'M-16';

/** What such a user is told, and the code to scan. */
export const mirrorOffer = {
  text: '该功能需要安装激活Movra智能后视镜后才能使用。如尚未购买Movra后视镜，请扫码以下二维码或搜索关注“Movra”微信公众号进行购买。',
  picture: 'images/2.0/vurovereewm.png',
};
