import { machine } from '#engine';
import type { Answers, AppApi } from './app-api';

type Texts = Record<string, string>;

/** The fields of a query or a body. Undefined ones aren't sent. */
export type Fields = Record<string, unknown>;

/** An HTTP request, before the host gives it the form that its app needs. */
export interface Outgoing {
  method: 'GET' | 'POST';
  /** The address without its query. */
  url: string;
  query: Fields;
  /** The session, and the build of the client. */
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
  /** An `ArrayBuffer`, or the value of the JSON. It may also be anything else that the server sent. */
  body: unknown;
}

/** Sends a request. The object that it returns can end the request early, if the app can do that. */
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

/** For browsers, and for all apps without calls of their own. The sender is part of the query. */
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

/** For WeChat and QQ. The sender is in the headers. */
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

/** For Alipay. An answer that it reports as a success has status 200, except for bytes, which come with their own. */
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
