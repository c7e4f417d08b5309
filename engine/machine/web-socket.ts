import type { Socket, SocketEvents } from './machine';

/** The standard WebSocket, as browsers have it and as `ws` gives it to Node. */
export function wrapWebSocket(socket: WebSocket, events: SocketEvents): Socket {
  socket.binaryType = 'arraybuffer';
  socket.onopen = () => events.open();
  socket.onmessage = ({ data }) => events.message(new Uint8Array(data));
  // A browser's event isn't passed on: it doesn't tell the cause, but has the address with the player's token.
  socket.onerror = (event) => events.error(new Error((event as ErrorEvent).message ?? 'The socket failed'));
  socket.onclose = ({ code, reason }) => events.close({ code, reason });
  return {
    send: (bytes) => socket.send(bytes as Uint8Array<ArrayBuffer>),
    close: ({ code, reason }) => socket.close(code, reason),
  };
}
