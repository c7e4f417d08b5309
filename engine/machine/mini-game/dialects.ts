import type { Host, Question } from '../machine';

/** How a host differs from WeChat. Most of this is from hearsay, and none was tried on a phone. Correct it here. */
export interface Dialect {
  /** Stands before the path of a file in the package. */
  packageRoot: string;
  /** The arguments of the storage's calls, and the text in its answer. */
  storage: { pack(key: string, text?: string): [unknown, string?]; unpack(answer: unknown): unknown };
  /** The options of `request`. */
  request(question: Question): object;
  /** The field of its answer with the HTTP status. */
  status: 'statusCode' | 'status';
}

const wechat: Dialect = {
  packageRoot: '',
  storage: { pack: (key, text) => [key, text], unpack: (text) => text },
  request: ({ method, address, headers, body, wantsBytes }) => ({
    method,
    url: address,
    header: headers,
    data: body,
    // With any other type than JSON the host leaves the text as it is.
    dataType: 'text',
    responseType: wantsBytes ? 'arraybuffer' : 'text',
  }),
  status: 'statusCode',
};

const alipay: Dialect = {
  packageRoot: '/',
  storage: { pack: (key, data) => [{ key, data }], unpack: (answer) => (answer as { data?: unknown }).data },
  request: ({ method, address, headers, body, wantsBytes }) => ({
    method,
    url: address,
    headers,
    data: body,
    dataType: wantsBytes ? 'arraybuffer' : 'text',
  }),
  status: 'status',
};

const vivo: Dialect = { ...wechat, storage: { ...wechat.storage, pack: (key, value) => [{ key, value }] } };

const dialects: Partial<Record<Host, Dialect>> = { alipay, vivo };

export const dialectOf = (host: Host): Dialect => dialects[host] ?? wechat;
