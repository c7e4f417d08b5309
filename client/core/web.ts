// Nothing in the game uses this.

import { machine } from '#engine';
import type { Pixels } from '#engine/machine/machine';

/** Helpers for the page in a browser. */

/** How solid a picture is at a pixel, from 0 to 255. */
export function getPointAlpha(picture: Pixels, x: number, y: number): number {
  const pen = machine().createCanvas(1, 1).getContext('2d')!;
  pen.drawImage(picture, -x, -y);
  return pen.getImageData(0, 0, 1, 1).data[3]!;
}

/** The text behind any address; nothing unless it comes with status 200. */
export const ajax = (url: string, body = '', method = 'GET'): Promise<string | undefined> =>
  machine()
    .request({ address: url, method, body: method === 'GET' ? undefined : body })
    .answer.then((reply) => (reply.status === 200 ? (reply.body as string) : undefined))
    .catch(() => undefined);

/** A parameter of the page's address, whatever the case of its name. */
export function getQueryString(name: string, query = globalThis.location?.search ?? ''): string | undefined {
  const pairs = query.replace(/^\?/, '').split('&');
  const pair = pairs.find((each) => each.split('=')[0]!.toLowerCase() === name.toLowerCase());
  const value = pair?.slice(name.length + 1).replaceAll('+', ' ');
  try {
    return value && decodeURIComponent(value);
  } catch {
    return value;
  }
}
