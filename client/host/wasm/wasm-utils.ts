// Nothing in the game uses this.

import { getPlatform, Platform } from '#core/environment/platform-utils';
import { Log } from '#core/log';
import { Asset, assets } from '#engine';
import { compareVersions } from '#rules/versions';
import { sdkVersion } from '../family/system';
import { wx } from '../wechat/wx-sdk';
import { type LogicConfig, type LogicModule, logic } from './logic';
import { logic_asm } from './logic-asm';

const FILE = 'wasm/logic.wasm';
/** The first version of WeChat's API that runs WebAssembly. */
const WECHAT_VERSION = '2.15.0';

/** WeChat's own WebAssembly takes the path of a file in the package, and no bytes. */
declare const WXWebAssembly:
  | { instantiate(path: string, imports: WebAssembly.Imports): Promise<{ instance: WebAssembly.Instance }> }
  | undefined;

/** A file that ends in ".wasm". */
class WasmFile extends Asset {
  constructor(
    readonly url: string,
    readonly wasm: Uint8Array,
  ) {
    super();
  }
}

/** Loads the logic module: as WebAssembly where the host runs that, and else as script. */
export class WasmUtils {
  static readonly Instance = new WasmUtils();

  private module: LogicModule | null = null;
  private error = '';

  get cppModule(): LogicModule | null {
    return this.module;
  }

  /** Why WebAssembly failed: 1 in WeChat, 2 while the file loaded, 3 while it was compiled, 4 in the factory. */
  get Err(): string {
    return this.error;
  }

  /** Always ends with a module in place. */
  async init(): Promise<true> {
    if (this.supportWasm()) {
      if (await this.initWasm()) return true;
      this.error += ' ;=> 重试 js 版本的 asm';
    }
    this.module = logic_asm();
    return true;
  }

  supportWasm(): boolean {
    if (typeof globalThis === 'undefined') return false;
    if (getPlatform() !== Platform.wx) return getPlatform() === Platform.web;
    return compareVersions(sdkVersion(wx), WECHAT_VERSION) >= 0 && typeof WXWebAssembly !== 'undefined';
  }

  /** One attempt at the WebAssembly build. */
  initWasm(): Promise<boolean> {
    const isWeChat = getPlatform() === Platform.wx;
    // The factory makes its memory with this global.
    if (isWeChat) Reflect.set(globalThis, 'WebAssembly', WXWebAssembly);
    return new Promise((answer) => {
      const fail = (step: number, error: unknown): void => {
        this.error = `${step}.${error}`;
        answer(false);
      };
      const instantiateWasm: LogicConfig['instantiateWasm'] = (imports, ready) => {
        const take = ({ instance }: { instance: WebAssembly.Instance }): void => ready(instance);
        const compile = ({ wasm }: WasmFile) =>
          WebAssembly.instantiate(wasm as BufferSource, imports).then(take, (error) => fail(3, error));
        if (isWeChat) WXWebAssembly!.instantiate(FILE, imports).then(take, (error) => fail(1, error));
        else this.loadFile().then(compile, (error) => fail(2, error.message));
      };
      logic({ instantiateWasm }).then(
        (module) => {
          if (module) this.module = module;
          answer(module !== undefined);
        },
        (error) => fail(4, error),
      );
    });
  }

  registerWasmFileLoader(): void {
    assets.addLoader('.wasm', async (wasm, url) => {
      Log.Info('解析 wasm', url);
      return new WasmFile(url, wasm);
    });
  }

  private async loadFile(): Promise<WasmFile> {
    this.registerWasmFileLoader();
    return assets.loadRemote(assets.addressOf(FILE), WasmFile);
  }
}
