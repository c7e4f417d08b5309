import { AddressDataManager, bringLetters } from '#core/player/address-data-manager';
import { bringTypedLetters } from '#core/text/typed-letters';
import { Node, type NodeFields } from '#engine';
import { avatar } from '#ui/avatar/avatar-views';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { picture, tag, text } from '#ui/kit';
import { crowdMibo } from '#ui/mascot/crowd-mibo';
import { medal } from '#ui/medal';
import { type Row, rows } from '#ui/rows';
import { colours, texts } from '#ui/theme';
import { isOwnUser } from './race-record';

/** What a member has done for their team. */
export interface Contribution {
  userID: string;
  name: string;
  adCode: string;
  avatar: string;
  /**
   * The number of their costume, or its name in the skeleton with its group. The player's own row ignores this,
   * and shows what the player wears now.
   */
  skin: number | string;
  score: number;
  /** How full the bar is, from 0 to 1. When left out, there is no bar. */
  share?: number;
  /** The row is marked, and shines. */
  isPassed: boolean;
}

export interface ContributionList {
  node: Node;
  /** When the player is tenth or lower, the list opens at their row. */
  show(members: readonly Contribution[]): void;
}

const HEIGHT = 104;
const GAP = 10;
const BAR = { x: -22, width: 200 };

const { ink, white, sun } = colours;
const looks = {
  own: { ground: ink, plate: 0x333333, name: white, words: white },
  passed: { ground: sun, plate: ink, name: white, words: ink },
  other: { ground: white, plate: 0xe5e5e5, name: ink, words: ink },
};

/** The members of a team with their scores, at least 580 wide. Needs the atlases `guild-race` and `medal`. */
export function contributionRows(
  parent: Node,
  width: number,
  height: number,
  heads: HeadAtlasDialogBase,
  fields?: NodeFields,
): ContributionList {
  const list = rows(parent, width, height, (content) => contributionRow(content, width, heads), {
    ...fields,
    spacing: GAP,
  });
  return {
    node: list.node,
    show(members) {
      bringLetters();
      bringTypedLetters();
      list.show(members);
      const own = members.findIndex(({ userID }) => isOwnUser(userID));
      if (own > 8) list.scrollView.scrollTo({ y: (own - 1) * (HEIGHT + GAP) });
    },
  };
}

function contributionRow(parent: Node, width: number, heads: HeadAtlasDialogBase): Row<Contribution> {
  const node = parent.addChild(new Node({ name: 'member', width, height: HEIGHT }));
  picture(node, 'guild-race/card-rim', { width, height: HEIGHT });
  const ground = picture(node, 'guild-race/card', { name: 'bg', width: width - 6, height: HEIGHT - 6 }).node;
  const light = picture(node, 'guild-race/light', { name: 'light', x: -164 }).node;
  const place = medal(node, { x: -246 });
  const mibo = crowdMibo(node.addChild(new Node({ name: 'mibo', x: -164, y: -42, scale: 0.27 })), 0.36);
  const face = avatar(node, 72, { x: -78 });
  const plate = picture(node, 'guild-race/plate', { name: 'plate', x: 66, y: 22, width: 190, height: 38 }).node;
  const name = text(node, '', texts.mark, { name: 'name', x: 66, y: 22, width: 172, height: 32, overflow: 'name' });
  // Some prefectures have names that are too long for a line.
  const room = { x: 222, y: 18, width: 112, height: 56, wrap: true };
  const city = text(node, '', texts.mark, { name: 'city', overflow: 'shrink', ...room });
  const bar = picture(node, 'guild-race/plate', {
    name: 'bar',
    x: BAR.x,
    y: -22,
    anchorX: 0,
    height: 22,
    tint: colours.coral,
  }).node;
  const score = text(node, '', texts.note, { name: 'score', y: -22, anchorX: 0 });
  const pass = tag(node, '通关', 'coral', { name: 'pass', x: -118, y: -30, scale: 0.8 }).node;
  // Nobody can be liked here yet.
  text(picture(node, 'guild-race/like', { name: 'like', x: 250, y: -22, active: false }).node, '0', texts.mark, {
    x: -40,
  });

  return {
    node,
    show(member, index) {
      const isOwn = isOwnUser(member.userID);
      const look = looks[isOwn ? 'own' : member.isPassed ? 'passed' : 'other'];
      ground.tint = look.ground;
      plate.tint = look.plate;
      name.node.tint = look.name;
      city.node.tint = score.node.tint = look.words;
      light.active = pass.active = member.isPassed;
      place.show(index + 1);
      name.text = member.name;
      city.text = AddressDataManager.instance.getAreaDataOfAdCode(member.adCode)?.city || '未知';
      heads.setAvatar(face, member.avatar);
      const skin = isOwn ? 'own' : member.skin;
      if (typeof skin === 'number' || skin === 'own') mibo.wear(skin, 'Jump2');
      else mibo.setSkin(skin, () => mibo.play('Jump2', 0));
      bar.width = BAR.width * Math.min(1, member.share ?? 0);
      score.text = `${member.score}`;
      score.node.x = Math.max(BAR.x + bar.width + 5, -10);
    },
  };
}
