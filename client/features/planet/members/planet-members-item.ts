/*
 * Builds a member's row and fills it with that member's data. `memberRow` makes the nodes once,
 * and `show` may then run many times on them with different members, so it sets each varying part
 * anew and leaves no trace of the member before. The same row serves in the list and, as a copy,
 * in the console.
 */
import { getUserData } from '#core/save/save';
import { activityText } from '#core/text/time-texts';
import { Component, type Label, Node, type NodeFields } from '#engine';
import { EJob, type MemberInfo } from '#messages/planet';
import { avatar } from '#ui/avatar/avatar-views';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { UiButton } from '#ui/dialog';
import { caption, picture, row, text } from '#ui/kit';
import { crowdMibo } from '#ui/mascot/crowd-mibo';
import type { Mibo } from '#ui/mascot/mibo';
import type { Row } from '#ui/rows';
import { colours, faded, texts } from '#ui/theme';
import { regionText } from '../info/texts';
import { PlanetDataMgr } from '../manager/planet-data-mgr';

/**
 * Shared with the page, which takes the list's width from it, and with the console, which uses the
 * height to set its buttons clear of the row.
 */
export const ROW = { width: 630, height: 118 };

/** The colours of a row's wash, and of the slip that names the job. */
const jobColours: Partial<Record<number, [wash: number, slip: number]>> = {
  [EJob.Chief]: [0xff009c, colours.coral],
  [EJob.Admin]: [0x0a8f00, colours.mint],
};
/**
 * For jobs without an entry above, such as an ordinary member. The order is the same: wash, then
 * slip.
 */
const PLAIN = [0x000000, colours.white] as const;
const OWN_FRAME = 0xffea00;

/** One member in the list. */
export class PlanetMembersItem extends Component implements Row<MemberInfo> {
  labels!: Record<'name' | 'job' | 'region' | 'activity', Label>;
  head!: Node;
  mibo!: Mibo;
  wash!: Node;
  frame!: Node;
  btn!: UiButton;
  heads!: HeadAtlasDialogBase;
  member!: MemberInfo;

  show(member: MemberInfo): void {
    const guild = PlanetDataMgr.instance;
    const { name, job, region, activity } = this.labels;
    this.member = member;
    // The name is looked up in the guild's snapshot by id, not read from `member`. Someone who is
    // missing there gets the substitute name.
    name.text = guild.getPlanetMemberName(member.userId);
    job.text = guild.getJobLanguage(member.job);
    region.text = regionText(member) || '未知';
    activity.text = activityText(member.lastLoginGameTime);
    // The slip is the parent node of the job's label, as `caption` builds it, so the label must
    // stay its direct child. An admin gets the green wash and a mint slip, an ordinary member
    // black and white.
    [this.wash.tint, job.node.parent!.tint] = jobColours[member.job] ?? PLAIN;
    // White must be set for the others too, or a row that showed the player before would keep the
    // yellow frame.
    this.frame.tint = member.userId === getUserData().userID ? OWN_FRAME : colours.white;
    this.heads.setAvatar(this.head, member.avatar);
    this.mibo.wear(member.skin, 'Jump1');
  }
}

/** It needs the atlas `planet-info`. */
export function memberRow(parent: Node, heads: HeadAtlasDialogBase, fields?: NodeFields): PlanetMembersItem {
  // `fields` comes last so that a caller can override the name: the console calls its copy
  // `chosen`.
  const node = row(parent, ROW.width, ROW.height, { name: 'member', ...fields });
  // Wash and frame share this size and place, 622 by 104, so that they cover each other exactly.
  // The wash is faint, which is why its colours can be so strong.
  const face = { width: ROW.width - 8, height: ROW.height - 14, y: 3 };
  const wash = picture(node, 'planet-info/wash', { ...face, opacity: 22 }).node;
  const frame = picture(node, 'planet-info/frame', { name: 'frame', ...face }).node;
  const head = avatar(node, 80, { x: -256, y: 3 });
  const figure = picture(node, 'planet-info/shadow', { x: -166, y: -38 }).node;
  const mibo = crowdMibo(figure.addChild(new Node({ name: 'mibo', scale: 0.26 })), 0.55);
  // The labels spread this first and then add their own values. The name's `overflow` must follow
  // the spread, or `shrink` would replace it.
  const left = { anchorX: 0, x: -112, align: 'left', overflow: 'shrink', height: 42 } as const;
  const quiet = faded(texts.mark);
  const labels = {
    name: text(node, '', texts.line, { name: 'name', ...left, y: 24, width: 272, overflow: 'name' }),
    region: text(node, '', quiet, { ...left, y: -19, width: 260 }),
    job: caption(node, '', { name: 'job', x: 234, y: 23 }).label,
    activity: text(node, '', quiet, { x: 234, y: -21 }),
  };
  // The button sits on the row's own node, so the whole row reacts. What a click does is up to the
  // owner: the page opens the console, and the console's copy closes it.
  const btn = node.add(UiButton, { defaultAnim: false });
  return node.add(PlanetMembersItem, { labels, head, mibo, wash, frame, btn, heads });
}
