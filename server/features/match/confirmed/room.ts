/*
 * Handles the messages of a confirmed match and the route that asks for its result. A start deals
 * the match and hands out its token, or a code that the login exchanges for it. A tap or prop then
 * finds the sitting by player and token, lets the referee judge it, and keeps it. That order
 * matters, because keeping compares the referee's inputs with those of the match as it was found.
 */
import {
  C2PS_DailyMatch_FullStateSync,
  C2PS_DailyMatch_GiveUp,
  C2PS_DailyMatch_MoveStep,
  C2PS_DailyMatch_MoveStep_Encrypt,
  C2PS_DailyMatch_Start,
  C2PS_DailyMatch_UseItem,
  C2PS_Login,
  PS2C_DailyMatch_GiveUp as GiveUpAck,
  PS2C_DailyMatch_UseItem as ItemAck,
  PS2C_Login as LoginAck,
  PS2C_DailyMatch_Start as StartAck,
  PS2C_DailyMatch_MoveStep as StepAck,
  PS2C_DailyMatch_FullStateSync as SyncAck,
} from '#messages/match';
import { Refusal, refusals } from '../../../frame/refusal';
import type { Feature } from '../../../services/feature';
import { Matches, type Sitting } from './matches';

/** A client that got no answer sends its last step or prop again. */
const repeated = ({ match, referee }: Sitting, input: number) =>
  match.repeats && match.inputs.at(-1) === input ? referee.lastAnswer : undefined;

/** The match in which the server follows every tap of the second level. */
export const room: Feature = (services) => {
  const { messages, routes, clock, games } = services;
  const matches = new Matches(services);

  messages.on('room', C2PS_DailyMatch_Start, (_, { session }) => {
    const [id, game] = games.lastOf(session.id) ?? [];
    if (!id || !game?.mode || !game.open || game.day !== clock.day) {
      return new StartAck({ ackCode: StartAck.AckCode.Fail });
    }
    // A second start for the same game deals anew. Seed and token change, so the former token
    // finds nothing any more.
    const { match, levels } = matches.start(id, game);
    return new StartAck({
      ackCode: StartAck.AckCode.Success,
      matchData: JSON.stringify(levels),
      matchToken: match.loginCode ?? match.token,
      encrypt: match.loginCode !== undefined,
    });
  });

  messages.on('room', C2PS_Login, ({ platformCode }, { uid }) => {
    const match = matches.of(uid);
    return match?.loginCode === platformCode && matches.findPlayed(uid, match.token)
      ? new LoginAck({ ackCode: LoginAck.AckCode.Success, matchToken: match.token })
      : new LoginAck({ ackCode: LoginAck.AckCode.Fail });
  });

  for (const Step of [C2PS_DailyMatch_MoveStep, C2PS_DailyMatch_MoveStep_Encrypt]) {
    messages.on('room', Step, ({ matchToken, blockId }, { uid }) => {
      const sitting = matches.findPlayed(uid, matchToken);
      if (!sitting) return new StepAck({ ackCode: StepAck.AckCode.InvalidToken });
      // The enciphered message must come with the mode 'confirmed', and the plain one with any
      // other. A mismatch leaves before the referee counts anything.
      if ((sitting.game.mode === 'confirmed') !== (Step === C2PS_DailyMatch_MoveStep_Encrypt)) {
        return new StepAck({ ackCode: StepAck.AckCode.InvalidMessage });
      }
      // Taps and props share one list of inputs, with props as negative numbers, so the sign check
      // keeps a block id of -1 from getting a prop's answer. If the last input was 12 and 12 comes
      // again, the referee's last answer is sent and no second tap is counted.
      const result = (blockId >= 0 && repeated(sitting, blockId)) || sitting.referee.step(blockId);
      matches.keep(sitting);
      // Success only says that the match was found. A covered block is refused by the result type
      // inside.
      return new StepAck({ ackCode: StepAck.AckCode.Success, stepData: JSON.stringify(result) });
    });
  }

  messages.on('room', C2PS_DailyMatch_UseItem, ({ matchToken, itemId }, { uid }) => {
    const sitting = matches.findPlayed(uid, matchToken);
    if (!sitting) return new ItemAck({ ackCode: ItemAck.AckCode.Fail });
    const result = (itemId < 0 && repeated(sitting, itemId)) || sitting.referee.useItem(itemId);
    matches.keep(sitting);
    return new ItemAck({ ackCode: ItemAck.AckCode.Success, matchData: JSON.stringify(result) });
  });

  messages.on('room', C2PS_DailyMatch_FullStateSync, ({ matchToken }, { uid }) => {
    const sitting = matches.findPlayed(uid, matchToken);
    if (!sitting) return new SyncAck({ ackCode: SyncAck.AckCode.Fail });
    // The client now gets a state that includes the last input, so the same input is judged afresh
    // until another one has counted.
    matches.endRepeats(sitting);
    return new SyncAck({ ackCode: SyncAck.AckCode.Success, matchData: JSON.stringify(sitting.referee.shown) });
  });

  messages.on('room', C2PS_DailyMatch_GiveUp, ({ matchToken }, { uid }) => {
    matches.giveUp(uid, matchToken);
    return new GiveUpAck();
  });

  routes.post('/mibo/v1/game/game_over_plus', ({ uid, body }) => {
    const sitting = matches.find(uid, body.text('code'));
    if (!sitting) throw new Refusal(refusals.gameUnknown, 'The player has no such match.');
    const { reply, day, open } = sitting.game;
    // A result that is already there goes before the other checks, so that asking again after
    // midnight still gets it.
    if (reply) return reply;
    if (day !== clock.day) throw new Refusal(refusals.dayOver, 'The day of this game is over.');
    if (!open) throw new Refusal(refusals.gameUnknown, 'This match was left.');
    return matches.settle(sitting);
  });
};
