/*
 * Maps animation names to movements, each a length in seconds and a function from the part of the
 * way, 0 to 1, to a stance. The functions keep no state, so a stance can be asked for at any part
 * and in any order. Most of the shaping comes from the helpers in steps, whose results are spread
 * into a stance; a field written after a spread replaces the whole earlier value, nested hands and
 * feet included. A loop has to end where it begins, which is why its curves return to their first
 * value and its swings run a whole number of times.
 */
import { lifts } from '../world/map/flight';
import type { Move } from './motion';
import {
  aboard,
  between,
  blinking,
  breath,
  cheering,
  conjuring,
  dropped,
  flight,
  holding,
  jump,
  loop,
  once,
  rowing,
  run,
  seated,
  swing,
  through,
} from './steps';

/** The mascot's movements by the names that the game plays. */
export const moves: Record<string, Move> = {
  // Standing about.
  '0Idle1': loop(3.2, (part) => ({
    ...breath(part, 2),
    roll: swing(part) * 1.5,
    look: through([0, 0], [0.45, 0], [0.52, 0.6], [0.72, 0.6], [0.8, 0], [1, 0])(part),
    eyes: blinking(part, 0.2, 0.5, 0.78),
  })),
  Jump4: loop(2.6, (part) => {
    // A small hop inside a longer idle: the stretch from 0.62 to 0.92 is stretched to the 0 to 1
    // that a jump expects, so part 0.77 is the jump's 0.5. Of the 2.6 seconds the hop takes 0.78.
    const hop = between(part, 0.62, 0.92) ? jump((part - 0.62) / 0.3, 13) : {};
    // The hop has to come after the breath, so that its crouch and stretch replace the breath's
    // height. Outside the hop it is empty and the breathing shows through.
    return {
      ...breath(part, 2),
      ...hop,
      roll: swing(part) * 2,
      look: through([0, 0], [0.18, 0.5], [0.3, 0.5], [0.42, 0], [1, 0])(part),
      eyes: blinking(part, 0.12, 0.46),
    };
  }),

  // Jumping for joy. Dialogs show a costume with the third one.
  Jump1: loop(1, (part) => {
    // The same stretch that the jump uses for its own height, so the hands rise and sink with the
    // body. It is 0 up to 0.24, 1 at 0.49 and 0 again from 0.74, which takes the hands from 12 to
    // 62 and back.
    const up = flight(part, 0.24, 0.74);
    // The two limits let the face change in turn: the mouth opens just after take-off, at about
    // 0.25, and the eyes follow at about 0.27. On the way down the eyes change back first.
    return {
      ...jump(part, 52),
      left: { raise: 12 + up * 50 },
      right: { raise: 12 + up * 50 },
      eyes: up > 0.25 ? 'happy' : 'open',
      mouth: up > 0.1 ? 'laugh' : 'smile',
    };
  }),
  Jump2: loop(1.2, (part) => {
    // One sway to both sides a pass: 1 at part 0.25, 0 at 0.5 and −1 at 0.75. Most of the dance is
    // derived from this one value, which keeps the body, the look and the feet together.
    const side = swing(part);
    // Without its sign the sway peaks twice a pass, so the body is tallest, 1.02, at either side
    // and lowest, 0.94, when it crosses the middle.
    const beat = Math.abs(side);
    // Cutting off the negative half gives each foot its own turn: at part 0.25 the left one is 9
    // up and the right one is down, at 0.75 it is the other way round. The hands swing twice a
    // pass, in opposite directions.
    return {
      x: side * 9,
      roll: side * 9,
      lean: side * 3,
      tall: 0.94 + beat * 0.08,
      look: side * 0.5,
      leftFoot: { up: Math.max(0, side) * 9 },
      rightFoot: { up: Math.max(0, 0 - side) * 9 },
      left: { raise: 34 + swing(part, 2) * 22 },
      right: { raise: 34 - swing(part, 2) * 22 },
      eyes: between(part, 0.62, 0.9) ? 'happy' : 'open',
      mouth: 'laugh',
    };
  }),
  Jump3: loop(2.4, (part) => {
    // A jump in the first half, a wave in the second. Both are at rest where they meet, at 0.5 and
    // at the end of the loop: height 1, hands at 0, nothing off the ground. A change to either
    // half has to keep that.
    if (part < 0.5) {
      // Doubling the part fits a whole jump into half of the loop, so the highest point comes at
      // part 0.245.
      const up = flight(part * 2, 0.24, 0.74);
      // The different limits make the left star appear before the right one and go after it.
      return {
        ...jump(part * 2, 64),
        left: { raise: up * 64 },
        right: { raise: up * 64 },
        eyes: 'happy',
        mouth: 'laugh',
        leftMark: up > 0.3 ? 'star' : null,
        rightMark: up > 0.5 ? 'star' : null,
      };
    }
    // The strength of the wave: it grows until 0.58, holds until 0.9 and fades to 0 at the end.
    // Whatever is multiplied by it starts and ends at rest.
    const wave = through([0.5, 0], [0.58, 1], [0.9, 1], [1, 0])(part);
    // The hands given here replace those of the breath, so only its height remains. At full
    // strength the right hand goes between 45 and 71, and the wink from 0.66 to 0.86 lies inside
    // that stretch.
    return {
      ...breath(part, 2),
      roll: wave * -5,
      look: wave * 0.35,
      right: { raise: wave * (58 + swing(part, 10) * 13) },
      left: { inward: wave * 6, raise: wave * -10 },
      eyes: between(part, 0.66, 0.86) ? 'wink' : 'open',
      mouth: wave > 0.3 ? 'laugh' : 'smile',
    };
  }),

  // On its way, to the right.
  Run: loop(0.56, (part) => ({ ...run(part, { step: 25, lift: 17, bounce: 13, lean: 5 }), mouth: 'laugh' })),
  Run1: loop(0.8, (part) => run(part, { step: 19, lift: 11, bounce: 6, lean: 2 })),
  Run2: loop(0.44, (part) => ({ ...run(part, { step: 29, lift: 20, bounce: 15, lean: 10 }), mouth: 'laugh' })),

  // A costume that the player lacks, and how it shows itself.
  Unlock1: loop(1.8, (part) => ({ hidden: true, roll: swing(part) * 4, tall: 1 + swing(part, 2) * 0.03 })),
  Unlock2: once(1.5, (part) => {
    // The shaking grows with the part, up to nearly 8 to either side, and then stops at once at
    // 0.4. The jolt back to 0 doesn't show, because the mibo is hidden until 0.46.
    const shake = part < 0.4 ? swing(part, 14) * part * 20 : 0;
    // The leap begins at 0.42, before the mibo appears. At 0.46 it is already about 33 of the 72
    // units up, so it is first seen in the middle of its leap.
    const up = flight(part, 0.42, 0.72);
    // The squat to 0.74 happens while hidden, and the stretch to 1.2 comes just after the mibo
    // appears. Moving the end of the hiding means checking it against the shaking, the leap and
    // this height. The last height given, at 0.95, holds until the end.
    return {
      hidden: part < 0.46,
      x: shake,
      up: up * 72,
      tall: through(
        [0, 1],
        [0.38, 0.74],
        [0.47, 1.2],
        [0.58, 1],
        [0.7, 1.1],
        [0.77, 0.8],
        [0.86, 1.06],
        [0.95, 1],
      )(part),
      left: { raise: through([0.42, 0], [0.52, 64], [0.86, 64], [1, 0])(part) },
      right: { raise: through([0.42, 0], [0.52, 64], [0.86, 64], [1, 0])(part) },
      eyes: part < 0.9 ? 'happy' : 'open',
      mouth: 'laugh',
      rightMark: between(part, 0.5, 0.9) ? 'star' : null,
      leftMark: between(part, 0.54, 0.94) ? 'star' : null,
    };
  }),
  Collect: loop(0.7, (part) => ({
    roll: swing(part, 2) * 5,
    up: Math.abs(swing(part)) * 5,
    tall: 1 + swing(part, 2, 0.25) * 0.03,
    look: swing(part) * 0.3,
    left: { raise: 20 },
    right: { raise: 20 },
    mouth: 'round',
  })),

  // Falling from the sky.
  Drop1: once(1.1, (part) => dropped(part, 620, 0.42)),
  Drop2: once(1.5, (part) => dropped(part, 900, 0.36)),

  // A present: sitting on its box, thrilled, waving.
  '2_Gift1': loop(2, (part) => ({
    ...breath(part, 2),
    roll: swing(part) * 5,
    leftFoot: { up: 4 + swing(part, 2) * 5, turn: -14 },
    rightFoot: { up: 4 - swing(part, 2) * 5, turn: 14 },
    left: { raise: 16 },
    right: { raise: 16 },
    eyes: blinking(part, 0.3),
    mouth: 'laugh',
    shadow: false,
  })),
  '2_Gift2': loop(0.9, (part) => ({
    ...jump(part, 40),
    left: { raise: 60 + swing(part, 2) * 12 },
    right: { raise: 60 - swing(part, 2) * 12 },
    eyes: 'shining',
    mouth: 'laugh',
    rightMark: 'heart',
  })),
  '2_Gift3': loop(1.2, (part) => ({
    ...breath(part, 2),
    roll: -4,
    right: { raise: 56 + swing(part, 3) * 15 },
    eyes: 'happy',
    mouth: 'laugh',
  })),
  '3Rocket': loop(0.8, (part) => ({
    ...seated,
    lean: 8,
    wind: 26,
    x: swing(part, 4) * 1.2,
    up: swing(part, 2) * 3,
    tall: 0.97 + swing(part, 2) * 0.02,
    look: 0.7,
    lookUp: 0.4,
    ...holding(20 + swing(part, 2) * 3),
    eyes: 'shining',
    mouth: 'laugh',
  })),

  // In a boat: on the near side and on the far side.
  '1ACT_idle1': aboard(0),
  '1ACT_idle2': aboard(0.35),
  '1ACT_Rowing1': rowing(1),
  '1ACT_Rowing2': rowing(-1),
  '1ACT_Cheer1': cheering(0, true),
  '1ACT_Cheer2': cheering(0.45, true),

  // On a stage.
  '2ACT_Cheer1': cheering(0, false),
  '2ACT_Cheer2': cheering(0.5, false),
  '2ACT_Magic1': conjuring(1),
  '2ACT_Magic2': conjuring(-1),

  // On the back of something.
  '3ACT_idle1': aboard(0.15),
  '3ACT_Riding1': loop(0.7, (part) => ({
    ...seated,
    up: Math.abs(swing(part)) * 13,
    tall: 0.94 + Math.abs(swing(part)) * 0.09,
    lean: 4 + swing(part, 2) * 3,
    look: 0.7,
    ...holding(24 + swing(part, 2) * 6),
    mouth: 'laugh',
  })),
  '3ACT_Cheer1': cheering(0.2, true),

  // On the world map: a car on its way and parked, a bath in the snow, a car on the beach.
  'Jewelry/1Car1': loop(0.6, (part) => ({
    ...seated,
    up: Math.abs(swing(part, 2)) * 3,
    lean: 3,
    look: 0.75,
    ...holding(12 + swing(part) * 6),
    mouth: 'laugh',
  })),
  'Jewelry/1Car2': loop(2.4, (part) => ({
    ...seated,
    ...breath(part, 2),
    look: 0.4,
    right: { raise: 52 + swing(part, 4) * 12 },
    eyes: blinking(part, 0.4),
    mouth: 'laugh',
  })),
  'Jewelry/2Bath': loop(3, (part) => ({
    ...seated,
    ...breath(part),
    up: swing(part) * 3,
    left: { raise: 26, up: 4 },
    right: { raise: 26, up: 4 },
    eyes: 'sleepy',
    mouth: 'cat',
    rightMark: part < 0.6 ? 'steam' : null,
  })),
  'Jewelry/BeachCar2': loop(1.6, (part) => ({
    ...seated,
    up: swing(part, 2) * 2,
    roll: swing(part) * 4,
    look: 0.5,
    ...holding(18),
    eyes: 'happy',
    mouth: 'laugh',
    rightMark: 'note',
  })),
  ...lifts,

  // At the mahjong table.
  'Mahjong/1Play': once(0.7, (part) => {
    // First a wind-up to −0.4, then the reach to 1, a short hold until 0.66 and the way back. The
    // sign tells the two apart below.
    const reach = through([0, 0], [0.3, -0.4], [0.5, 1], [0.66, 1], [1, 0])(part);
    // The hand needs a factor for each direction: the wind-up lifts it to 60, −0.4 times −150,
    // while the full reach lowers it to −12. Both give 0 at 0, so nothing leaps where they change
    // over. The height and the inward way ignore the wind-up, but the lean follows it, from −3.6
    // to 9.
    return {
      lean: reach * 9,
      tall: 1 - Math.max(0, reach) * 0.07,
      look: reach * 0.4,
      right: { raise: reach < 0 ? reach * -150 : reach * -12, inward: Math.max(0, reach) * 30 },
      eyes: reach > 0.5 ? 'tight' : 'open',
      mouth: reach > 0.5 ? 'laugh' : 'smile',
    };
  }),
  'Mahjong/1Merge': once(0.9, (part) => {
    // Two pulls: a first one at 0.25, slack down to 0.2 at 0.45, then a second one that is held
    // from 0.6 to 0.8 before everything returns to rest.
    const pull = through([0, 0], [0.25, 1], [0.45, 0.2], [0.6, 1], [0.8, 1], [1, 0])(part);
    // One value drives body and hands, so they stay in time. At a full pull both hands are 34
    // inward and 20 raised, and the body is 8 up and 6 hundredths taller.
    return {
      tall: 1 + pull * 0.06,
      up: pull * 8,
      left: { inward: pull * 34, raise: pull * 20 },
      right: { inward: pull * 34, raise: pull * 20 },
      eyes: 'shining',
      mouth: 'laugh',
    };
  }),
  'Mahjong/1Win': loop(1, (part) => ({
    ...jump(part, 58),
    left: { raise: 60 + swing(part, 2) * 12 },
    right: { raise: 60 - swing(part, 2) * 12 },
    eyes: 'happy',
    mouth: 'laugh',
    rightMark: part < 0.5 ? 'star' : null,
    leftMark: part >= 0.5 ? 'star' : null,
  })),
  'Mahjong/1Lose': loop(2.4, (part) => ({
    tall: 0.93 + swing(part) * 0.025,
    lookUp: -0.7,
    roll: swing(part, 1, 0.25) * 2,
    left: { raise: -14 },
    right: { raise: -14 },
    eyes: 'sad',
    mouth: 'sad',
    rightMark: part > 0.5 ? 'sigh' : null,
  })),
  'Mahjong/1Lose2': loop(0.9, (part) => ({
    tall: 0.95 + swing(part, 2) * 0.025,
    roll: swing(part) * 3,
    left: { raise: 42, inward: 26 },
    right: { raise: 42, inward: 26 },
    eyes: 'tight',
    mouth: 'wavy',
    tears: true,
  })),

  // In the kart.
  'Kart/1Racing0': loop(0.4, (part) => ({
    ...seated,
    up: Math.abs(swing(part, 2)) * 2,
    look: 0.7,
    ...holding(14 + swing(part) * 3),
  })),
  'Kart/1Racing1': loop(0.5, (part) => ({
    ...seated,
    lean: 9,
    x: swing(part, 4),
    up: Math.abs(swing(part, 2)) * 3,
    look: 0.9,
    ...holding(18 + swing(part) * 5),
    eyes: 'tight',
    mouth: 'laugh',
  })),

  // A game is won: a great jump, then a dance that repeats. After games of the world map the mibo waves instead.
  Finish1: once(1.3, (part) => ({
    ...dropped(part, 700, 0.34, true),
    rightMark: part > 0.5 ? 'star' : null,
    leftMark: part > 0.56 ? 'star' : null,
  })),
  Finish2: loop(1.6, (part) => {
    // Runs from 0 to 1 twice a pass, so the loop holds two jumps: parts 0.25 and 0.75 are both the
    // middle of one.
    const half = (part * 2) % 1;
    const side = part < 0.5 ? 1 : -1;
    const up = flight(half, 0.24, 0.74);
    // The side flips at once at 0.5, but the roll is also multiplied by the flight, which is 0
    // there, so the body tips one way in the first jump and the other way in the second without a
    // jerk. The star changes sides at the same moment.
    return {
      ...jump(half, 46),
      roll: side * up * 13,
      left: { raise: 60 + swing(part, 4) * 10 },
      right: { raise: 60 - swing(part, 4) * 10 },
      eyes: 'happy',
      mouth: 'laugh',
      rightMark: side > 0 ? 'star' : null,
      leftMark: side < 0 ? 'star' : null,
    };
  }),
  Finish4: once(1.3, (part) => ({ ...dropped(part, 700, 0.34, true), rightMark: part > 0.6 ? 'heart' : null })),
  Finish5: loop(1.8, (part) => ({
    ...breath(part, 2),
    roll: swing(part) * 5,
    right: { raise: 56 + swing(part, 5) * 14 },
    left: { raise: 10 },
    eyes: between(part, 0.4, 0.8) ? 'happy' : 'open',
    mouth: 'laugh',
    rightMark: 'heart',
  })),
};

/** Covers the whole screen for a moment: the mibo leaps at the player, and away. Its face stays in the middle. */
export const interlude: Move = {
  ...once(1.9, (part) => {
    // Grows from nothing to its usual size, stays there for the jump, swells to 17 times and holds
    // that from 0.46 to 0.58. The event below fires at 0.52, inside that hold; if either is moved,
    // they have to move together. The end is 0.01, not 0.
    const size = through([0, 0], [0.1, 1], [0.26, 1], [0.46, 17], [0.58, 17], [0.8, 1], [0.88, 1], [1, 0.01])(part);
    // The whole jump is squeezed into the first 0.36 of the way. After that the limit of 1 keeps
    // it at its end, with both feet down and height 1. Its rise is taken out because it has to be
    // combined with the size.
    const { up = 0, ...jumping } = jump(Math.min(1, part / 0.36), 50);
    // The face's middle is 108 above the feet, and growing starts from the feet. Lowering the mibo
    // by 108 times its size keeps the face in place: at size 17 the feet are 1836 down.
    return { ...jumping, size, up: up - 108 * size, eyes: 'happy', mouth: 'laugh', shadow: false };
  }),
  events: [{ part: 0.52, name: 'Turnarounds' }],
};
