import { pass } from '#engine/testing';
import { LogType } from '#messages/rally';
import type { RunningGame } from '#testing';
import { MiboRallyNewMain } from '../ground/screen/mibo-rally-new-main';
import { rigOf } from '../ground/testing';

/** Taps the item on a track of the ground that is shown, and lets its dialog pop up. */
export async function opensTrack(game: RunningGame, idx: number): Promise<void> {
  game.shown(MiboRallyNewMain).field.currentTrackItemArray[idx]!.onTouchItemBtn();
  await pass(1);
}

/** Writes entries of all kinds into the player's log, ten minutes apart. */
export function fillsLog(game: RunningGame, count: number): void {
  const { rig, rivals } = rigOf(game);
  const { Refresh, Attack, Defend, Help, BeHelped } = LogType;
  const now = Math.floor(game.server.clock.seconds);
  for (let age = count - 1; age >= 0; age--) {
    const type = [Defend, Refresh, Attack, Help, BeHelped][age % 5]!;
    const enemies = [rig.rally.people.of(rivals[age % rivals.length]!)];
    const award = type === Refresh ? 5 : 1 + (age % 3);
    rig.rally.accounts.note(game.uid, { type, enemies, award, isSuccess: type !== Defend, ts: now - age * 600 });
  }
}
