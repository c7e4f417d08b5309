import { type AckClass, type Answer, answerOf, type Terms } from '#net/ask';
import type { Net } from '#net/socket/net';
import { type NetMessage, NoAnswer } from '#net/socket/requests';

/** Does the same as `ask`, but on the map's connection. */
export const askWorld = <Ack, Codes = unknown>(
  net: Net | null | undefined,
  message: object,
  Kind: NetMessage<Ack> & AckClass<Ack, Codes>,
  terms?: Terms<NoInfer<Codes>>,
): Promise<Answer<Ack>> =>
  answerOf(net?.request(message, Kind) ?? Promise.reject(new NoAnswer('offline')), Kind, terms);
