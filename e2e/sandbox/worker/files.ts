import { Platform } from '#core/environment/platform';
import { type Calls, field, type Options, refuse, reply } from '#host/testing/fake-app';
import { watched } from '../../page/surroundings';
import { MODULES, type Setup } from '../setup';

declare function importScripts(address: string): void;

export const FOLDER = 'host://user';

export type Module = (require: (path: string) => object, module: { exports: object }, exports: object) => void;

/** Runs a script that puts modules by their paths into the global `modules`. Gives them, and removes the global. */
export function importModules(address: string): Record<string, Module> {
  importScripts(address);
  const modules = Reflect.get(globalThis, 'modules');
  Reflect.deleteProperty(globalThis, 'modules');
  return modules;
}

/** The files of the phone: the package, the lasting folder, and downloads. */
export class Files {
  private readonly passing = new Map<string, Uint8Array>();
  private readonly modules = new Map<string, { exports: object }>();
  /** The roots of the sub-packages that aren't loaded. */
  private readonly closed: Set<string>;
  /** All modules of the package. They come as one script, since loading hundreds of small ones would be slow. */
  private readonly code: Record<string, Module>;
  private count = 0;

  constructor(
    private readonly setup: Setup,
    private readonly kept: Map<string, Uint8Array>,
  ) {
    this.code = importModules(setup.folder + MODULES);
    this.closed = new Set(setup.subpackages.map(({ root }) => root));
  }

  read(path: string): Uint8Array | undefined {
    const root = this.setup.platform === Platform.alipay ? '/' : '';
    if (path.includes('://')) return this.kept.get(path) ?? this.passing.get(path);
    return path.startsWith(root) ? this.readPackage(path.slice(root.length)) : undefined;
  }

  /** Gives bytes a path for this run. */
  name(bytes: Uint8Array): string {
    const path = `host://temp/${++this.count}`;
    this.passing.set(path, bytes);
    return path;
  }

  /** Runs a module of the package, once. */
  require(path: string): object {
    const known = this.modules.get(path);
    if (known) return known.exports;
    const run = this.has(path) && this.code[path];
    if (!run) throw new Error(`module "${path}" is not defined`);
    return this.run(path, run);
  }

  run(path: string, run: Module): object {
    const module = { exports: {} };
    this.modules.set(path, module);
    const require = (wanted: string): object => {
      if (!wanted.startsWith('.')) throw new Error(`"${wanted}" is no relative path`);
      return this.require(new URL(wanted, `file:///${path}`).pathname.slice(1));
    };
    run(require, module, module.exports);
    return module.exports;
  }

  get calls(): Calls {
    const manager = Object.fromEntries(
      Object.entries(this.operations).map(([name, operate]) => [
        name,
        (options: Options) => void reply(operate(options as never) ?? refuse({ errMsg: `${name}:fail` }), options),
      ]),
    );
    const names = this.setup.platform === Platform.wx && {
      createBufferURL: (buffer: ArrayBuffer) => this.name(new Uint8Array(buffer)),
      revokeBufferURL: (path: string) => void this.passing.delete(path),
    };
    return {
      ...names,
      env: field({ USER_DATA_PATH: FOLDER }),
      getFileSystemManager: () => manager,
      downloadFile: (options: Options) => void this.download(options),
      loadSubpackage: (options: Options) => void reply(this.open(options.name as string), options),
    };
  }

  /** The calls of the host's file system. Each gives its answer, or nothing when it fails. */
  private readonly operations: Record<string, (options: Record<string, never>) => object | undefined> = {
    readFile: ({ filePath }) => {
      const bytes = this.read(filePath);
      return bytes && { data: bytes.slice().buffer };
    },
    access: ({ path }) => this.read(path) && {},
    writeFile: ({ filePath, data }) => this.write(filePath, new Uint8Array(data)),
    saveFile: ({ tempFilePath, filePath }) => {
      const bytes = this.passing.get(tempFilePath);
      return bytes && this.write(filePath, bytes) && this.passing.delete(tempFilePath) ? {} : undefined;
    },
    getSavedFileList: () => ({
      fileList: [...this.kept].map(([filePath, { length }]) => ({ filePath, size: length })),
    }),
    unlink: ({ filePath }) => (this.kept.delete(filePath) ? {} : undefined),
  };

  private write(path: string, bytes: Uint8Array): object | undefined {
    const used = [...this.kept].reduce((sum, [each, { length }]) => sum + (each === path ? 0 : length), 0);
    const isInFolder = path.slice(0, path.lastIndexOf('/')) === FOLDER;
    if (!isInFolder || used + bytes.length > (this.setup.phone.quota ?? 50e6)) return undefined;
    this.kept.set(path, bytes);
    return {};
  }

  private readonly download = watched(async (options: Options): Promise<void> => {
    try {
      const answer = await fetch(options.url as string, { cache: 'no-store' });
      reply(
        { statusCode: answer.status, tempFilePath: this.name(new Uint8Array(await answer.arrayBuffer())) },
        options,
      );
    } catch (error) {
      reply(refuse({ errMsg: `downloadFile:fail ${error}` }), options);
    }
  });

  private open(wanted: string): object {
    const root = this.setup.subpackages.find(({ name }) => name === wanted)?.root;
    if (!root) return refuse({ errMsg: 'loadSubpackage:fail no such package' });
    this.closed.delete(root);
    this.require(root + this.setup.entry);
    return {};
  }

  /** Whether the package has a file, in a part that is loaded. */
  private has(path: string): boolean {
    return this.setup.paths.includes(path) && ![...this.closed].some((root) => path.startsWith(root));
  }

  /** Reads a file without a promise, as hosts read code and fonts. */
  private readPackage(path: string): Uint8Array | undefined {
    if (!this.has(path)) return undefined;
    const request = new XMLHttpRequest();
    request.open('GET', this.setup.folder + path, false);
    request.responseType = 'arraybuffer';
    request.send();
    return new Uint8Array(request.response);
  }
}
