import { type Api, ask, bufferOf, type FileCall } from './api';

/** The files of a host: those of the package, which can only be read, and a folder that lasts but may be full. */
export class Disk {
  constructor(
    private readonly api: Api,
    private readonly packageRoot: string,
  ) {}

  inPackage(path: string): string {
    return this.packageRoot + path;
  }

  inFolder(name: string): string {
    return `${this.api.env.USER_DATA_PATH}/${name}`;
  }

  async read(filePath: string): Promise<Uint8Array> {
    return new Uint8Array((await this.call<{ data: ArrayBuffer }>('readFile', { filePath })).data);
  }

  write(filePath: string, bytes: Uint8Array): Promise<boolean> {
    return this.tries('writeFile', { filePath, data: bufferOf(bytes) });
  }

  /** Moves a download into the folder. */
  keep(tempFilePath: string, filePath: string): Promise<boolean> {
    return this.tries('saveFile', { tempFilePath, filePath });
  }

  has(path: string): Promise<boolean> {
    return this.tries('access', { path });
  }

  remove(filePath: string): Promise<boolean> {
    return this.tries('unlink', { filePath });
  }

  /** Returns a path that is valid until the end of this run. */
  async download(url: string): Promise<string> {
    const { statusCode = 200, tempFilePath } = await ask<{ statusCode?: number; tempFilePath: string }>((answers) =>
      this.api.downloadFile({ url, ...answers }),
    );
    if (statusCode !== 200) throw new Error(`${url} answered ${statusCode}`);
    return tempFilePath;
  }

  private tries(name: FileCall, options: object): Promise<boolean> {
    return this.call(name, options).then(
      () => true,
      () => false,
    );
  }

  private call<Answer>(name: FileCall, options: object): Promise<Answer> {
    return ask((answers) => this.api.getFileSystemManager()[name]({ ...options, ...answers }));
  }
}
