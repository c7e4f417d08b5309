/*
 * Writes the rules of the race as one list: how to play, the daily prizes, then the divisions with
 * the dates of the season. Sections and paragraphs are added to the same content one after
 * another, so the order of the calls is the order on the page.
 */
import type { Node } from '#engine';
import { CARROTS_A_STAGE, SEASON_DAYS, SEATS } from '#schema/race';
import { list, richText, tag } from '#ui/kit';
import { MultiTabContent } from '#ui/tabs/multi-tab-base';
import { texts } from '#ui/theme';
import { RaceDataManager } from '../race-data-manager';
import { dailyPrizes } from './daily-prizes';
import { seasonDates } from './season-dates';

const race = [
  `1.每天的第一局每日挑战结束后，你会和同段位的选手组成${SEATS}人赛场。`,
  '2.进度是消除砖块的比例，100%就是终点。只算当天最好的一局。',
  '3.进度相同时，消除砖块多的在前；再相同，先到的在前。',
  '4.每天24:00结算，奖励在第二天发放。',
  '5.胡萝卜用来提升段位；道具卡让你开局带齐三种道具；主题砖块可以装扮棋盘。',
];
/**
 * Only the carrots for a star and the length of a season come from the schema. The other figures
 * are plain text and don't follow the ladders. The page adds a sixth paragraph with its own
 * number, so a new entry here has to shift that one.
 */
const divisions = [
  `1.每收获${CARROTS_A_STAGE}根胡萝卜，点亮一颗星，并得到一格阶段奖励，共45格。`,
  '2.起步之后共有17个段位，依次有1、1、2、2、2、2、2、3、3、3、3、4、4、4、4、4、13颗星。',
  '3.集满一个段位的星星，下一颗就会升段。段位只升不降。',
  `4.每个赛季${SEASON_DAYS}天，结束时按最高段位发放奖励。`,
  '5.新赛季开始时段位重置，保留三分之一的星星。',
];

/** The page of rules. It is written when it is first shown. */
export class RaceHelpRule extends MultiTabContent {
  protected override onLoad(): void {
    const races = RaceDataManager.instance;
    const dates = seasonDates(races.getCurrentSeasonId(), races.getCurrentRankInfo()?.current_rank.end_time);
    const { content } = list(this.node, this.node.width, this.node.height);
    section(content, '竞赛玩法', race);
    section(content, '每日奖励', []);
    dailyPrizes(content);
    paragraph(content, '※通关奖励和排名奖励不叠加');
    section(content, '段位规则', [...divisions, `6.本赛季时间：${dates}。`]);
  }
}

function section(content: Node, title: string, paragraphs: readonly string[]): void {
  tag(content, title, 'sun');
  for (const words of paragraphs) paragraph(content, words);
}

function paragraph(content: Node, words: string): void {
  richText(content, words, texts.note, { width: content.width - 20, wrap: true, align: 'left' });
}
