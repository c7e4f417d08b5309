/*
 * Turns log entries into rows of the message list. itemConfig gives each known type its title,
 * colour, slip width and message template, and isWorthTelling uses the same table to pick the
 * entries that deserve a row. logRow builds the nodes once and returns a show function that fills
 * them from an entry. As show looks up the table without a check, entries of other types must be
 * filtered out before they reach it.
 */
import { formatLastTimeStr } from '#core/text/time-texts';
import { escapeMarkup, type Node, type Picture } from '#engine';
import { type Log, LogType } from '#messages/rally';
import { FIRST_BOWL } from '#rules/rally/track';
import { SECOND } from '#schema/times';
import { avatar } from '#ui/avatar/avatar-views';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { UiButton } from '#ui/dialog';
import { caption, richText, text, well } from '#ui/kit';
import type { Row } from '#ui/rows';
import { texts } from '#ui/theme';
import { leadToCard } from '../../ground/parts/mibo-rally-head';
import { chineseConfig } from '../../rally-texts';
import { MiboRallyNewUtils } from '../../utils/mibo-rally-new-utils';
import { drawn, plank } from '../frames';
import { itemPlace, showItem } from '../item-picture';

const utils = MiboRallyNewUtils.instance;
const { itemName } = chineseConfig;

const BLUE = 0x1335f5;

/** In a message xxxx is the other player, and yyyy the item. */
const itemConfig: Partial<Record<number, { title: string; tint: number; width: number; message: string }>> = {
  [LogType.Refresh]: {
    title: `${itemName}刷新啦`,
    tint: 0x189400,
    width: 145,
    message: '<color=#0036ff>xxxx</color><color=black>家出现了<color=#ff00a2>【yyyy】</color></color>',
  },
  [LogType.Attack]: {
    title: `获得${itemName}`,
    tint: BLUE,
    width: 120,
    message: '<color=black>成功从<color=#0036ff>xxxx</color>家拉取<color=#ff00a2>【yyyy】</color></color>',
  },
  [LogType.Defend]: {
    title: '有人来串门',
    tint: 0xff0000,
    width: 145,
    message: '<color=#0036ff>xxxx</color><color=black>从你家拉取了<color=#ff00a2>【yyyy】</color></color>!',
  },
  [LogType.BeHelped]: {
    title: '有人来帮你',
    tint: BLUE,
    width: 145,
    message: '<color=#0036ff>xxxx</color><color=black>帮你拉取了<color=#ff00a2>【yyyy】</color></color>!',
  },
  [LogType.Help]: {
    title: '你帮别人',
    tint: BLUE,
    width: 145,
    message: '你帮助<color=#0036ff>xxxx</color><color=black>拉取了<color=#ff00a2>【yyyy】</color></color>!',
  },
};

/** The log leaves out failed attacks, and kinds of entries that this client doesn't know. */
export const isWorthTelling = ({ type, isSuccess }: Log): boolean =>
  type in itemConfig && (type !== LogType.Attack || isSuccess);

export function logRow(parent: Node, heads: HeadAtlasDialogBase, pictures: () => readonly Picture[]): Row<Log> {
  const node = plank(parent, 600, 150, { name: 'row' });
  const stand = well(node, 100, 100, { x: -226, y: 3 });
  const item = itemPlace(stand, { name: 'item-sprite' });
  const head = avatar(stand, 96, { name: 'head-sprite' });
  const touchBtn = head.add(UiButton);
  const titleBg = drawn(node, 'slip', { name: 'title-bg', x: -160, y: 42, anchorX: 0 });
  const titleLabel = text(titleBg, '', texts.small, { name: 'title-label' });
  const time = caption(node, '', { name: 'time-bg', y: 42 });
  const room = { x: -160, y: -20, anchorX: 0, width: 436, wrap: true, align: 'left' } as const;
  const words = richText(node, '', texts.note, { name: 'msg-label', ...room });

  const show = ({ type, ts, award, enemies: [other] }: Log): void => {
    const { title, tint, width, message } = itemConfig[type]!;
    titleBg.set({ tint, width });
    titleLabel.text = title;
    // The slip is anchored at its left edge, so its middle lies at half its width: 72.5 for a
    // width of 145.
    titleLabel.node.x = width / 2;
    time.label.text = formatLastTimeStr(ts);
    // Keeps the right edge at 272 however wide the caption is: a width of 100 gives x = 222, a
    // width of 80 gives 232.
    time.node.x = 272 - time.node.width / 2;
    // The name ends up inside markup, so it is escaped; otherwise tags in a nickname could change
    // the look of the message. An entry without enemies gets a stock name.
    const name = escapeMarkup(other ? utils.formatNickname(other) : '神秘咪波');
    // Both gaps are filled in one pass by a function, so a nickname that contains "yyyy" or "$&"
    // stays as it is.
    words.text = message.replace(/xxxx|yyyy/g, (gap) => (gap === 'xxxx' ? name : utils.getAwardNameOfId(award)));
    const isRefresh = type === LogType.Refresh;
    // Item and head share one well. For types other than Refresh the id 0 hides the item, and the
    // head is shown in its place below.
    showItem(item, pictures(), isRefresh ? award : 0);
    // In the log only bowls have to shrink.
    if (award < FIRST_BOWL) item.node.scale = 1;
    head.active = !isRefresh;
    heads.setAvatar(head, other?.avatar ?? '');
    leadToCard(touchBtn, other?.fid, SECOND);
  };
  return { node, show };
}
