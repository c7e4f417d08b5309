import { Component, type Label, Node, type NodeFields } from '#engine';
import { PlanetBaseInfo } from '#messages/planet';
import { text } from '#ui/kit';
import type { MultipleChoice } from '#ui/tabs/multiple-choice';
import { choiceSwitch } from '#ui/tabs/tab-views';
import { texts } from '#ui/theme';
import { PlanetDataMgr } from '../manager/planet-data-mgr';

const { ALLOW_ANYONE, NEEDS_APPROVAL, NOT_ALLOWED } = PlanetBaseInfo.EJoinLimit;
const NO_REQUIREMENT = 1;

const joinWords = new Map<number, string>([
  [ALLOW_ANYONE, '允许任何人加入'],
  [NEEDS_APPROVAL, '需要申请加入'],
  [NOT_ALLOWED, '不可加入'],
]);

const skinWords = (): Map<number, string> =>
  new Map(
    [...PlanetDataMgr.instance.getSKinRequire().values()]
      .sort((one, other) => one.id - other.id)
      .map(({ id, memberRequire }) => [id, id === NO_REQUIREMENT ? '无限制' : `${memberRequire}只`]),
  );

interface Selector {
  choice: MultipleChoice<number>;
  label: Label;
}

/** Who may join a guild, and how many costumes they must own: chosen at its founding, and in its settings. */
export class JoinSelectors extends Component {
  join!: Selector;
  skin!: Selector;

  /** The choices, named as in the requests. */
  get chosen(): { joinRestriction: number; skinNumLimit: number } {
    return {
      joinRestriction: this.join.choice.getCurrentData() ?? ALLOW_ANYONE,
      skinNumLimit: this.skin.choice.getCurrentData() ?? NO_REQUIREMENT,
    };
  }

  /** The tables must be loaded. */
  init(joinLimit: number = ALLOW_ANYONE, skinLimitType = NO_REQUIREMENT): void {
    fill(this.join, joinWords, joinLimit);
    fill(this.skin, skinWords(), skinLimitType);
  }

  /** Hides the arrows from players who may only read the settings. */
  activeBtn(on: boolean): void {
    for (const { choice } of [this.join, this.skin]) choice.activeBtn(on);
  }
}

function fill({ choice, label }: Selector, words: ReadonlyMap<number, string>, first: number): void {
  const dataList = [...words.keys()];
  const show = (value: number): void => {
    label.text = words.get(value) ?? '';
  };
  choice.init({ dataList, cb: show });
  choice.setCurrentIndex(Math.max(0, dataList.indexOf(first)));
  show(choice.getCurrentData()!);
}

/** The lines of a guild's form: a title at the left, and at the right a control of this width and place. */
export const FORM = { width: 610, control: { width: 410, x: 100 }, pitch: 92 };

export function formLine(parent: Node, title: string, fields?: NodeFields): Node {
  const line = parent.addChild(new Node({ name: 'line', width: FORM.width, height: 76, ...fields }));
  text(line, title, texts.note, { anchorX: 0, x: -FORM.width / 2 });
  return line;
}

/** Two lines of a form, one above and one below its place. */
export function joinSelectors(parent: Node, fields?: NodeFields): JoinSelectors {
  const node = parent.addChild(new Node({ name: 'selectors', ...fields }));
  const selector = (name: string, title: string, y: number): Selector =>
    choiceSwitch<number>(formLine(node, title, { y }), FORM.control.width, { name, x: FORM.control.x });
  return node.add(JoinSelectors, {
    join: selector('join-limit', '加入限制', FORM.pitch / 2),
    skin: selector('skin-limit', '所需装扮数量', -FORM.pitch / 2),
  });
}
