/*
 * Builds the settings dialog: a column of switches, large buttons, links and the player's id. The
 * column's layout stacks the parts in the order in which they are made, so moving a call moves the
 * part on the screen. Nothing is switched or decided here; all parts go to `SetupPop` at the end,
 * and the account button also goes to `AccountCentre`.
 */
import { I18n } from '#core/text/i18n';
import { Align, Layout, Node, prefab } from '#engine';
import { UiButton } from '#ui/dialog';
import { button, dialog, keepIn, link, picture, row, text, toggle } from '#ui/kit';
import { faded, texts } from '#ui/theme';
import { AccountCentre } from './account-centre';
import { SetupPop } from './setup-pop';

const WIDTH = 500;

/** A row with a switch. A tap anywhere on the row counts. */
function switchRow(parent: Node, sign: string, words: string) {
  // Positions count from the middle of the row, which reaches from -250 to 250: the sign at -200,
  // the words from -150 to the right, the switch at 176.
  const node = row(parent, WIDTH, 92, { name: sign });
  picture(node, `hall/${sign}`, { x: -200, y: 3 });
  text(node, words, texts.body, { x: -150, y: 3, anchorX: 0, align: 'left' });
  const { on } = toggle(node, true, { x: 176, y: 3 });
  return { node, button: node.add(UiButton, { clickScale: 0.97 }), on };
}

/** Parts side by side. */
function line(parent: Node, height: number): Node {
  const node = parent.addChild(new Node({ name: 'line', height }));
  node.add(Layout, { spacingX: 16 });
  return node;
}

export default prefab(() => {
  // Looked up while the dialog is built, so the words are in the language of that moment.
  const say = (key: string) => I18n.instance.trans(key);
  const { node, panel, close, veil } = dialog('setup-pop', say('set_up'), 620, 900);
  const column = panel.addChild(new Node({ name: 'content', width: WIDTH, y: -14 }));
  const content = column.add(Layout, { flow: 'column', spacingY: 14 });
  const rows = {
    sound: switchRow(column, 'sound', say('set_up_sound_effect')),
    music: switchRow(column, 'music', say('set_up_music')),
    shake: switchRow(column, 'shake', say('set_up_shock')),
    night: switchRow(column, 'night', '夜间模式'),
    crowd: switchRow(column, 'crowd', '大咪波圈'),
  };
  // Not one of `rows`: `SetupPop` gets this switch under a name of its own.
  const autoPlay = switchRow(column, 'auto-play', '托管');
  const leave = button(column, '', { size: 'large', width: WIDTH, paint: 'white' });
  const share = button(column, '', { size: 'large', width: WIDTH, paint: 'sun' });
  // Makes room for the icon: the words keep between -105 and 165, and the icon ends at -113.
  keepIn(share, { x: 30, width: 270 });
  const shareIcon = share.node.addChild(new Node({ name: 'icon', x: -145, y: 4, width: 64, height: 64 }));
  const account = button(column, say('centerInfo'), { size: 'large', width: WIDTH, paint: 'sun' });
  node.add(AccountCentre, { button: account.button });
  const terms = line(column, 64);
  const links = { user: link(terms, say('set_up_user')), privacy: link(terms, say('set_up_user_privacy')) };
  // In apps that show the terms by themselves, these two take their place.
  const feedback = link(terms, '意见反馈');
  const service = link(terms, '联系客服');
  const children = link(column, '《儿童隐私保护声明及监护人须知》');
  const id = line(column, 66);
  const userId = text(id, '', faded(texts.note));
  const copy = button(id, '复制', { size: 'small', width: 120, paint: 'white' });
  // Leaves 12 units free on either side of the 120 wide button.
  keepIn(copy, { width: 96 });
  // A bare node without picture or taps, which only marks the panel's upper left corner.
  const payGmBtn = panel.addChild(new Node({ name: 'payGmBtn', width: 88, height: 88, takesTaps: false }));
  payGmBtn.add(Align, { left: 0, top: 0 });
  const parts = {
    content,
    rows,
    autoPlay,
    leave,
    share,
    shareIcon,
    account,
    links: { ...links, children },
    feedback,
    service,
    userId,
    copy,
    payGmBtn,
  };
  node.add(SetupPop, { popNode: panel, closeBtnArray: [close], veil, ...parts });
  return node;
}, 'hall');
