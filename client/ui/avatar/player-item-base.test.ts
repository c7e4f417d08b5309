/*
 * Checks a player's figure in a running game: costume, face, name plate and the pop that shows
 * hidden parts, then the same calls on a figure that has no parts at all.
 */
import { expect, test } from 'vitest';
import { Node } from '#engine';
import { pass, stage } from '#engine/testing';
import { playing } from '#testing';
import { playerFigure } from './avatar-views';
import { HeadAtlasDialogBase } from './head-atlas-dialog-base';
import { PlayerItemBase } from './player-item-base';
import { faceOf, faceOn, serveFaces } from './testing';

const { machine } = await playing({ hall: false });
serveFaces(machine);
const ANNA = { skin: 2, name: '爱跳舞的安娜', avatar: faceOf(5) };

test('a figure wears its costume, jumps, and has its face and a plate that fits its name', async () => {
  const figure = playerFigure(stage.root);
  const plate = figure.nicknameBgNode!;
  plate.scale = 0.5;
  figure.init(ANNA, stage.root.addChild(new Node()).add(HeadAtlasDialogBase));
  await pass(0.2);
  expect([figure.getSpine()!.playingName, faceOn(figure.headNode!)]).toEqual(['Jump2', 5]);
  // The plate is drawn at half its width, so `init` divides by the scale: a name 100 wide with 8
  // on each side needs 116, hence a width of 232.
  expect(plate.width / 2).toBe(figure.nicknameLabel!.node.width + 2 * figure.nicknameBgDistance);

  figure.hideName();
  expect(plate.active).toBe(false);
  // A pop in the middle of another one ends as large as the first would have.
  figure.showName();
  // Starts from the remembered scale of 0.5, not from the current 0.25, which would give 0.125.
  figure.showName();
  expect([plate.active, plate.scale]).toEqual([true, 0.25]);
  await pass(0.6);
  expect(plate.scale).toBe(0.5);
});

test('every part may be missing', () => {
  const figure = stage.root.addChild(new Node()).add(PlayerItemBase);
  expect(() => {
    figure.init(ANNA, figure.node.add(HeadAtlasDialogBase));
    for (const call of ['hideHead', 'hideName', 'showHead', 'showName'] as const) figure[call]();
  }).not.toThrow();
});
