import { pass } from '#engine/testing';
import { C2LS_GetBlessingAward, LS2C_GetBlessingAward_Ack, UserLogin, UserLoginAck } from '#messages/activity';
import { C2LS_GetSkuList, LS2C_GetSkuList_Ack } from '#messages/pay';
import { ask } from '#net/ask';
import { EReturnType } from '#schema/returning';
import { DAY, HOUR } from '#schema/times';
import type { GameOptions, RunningGame } from '#testing';

/** Signs one day on the server, without the game's knowledge. */
const signs = {
  rocket: () => ask('logic', new UserLogin(), UserLoginAck),
  anniversary: () => ask('logic', new C2LS_GetBlessingAward(), LS2C_GetBlessingAward_Ack),
  spring: () => ask('GET /mibo/v1/game/activity/blessing_award', null, LS2C_GetBlessingAward_Ack),
};

const runs = { rocket: 'rocket', anniversary: 'anniversary-sign-in', spring: 'spring-sign-in' };

/** A run has begun some days ago. `past` has a sign for each of them: `x` was signed, `-` was missed. */
export function signedBefore(board: keyof typeof signs, past: string, { isReturning = false } = {}): GameOptions {
  return {
    day: board === 'anniversary' ? 29 + past.length : 1 + past.length,
    activities: [runs[board], 'returning-rocket'],
    async before(server, uid) {
      const { now } = server.clock;
      const goBack = (days: number) => server.clock.set({ time: now - days * DAY - (days && HOUR), stopped: true });
      goBack(past.length);
      if (isReturning) {
        server.returners.begin(uid, EReturnType.Return7);
        server.returners.takeWelcome(uid);
      }
      for (const [day, sign] of [...past].entries()) {
        goBack(past.length - day);
        if (sign === 'x') await signs[board]();
      }
      goBack(0);
      // Otherwise the store would open first on the player's seventh day.
      await ask('logic', new C2LS_GetSkuList(), LS2C_GetSkuList_Ack);
    },
  };
}

/** Lets this many days pass, and waits until the hall has noticed. */
export async function daysPass({ sleeps }: RunningGame, days: number): Promise<void> {
  await sleeps(24 * days);
  await pass(12);
}
