/*
 * Builds the journal page of one activity: a stage with two mirrored halves, a note with dates and
 * conditions, a progress tape, and an empty holder for the list. The member entry supplies what
 * differs between activities. WorldActivity receives miboBox and setRow as functions and calls
 * them for the costumes it finds, so neither boxes nor rows exist until its init runs.
 */
import { Mask, Node, type PrefabSource, prefab, ScrollView } from '#engine';
import { AchievementId, AchieveTitleType, AchieveTitleTypeList } from '#schema/world';
import { AutoLayerContainerParentShowNotUpdate } from '#ui/auto-layer/auto-layer-container';
import { AutoLayerItem } from '#ui/auto-layer/auto-layer-item';
import { UiButton } from '#ui/dialog';
import { picture, richText, text } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { Spine } from '#ui/mascot/spine';
import { colours, texts } from '#ui/theme';
import { PAGE } from '../page';
import { CollectFortuneItem } from './collect-fortune-item';
import { members, timeOf } from './members';
import { FIRST_ROW, type MiboBox, WorldActivity } from './world-activity';

const STAGE = { width: 604, height: 680 };
const REWARD = '奖励条件：活动期间内，集齐全部限定装扮，将获得稀有<color = #FDE90F>限定特效动画！</color>';

/**
 * Makes one place on the stage, with a figure, a tap area and a foot to stand on.
 */
function miboBox(parent: Node, activity: number): MiboBox {
  const node = parent.addChild(new Node('box'));
  // Only the places are mirrored on the right: a mirrored question mark reads wrong.
  const mibo = miboFigure(node, { y: -30, scaleX: 0.43 * parent.scaleX, scaleY: 0.43 });
  const button = node.addChild(new Node({ name: 'button', y: 16, width: 104, height: 104 })).add(UiButton);
  // The negative zIndex puts the foot behind the figure, although it is added last.
  picture(node, `journal/stage/${activity}-foot`, { y: -36, zIndex: -1 });
  return { node, mibo, button };
}

/**
 * Makes an empty row for the list; CollectFortuneItem.init fills it. The card is 170 high, which
 * leaves a gap of 11 at the list's step of 181.
 */
function setRow(parent: Node): CollectFortuneItem {
  const { node } = picture(parent, 'journal/card', { name: 'costume', width: STAGE.width, height: 170 });
  const bannerSprite = picture(node, 'journal/set-missing', { x: -216, y: 3 });
  const spine = miboFigure(node, { x: -216, y: -56, scale: 0.39 });
  const descNode = picture(node, 'journal/label', { x: 78, y: -30, width: 424, height: 84 }).node;
  const obtainNode = picture(node, 'journal/strip', { x: 226, y: 46, width: 124, height: 46 }).node;
  const labels = {
    skinName: text(node, '', texts.line, { x: -130, y: 46, anchorX: 0 }),
    obtainLabel: text(node, '', texts.note, { x: 226, y: 46 }),
    descLabel: text(node, '', texts.mark, { x: 116, y: -30, width: 322, wrap: true, align: 'left' }),
  };
  const heading = text(
    picture(node, 'journal/strip', { x: -92, y: -30, width: 68, height: 68, tint: colours.sun }).node,
    '获取条件',
    texts.mark,
    { width: 60, wrap: true },
  );
  // Marks the words for the auto layer, which WorldActivity.init lets gather them from the rows.
  for (const label of [...Object.values(labels), heading]) label.node.add(AutoLayerItem);
  return node.add(CollectFortuneItem, { spine, bannerSprite, descNode, obtainNode, ...labels });
}

/**
 * The id has to belong to an entry of `members`. For another id the search finds nothing, and
 * taking the pair apart throws.
 */
export function activityPanel(activity: number): PrefabSource {
  const [name, member] = Object.entries(members).find(([, { id }]) => id === activity)!;
  // Activities and their titles are numbered in the same order from different starts, so the
  // distance from CollectFortune carries over: an activity 3 after it has the title 3 after
  // CollectFortune's.
  const word = AchieveTitleTypeList[activity - AchievementId.CollectFortune + AchieveTitleType.CollectFortune]!;
  const build = (): Node => {
    const node = new Node({ name, ...PAGE });
    node.add(Mask);
    // Anchored at its top edge, so everything inside is placed at a negative y. The height covers
    // the part above the rows, and WorldActivity extends it once it knows their number.
    const content = node.addChild(new Node({ name: 'content', width: PAGE.width, height: FIRST_ROW, anchorY: 1 }));

    // Half the stage's height down, at -340, so that its top edge meets the top of the content.
    const stage = picture(content, `journal/stage/${activity}`, { name: 'stage', y: -STAGE.height / 2 }).node;
    // Clips the light to 592 by 668, just inside the stage's edge. The halves are children of the
    // stage itself and aren't cut off.
    const window = stage.addChild(new Node({ name: 'window', width: STAGE.width - 12, height: STAGE.height - 12 }));
    window.add(Mask);
    const lightSpine = window.addChild(new Node({ name: 'light', y: -40, active: false })).add(Spine);
    const half = (side: string, scaleX: number) => stage.addChild(new Node({ name: side, y: 36, scaleX }));
    const halves = { miboContainerLeft: half('left', 1), miboContainerRight: half('right', -1) };
    // Above both halves, even when an unlocking costume lifts its half to zIndex 1.
    text(stage, word, texts.title, { y: 284, zIndex: 2 });

    // Read when the page is built. On days outside the run it is empty, and the line with the
    // dates is then left out of the note.
    const time = timeOf(member);
    const note = picture(content, 'journal/label', {
      y: -764,
      width: STAGE.width,
      height: 148,
      tint: colours.nightEdge,
    }).node;
    richText(
      note,
      `${time && `活动时间：${time} <br/>`}${REWARD}`,
      { ...texts.mark, colour: colours.cream },
      { width: 560, wrap: true, align: 'left' },
    );
    const tape = picture(content, 'journal/tape', { y: -882, width: 560, height: 62, tint: colours.sun }).node;
    const heading = text(tape, member.heading, texts.line, { x: -32 });
    // Begins where the heading ends: the heading is centred on -32, so a width of 300 puts its
    // right edge, and the start of this label, at 118.
    const progressLabel = text(tape, '', texts.body, { x: heading.node.width / 2 - 32, anchorX: 0 });

    const container = content.addChild(new Node({ name: 'rows', y: -FIRST_ROW }));
    // The node that the auto layer gathers the rows' words into. It comes after the rows, so the
    // words are drawn over the cards.
    const containerList = [content.addChild(new Node('words'))];
    return node.add(WorldActivity, {
      member,
      miboBox: (parent) => miboBox(parent, activity),
      ...halves,
      progressLabel,
      container,
      itemPrefab: setRow,
      scrollView: node.add(ScrollView, { content }),
      lightSpine,
      autoLayer: node.add(AutoLayerContainerParentShowNotUpdate, { containerList }),
    }).node;
  };
  return prefab(build, 'world-journal', `world-stage${activity}`);
}
