import type { Shell } from '#engine/machine/shell';
import { FakePartner, type PartnerScript } from '#host/native/testing/fake-partner';
import { fromBase64, toBase64 } from '#schema/base64';
import { watched } from '../page/surroundings';

/** What the page is told by the phone when the app is opened. */
export interface Launch extends Pick<Shell, 'os' | 'shippedPath' | 'writablePath'> {
  server: string;
  searchPaths: string[];
  script: Partial<PartnerScript>;
}

declare global {
  interface Window {
    launch: Launch;
    partner: FakePartner;
    /** Calls a method of the fake phone, which is an object of the test. Bytes travel as Base64. */
    askPhone(method: string, ...args: unknown[]): Promise<string | null>;
  }
}

/** The half of the fake shell that is in the page: all functions that must answer at once. */
export function fakeShell({ os, shippedPath, writablePath, searchPaths, script, server }: Launch): Shell {
  const ask = watched(window.askPhone);
  const partner = new FakePartner(os, script);
  partner.till.server = server;
  window.partner = partner;
  localStorage.setItem('__appVersion__', partner.script.appVersion);
  return {
    os,
    shippedPath,
    writablePath,
    callStatic: (...call) => partner.callStatic(...call),
    read: (path) => ask('read', path).then((text) => (text === null ? null : fromBase64(text)!)),
    write: async (path, bytes) => void (await ask('write', path, toBase64(bytes))),
    rename: async (from, to) => void (await ask('rename', from, to)),
    remove: async (path) => void (await ask('remove', path)),
    getSearchPaths: () => [...searchPaths],
    setSearchPaths(paths) {
      searchPaths = paths;
      void ask('setSearchPaths', paths);
    },
    restart: () => void ask('restart'),
    quit: () => void ask('quit'),
    openAddress: (address) => void ask('openAddress', address),
  };
}
