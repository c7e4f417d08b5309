/*
 * Plays the race with ten ships and checks that the crew's view opens only after the replay and
 * leaves no trace when it closes. For each of three ships it compares position, opacity and card
 * scale of the whole fleet before and after.
 */
import { expect, test } from 'vitest';
import { touches } from '#engine';
import { pass, tap } from '#engine/testing';
import { playing } from '#testing';
import { StarFleetRankFleetItem } from '../ships/fleet-item';
import { flying, KINGS_ROOM, raceWays } from './testing';

const game = await playing(flying(KINGS_ROOM));
const { race, opens, reaches, skips } = raceWays(game);

test('a tap on the first, the own or the last of ten ships shows its crew, and another tap puts all back', async () => {
  await opens();
  await reaches('Match');
  const { fleetPerformers: fleets, selfFleetPerformer: own, camera, zoom, node } = race();
  const detail = () => zoom.fleetDetailContainer.getBelow(StarFleetRankFleetItem);
  const places = () => fleets.map((each) => [each.node.worldPosition, each.node.opacity, each.rankCard.node.scale]);
  // The match is still running, so this tap must not open a crew.
  tap(own!.node);
  expect([fleets.length, detail()]).toEqual([10, null]);
  await skips();
  await pass(2);

  for (const fleet of [fleets[0]!, own!, fleets[9]!]) {
    camera.jumpTo(-fleet.node.x);
    await pass(0.1);
    const before = places();
    tap(fleet.node);
    await pass(0.5);
    // A tap during the zoom does nothing.
    tap(node);
    // Together with the 0.5 seconds above this outlasts the zoom of 1 second, so the panel is at
    // rest when measured.
    await pass(0.7);
    expect(detail()!.crewItems).toHaveLength(fleet.fleetData.playerList.length);
    expect(fleet.node.toWorld({ x: -fleet.getBodyOffset() / 2, y: 0 }).y).toBeCloseTo(667);
    // The finger that closes the crew's view doesn't drag the track.
    touches.press(1, { x: 200, y: 1000 });
    touches.move(1, { x: 400, y: 1000 });
    touches.lift(1, { x: 400, y: 1000 });
    await pass(1.8);
    expect([detail(), places()]).toEqual([null, before]);
  }
});
