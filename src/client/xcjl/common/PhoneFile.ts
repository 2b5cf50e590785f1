import { type Failure, type FileStep, shell } from '../../../platform/shell';
import { Toast } from '../../core/ui/dialog/Toast';

/** Of the `status` that a stored record has for its file. */
export const VideoDownloadStatus = { incomplete: '0', complete: '1' } as const;

/** Tells "progress" while it runs. */
export class Download extends EventTarget {
  percent = 0;
  /** The file's address; none after a failure. */
  readonly done: Promise<string | undefined>;

  constructor(run: (onProgress: (percent: number) => void) => Promise<string | undefined>) {
    super();
    this.done = run((percent) => {
      this.percent = percent;
      this.dispatchEvent(new Event('progress'));
    });
  }
}

interface DownloadOptions {
  /** Runs once the file is whole, whichever screen is shown by then. */
  readonly keep: (address: string) => void;
  readonly fail?: (failure: Failure) => void;
}

/** A download outlives its screen: the next one that shows the file follows it, and starts no second one. */
const downloads = new Map<string, Download>();

/** A file in one of the app's folders on the phone. */
export class PhoneFile {
  readonly name: string;
  private readonly folder: string;

  /** The name may hold a server's text: it never leads out of the folder. */
  constructor(folder: string, name: string) {
    this.folder = folder;
    this.name = name.replace(/[/\\\0]/g, '_').replace(/^\.{0,2}$/, '_$&');
  }

  get runningDownload(): Download | undefined {
    return downloads.get(this.path);
  }

  /** The address of the whole file, good until the app ends. */
  async find(): Promise<string | undefined> {
    return this.runningDownload ? undefined : shell.findFile(this.folder, this.name).catch(() => undefined);
  }

  async remove(): Promise<void> {
    if (await shell.findFile(this.folder, this.name)) await shell.removeFile(this.folder, this.name);
  }

  download(address: string, { keep, fail = tellDownloadFailure }: DownloadOptions): Download {
    const download =
      this.runningDownload ??
      new Download(async (onProgress) => {
        const file = await shell.download(address, this.folder, this.name, onProgress).catch(async (failure) => {
          await this.remove().catch(() => {});
          fail(failure);
          return undefined;
        });
        downloads.delete(this.path);
        if (file) keep(file);
        return file;
      });
    downloads.set(this.path, download);
    return download;
  }

  private get path(): string {
    return `${this.folder}/${this.name}`;
  }
}

export const fileFailureTexts: Readonly<Partial<Record<FileStep, string>>> = {
  storage: '加载文件系统出现错误',
  folder: '下载目录创建失败',
  space: '手机存储空间不足，请清理后重试',
};

export function tellDownloadFailure({ step = 'download', code }: Failure): void {
  Toast.make(fileFailureTexts[step] ?? (step === 'file' ? '下载文件失败' : `下载文件失败:${code}`), 3000).show();
}
