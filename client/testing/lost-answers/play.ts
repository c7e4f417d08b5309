import { EMITKEY } from '#core/events/emit-key';
import { MODULETYPE } from '#core/game/game-type';
import { getUserData } from '#core/save/save';
import { events, machine } from '#engine';
import { answers, pass } from '#engine/testing';
import { relogin } from '#net/login';
import { startGame } from '#testing';
import { timeOf } from '../../../server/frame/days';
import { differencesIn } from '../goods';
import { Line } from './line';
import { remember } from './memory';
import { moments } from './moments';
import { canTap, PatientPlayer } from './patient-player';
import { Traces } from './traces';
import type { Loss, MomentName } from './ways';

export interface Job {
  moment: MomentName;
  loss?: Loss;
}

export interface Result {
  /** What was asked in that moment. */
  asked: string[];
  /** What the player sees, and can touch. */
  seen: Traces;
  /** What the managers know. */
  known: Traces;
}

/** All that the server can offer at once, by the names of `--with`. */
const everything = (
  'furnished guild-chief blessing cards dinner dragon-boat fennix-free invite linked-game mahjong race-car-driver ' +
  'rally-player rocket shearing skin-vote spring-fortune sprint stack-card star-fleet takeaway theme turn-of-year ' +
  'wish-bottle world-activity zodiac'
).split(' ');

/** Not a full minute, so that `remember` recognises the times that the game notes. */
const MORNING = timeOf(1 + 10 / 24) + 1234;

/** Plays a moment, with a loss or without one, and looks around later. */
export async function perform({ moment, loss, atEnd }: Job & { atEnd(call: () => unknown): void }): Promise<Result> {
  const { options = {}, isStart, prepare, does, door, minutes = 1.5 } = moments[moment];
  console.error = () => {};
  // After a loss the game would draw other random numbers.
  Math.random = () => 0.4;
  let line!: Line;
  let player!: PatientPlayer;
  let begun = 0;
  const begins = (): void => {
    line = new Line(loss);
    player.seen = new Traces();
    begun = machine().date();
  };
  const game = await startGame({
    clock: { time: MORNING },
    emptyMeadow: true,
    // After a second login the player is no newcomer.
    before: relogin,
    plugIns: [
      {
        start() {
          player = new PatientPlayer();
          if (isStart) begins();
        },
      },
    ],
    ...options,
    with: [...everything, ...(options.with ?? [])],
  });
  atEnd(() => game.server.close());
  const visits = async (): Promise<void> => {
    // If the view doesn't open, the player taps again.
    for (let tries = 0; tries < 5 && canTap(door!); tries++) {
      await game.taps(door!);
      await passes(1.6);
    }
    await passes(10);
  };
  const leaves = (): void => void events.emit(EMITKEY.SHOWMODULE, MODULETYPE.COMMON);

  if (!isStart) {
    await passes(30);
    player.isBusy = true;
    await prepare?.(game);
    begins();
  }
  await does?.(game);
  player.isBusy = false;
  if (door) {
    await visits();
    leaves();
  }
  await passes(60 * minutes - (machine().date() - begun) / 1000);
  player.looksAround();
  if (door) {
    // If the first visit failed, the view's guide comes only now.
    await visits();
    leaves();
    player.isBusy = true;
    await visits();
    player.looksAround();
  }
  player.seen.add('goods');
  for (const each of differencesIn({ ...game, uid: getUserData().userID })) player.seen.add('goods', each);
  return { asked: [...line.asked], seen: player.seen, known: remember() };
}

/** Waits for open requests before the first frame, so that all runs are alike on a busy machine, too. */
const passes = (seconds: number): Promise<void> => answers().then(() => pass(seconds, 5));
