/*
 * Builds a guide of three pages, each a picture above a line of words, that also closes when the
 * player leaves the guild.
 */
import { type Node, prefab } from '#engine';
import { DialogPlanetGuide, guidePages } from '#ui/guide/dialog-planet-guide';
import { picture, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { ExitPlanetUIEvent } from '../planet.api';

/**
 * A line's place also picks its picture: the first goes with `planet-guide/0`.
 */
const PAGES = ['欢迎来到小星球，和伙伴们一起游戏', '完成每日任务，壮大你的星球', '丰富玩法开发中，敬请关注'];

export default prefab(() => {
  const pages = PAGES.map((words, index) => (page: Node) => {
    picture(page, `planet-guide/${index}`, { y: 50 });
    text(page, words, texts.line, { y: -214 });
  });
  const { node, parts } = guidePages('dialog-planet-guide', '俺的小星球', pages);
  const guide = node.add(DialogPlanetGuide, parts);
  ExitPlanetUIEvent.on(guide.close, guide);
  return node;
}, 'planet-guide');
