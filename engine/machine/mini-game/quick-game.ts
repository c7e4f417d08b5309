/*
 * Swaps the WeChat calls for requests, sockets, canvases, pictures, touches and storage for their
 * counterparts on the web, and inherits the rest. The parent's constructor already calls
 * `screenCanvas` and `openStorage`, so these two can't use fields that this class might add.
 */
import type { Asking, Canvas, Question, Socket, SocketEvents, TextStore } from '../machine';
import { wrapWebSocket } from '../web-socket';
import { webStorage } from '../web-storage';
import type { TouchList } from './api';
import { MiniGameMachine, type TouchPhase } from './mini-game';

/** The quick games of Huawei and OPPO, which imitate a little of the web. The rest they have as WeChat does. */
export class QuickGameMachine extends MiniGameMachine {
  override request({ method, address, headers = {}, body, wantsBytes }: Question): Asking {
    const request = new XMLHttpRequest();
    const answer: Asking['answer'] = new Promise((done, fail) => {
      // Thrown inside the promise, so it rejects `answer`.
      if (typeof body === 'object') throw new Error('A host sends no form with files');
      request.open(method, address);
      request.responseType = wantsBytes ? 'arraybuffer' : 'text';
      for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value);
      // Any HTTP status counts as an answer, even 404, so callers judge `status` themselves.
      request.onload = () => done({ status: request.status, body: request.response });
      // Without the handler for `onabort`, `answer` would stay pending after a call of `abort`.
      request.onerror = request.onabort = () => fail(new Error('request error'));
      request.send(body);
    });
    return { answer, abort: () => request.abort() };
  }

  override openSocket(address: string, events: SocketEvents): Socket {
    return wrapWebSocket(new WebSocket(address), events);
  }

  protected override screenCanvas(): Canvas {
    // OPPO has a global for it.
    return Reflect.get(globalThis, '__canvas') ?? (document.getElementById('canvas') as Canvas);
  }

  protected override spareCanvas(): Canvas {
    return document.createElement('canvas');
  }

  protected override createImage(): HTMLImageElement {
    return new Image();
  }

  protected override onTouch(phase: TouchPhase, call: (touches: TouchList) => void): void {
    // 'Start' becomes `touchstart`. The cast names one event for the type checker, though all four
    // phases pass here.
    window.addEventListener(`touch${phase.toLowerCase()}` as 'touchstart', call);
  }

  protected override openStorage(): TextStore {
    return webStorage;
  }
}
