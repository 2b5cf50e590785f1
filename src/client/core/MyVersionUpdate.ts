import { shell } from '../../platform/shell';
import { ask, quietly } from './calls';
import { MyNativeProxy } from './MyNativeProxy';
import { MyRPC } from './MyRPC';
import { Dialogs } from './ui/dialog/Dialogs';

const title = '版本提示';

export const MyVersionUpdate = {
  /** Where to get a newer version; nothing when this one is the newest. */
  findNewVersion: (): Promise<string | null> =>
    MyRPC.version().newVersion(MyNativeProxy.getVersionCode(), MyNativeProxy.getVersionName(), shell.device.platform),

  /** Offers a newer version. Without one, only a user who asked for it (`manual`) gets an answer. */
  async check(manual: boolean): Promise<void> {
    const search = MyVersionUpdate.findNewVersion();
    const found = await (manual ? ask(search, { wait: '信息加载中...' }) : quietly(search));
    if (!found) return;
    const address = found.value;
    if (address) {
      const isWanted = await shell.confirm(title, '有版本更新,确定更新吗?', '确定', '取消');
      if (isWanted) MyNativeProxy.openDefaultBrowser(address);
    } else if (manual) {
      Dialogs.alert(title, '当前为最新版本！');
    }
  },
};
