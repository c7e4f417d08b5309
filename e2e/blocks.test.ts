/*
 * Follows a player's blocks from a code through mixing and saved plans to a restart of the server.
 * Taps go through the page, while the slots and plans are checked on the server itself, so each
 * choice must have arrived there.
 */
import { expect } from 'vitest';
import { journey } from './journey';

/**
 * A theme has 16 IDs in a row: theme 0 has 30001 to 30016, theme 5 has 30081 to 30096.
 */
const idsOf = (theme: number): number[] => Array.from({ length: 16 }, (_, index) => 30_001 + theme * 16 + index);

journey(
  'a code brings blocks, which the player mixes, keeps as plans, and finds again after a restart',
  async (player) => {
    const follows = async (...way: string[]) => {
      for (const each of way) await player.taps(each);
      await player.waits(1);
    };
    await player.enters();
    const uid = await player.uid();
    const own = () => player.server.blocks.of(uid);

    await follows('menu', '兑换码');
    await player.types('ticket/input', 'BLOCKS');
    await player.taps('兑换');
    await player.sees('甜品实验室');
    await player.waits(2);
    await player.taps('confirm');
    await player.sees('flights/fly-block');
    await player.waits(3);

    await follows('collect', '砖块');
    await player.sees('已收集砖块：41');
    await follows('slot-1', 'offer-1');
    // The default set with one block exchanged: the first slot now holds 30152, the eighth block
    // of theme 9.
    const mixed = idsOf(0).with(0, idsOf(9)[7]!);
    expect(own().slots).toEqual(mixed);

    await follows('保存搭配', '搭配1', '确定', 'blockTopicSlotSavePop/panel/close');
    await follows('图鉴及搭配', '甜品实验室', '整套更换');
    expect(own().slots).toEqual(idsOf(5));

    await follows('图鉴及搭配', '搭配', '搭配3', '解锁');
    await player.sees('将当前砖块搭配保存');
    await follows('确定');
    await follows('默认主题', '整套更换');
    // Going back to the default theme changes the slots only. Both plans keep what was in the
    // slots when they were saved.
    expect(own()).toMatchObject({ slots: idsOf(0), plans: [mixed, idsOf(5)] });

    await player.server.restart();
    await player.returns();
    await follows('collect', '砖块', '图鉴及搭配');
    await player.sees('使用中');
    await follows('搭配', '搭配1', '使用');
    await player.sees('所有砖块将覆盖当前主题');
    await follows('确定');
    expect(own().slots).toEqual(mixed);

    await follows('确定', 'pop/close', '加入咪波群', '开始!');
    await player.sees('第 1 关');
  },
);
