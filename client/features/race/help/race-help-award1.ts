/*
 * Fills the awards tab with one row for each division of the player's season. The page first waits
 * for the ladders and the player's standing, then reduces the ladder to the first step of each
 * division, and `raceHelpItem` draws each of those with its trophy, name and first reward.
 */
import { insist } from '#core/calls';
import { assets, Node, Sprite } from '#engine';
import type { RaceRankCfg } from '#schema/race';
import { row, text } from '#ui/kit';
import { rewardIcon, rewardsOf, showReward } from '#ui/reward/reward-row';
import { type Row, rows } from '#ui/rows';
import { MultiTabContent } from '#ui/tabs/multi-tab-base';
import { texts } from '#ui/theme';
import { RaceDataManager } from '../race-data-manager';

/** From this step on a row also says at which star its division begins. */
const FIRST_WITH_STARS = 20;
const NOTE = 56;

/** The page that lists what each division pays. The player's division is marked. */
export class RaceHelpAward1 extends MultiTabContent {
  protected override async onLoad(): Promise<void> {
    const { node } = this;
    const races = RaceDataManager.instance;
    // A refusal only returns false, so it is thrown here to count as a failure for `insist`, just
    // as a rejected request does.
    const learn = async (): Promise<void> => {
      await races.loadRaceCfg();
      if (!races.getCurrentRankInfo() && !(await races.getUserInfo())) throw new Error('赛季未知');
    };
    await this.wait(insist(learn, undefined, this));
    const steps = races.getRankCfg();
    const own = races.getOnceRankCfg(races.getRankId())?.rank;
    // Keeps a step whose rank differs from the step before, so the ladder must be in order. Ranks
    // 1, 2, 2, 3 keep the first, second and fourth step.
    const firstSteps = steps.filter(({ rank }, index) => rank !== steps[index - 1]?.rank);
    const page = node.addChild(new Node({ name: 'divisions', y: NOTE / 2 }));
    // The page is NOTE shorter than the tab and sits half of that higher, which leaves the free
    // strip at the bottom for the note.
    rows(page, node.width, node.height - NOTE, raceHelpItem).show(firstSteps, { own: ({ rank }) => rank === own });
    text(node, '※段位奖励将于赛季结束时发放', texts.note, { y: 20 - node.height / 2 });
  }
}

function raceHelpItem(parent: Node): Row<RaceRankCfg> {
  const node = row(parent, 560, 112);
  const trophy = node.addChild(new Node({ name: 'trophy', x: -214, y: 4, scale: 0.31 })).add(Sprite);
  const name = text(node, '', texts.line, { x: -150, y: 3, anchorX: 0 });
  const nothing = text(node, '无', texts.line, { x: 210, y: 3 }).node;
  const item = rewardIcon(node, 62, { x: 210, y: 8 });
  return {
    node,
    show({ rankLevel, rankName, level, icon, awardId }) {
      const [first] = rewardsOf(awardId);
      trophy.picture = assets.picture(`race/rank/trophy${icon}`);
      name.text = rankLevel < FIRST_WITH_STARS ? rankName : `${rankName}${level}星`;
      // A reward with a count of 0 is treated like none: the icon gives way to the word.
      item.node.active = Boolean(first?.ItemCount);
      nothing.active = !item.node.active;
      if (first) showReward(item, first);
    },
  };
}
