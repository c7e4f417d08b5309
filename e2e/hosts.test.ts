import { hostJourney } from './sandbox';

hostJourney('wechat', 'first', async (player) => {
  await player.enters();
  await player.waits(2);
  await player.photographs('look/wx-hall');
  console.log(await player.underCovers(), await player.reaches('screen.drawnBy'));
  await player.taps('begin');
  await player.taps('开始!');
  await player.sees('第 1 关');
  await player.waits(3);
  await player.photographs('look/wx-board');
  console.log(await player.underCovers());
});
