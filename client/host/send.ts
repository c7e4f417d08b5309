import { machine } from '#engine';
import type { Answers, AppApi } from './app-api';

type Texts = Record<string, string>;

/** What travels in a query or in a body. What is undefined stays at home. */
export type Fields = Record<string, unknown>;

/** An HTTP request, before the host puts its parts where it always puts them. */
export interface Outgoing {
  method: 'GET' | 'POST';
  /** Without a query. */
  url: string;
  query: Fields;
  /** Who asks: session and build. */
  sender: Texts;
  headers: Texts;
  /** Only a POST has one. */
  body?: Fields;
  /** The body holds files, and goes as a form of several parts. Only a page can send that. */
  type?: 'file';
  /** The answer is wanted as bytes; else as JSON. */
  bytes: boolean;
}

export interface Incoming {
  status: number;
  /** An `ArrayBuffer`, or what the JSON holds. In place of that may be whatever the server sent. */
  body: unknown;
}

/** Sends a request. What it returns ends the request early, where the app can do that. */
export type Send = (request: Outgoing, answers: Answers<Incoming>) => { abort?(): void } | undefined;

/** `key=value` pairs, for queries and forms. */
function formText(fields: Fields): string {
  const sign = (letter: string) => `%${letter.charCodeAt(0).toString(16).toUpperCase()}`;
  const encode = (text: string) => encodeURIComponent(text).replace(/[!'()*]/g, sign);
  return Object.entries(fields)
    .filter(([, value]) => value !== undefined)
    .map(([key, value]) => `${encode(key)}=${encode(typeof value === 'object' ? JSON.stringify(value) : `${value}`)}`)
    .join('&');
}

/** The way of browsers, and of all apps without a way of their own. The sender stands in the query. */
export const sendByMachine: Send = ({ method, url, query, sender, headers, body, type, bytes }, { success, fail }) => {
  // The machine names the type of a form with files itself.
  const form = body && !type && { 'Content-Type': 'application/x-www-form-urlencoded' };
  const running = machine().request({
    method,
    address: `${url}?${formText({ ...sender, ...query })}`,
    headers: { ...form, ...headers },
    body: body && (type ? body : formText(body)),
    wantsBytes: bytes,
  });
  running.answer.then(({ status, body }) => success({ status, body: bytes ? body : json(body as string) })).catch(fail);
  return running;
};

function json(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}

/** The way of WeChat and QQ. The sender stands in the headers. */
export const sendByTask =
  (app: AppApi): Send =>
  ({ method, url, query, sender, headers, body, bytes }, { success, fail }) =>
    app.call('request', {
      method,
      url: `${url}?${formText(query)}`,
      data: body,
      header: { ...sender, ...headers },
      responseType: bytes ? 'arraybuffer' : 'text',
      success: (reply: { statusCode: number; data: unknown }) =>
        success({ status: reply.statusCode, body: reply.data }),
      fail,
    });

/** The way of Alipay. What it takes for a success is one, unless we read the bytes ourselves. */
export const sendByAlipay =
  (app: AppApi): Send =>
  ({ method, url, query, sender, headers, body, bytes }, { success, fail }) =>
    app.call('request', {
      method,
      url: `${url}?${formText(query)}`,
      data: body,
      headers: { ...sender, ...headers },
      dataType: bytes ? 'arraybuffer' : 'json',
      success: (reply: { status: number; data: unknown }) =>
        success({ status: bytes ? reply.status : 200, body: reply.data }),
      fail,
    });
