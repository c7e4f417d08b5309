/*
 * Checks how many guests a party gets with the big circle off and on, and how long the cover
 * dialog stays over the board. The tests share one game, but each has a party of its own, which it
 * drives by events.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EMITKEY } from '#core/events/emit-key';
import { SetupKey, setSetup } from '#core/player/user-setting';
import { ResConfig } from '#core/res-config';
import { Atlas, assets, events, Node, stage } from '#engine';
import { answers, pass } from '#engine/testing';
import { playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { crowd } from '#ui/mascot/crowd';
import { crowdMibo } from '#ui/mascot/crowd-mibo';
import { DynamicAtlasSpine } from '#ui/mascot/dynamic-atlas-spine';
import { GetTextureAtlasPage, pathOfPage } from '#ui/mascot/wardrobe';
import { aCostume } from '../../../../server/services/gifts';
import type { GameParty } from './game-party';
import { gameParty } from './game-party-views';
import { PartyPrefab } from './party-prefab';

await playing({ hall: false, give: Array.from({ length: 280 }, (_, index) => aCostume(index + 21)) });
await assets.hold('reward', Atlas);

let party: GameParty;
beforeEach(() => {
  party = gameParty(stage.root.addChild(new Node()));
});
afterEach(() => vi.restoreAllMocks());

const isCovered = (): boolean => PopManagerNew.instance.isPopExist(ResConfig.chessboardInputBlock);
const worn = (): (string | null)[] => party.crowd.getAllBelow(PartyPrefab).map(({ mibo }) => mibo.spine.skin);

test.each([
  [false, 168],
  [true, 300],
])('with the big circle %s, %i guests come, each in a costume of its own', async (isOn, count) => {
  // Stored before the event, because the party reads the setting while it handles GAMEPARTYSHOW.
  await setSetup(SetupKey.BigMibo, isOn);
  events.emit(EMITKEY.GAMEPARTYSHOW);
  // The dialog opens within the event's handler, so it is there before any costume has loaded.
  expect(isCovered()).toBe(isOn);
  await answers();
  expect([new Set(worn()).size, worn().length, isCovered()]).toEqual([count, count, false]);

  // The hall is shown before the board is hidden.
  const atHome = crowdMibo(stage.root.addChild(new Node()));
  atHome.setSkin(worn()[0]!);
  await answers();
  party.node.active = false;
  await answers();
  // Hiding the party resets the sheet on which its costumes were drawn small. The figure outside
  // the party must then find its costume's page at full scale.
  const page = GetTextureAtlasPage(atHome.spine.data!.skin(atHome.skinName)!)!;
  expect(assets.find(pathOfPage(page), crowd.page)?.scale).toBe(1);
});

test('costumes that never come keep the player from the board for ten seconds at the most', async () => {
  await setSetup(SetupKey.BigMibo, true);
  // A setSkin that does nothing never reports success or failure, so dressInTurn stays pending and
  // only the timer of ten seconds can close the cover.
  vi.spyOn(DynamicAtlasSpine.prototype, 'setSkin').mockReturnValue();
  events.emit(EMITKEY.GAMEPARTYSHOW);
  await pass(9);
  expect(isCovered()).toBe(true);
  await pass(1.1);
  expect(isCovered()).toBe(false);
});
