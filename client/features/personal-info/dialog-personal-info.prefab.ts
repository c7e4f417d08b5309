/*
 * Builds a player's card and hands its parts to two components. Passport gets the nodes that show
 * data: texts, stamps, banner and figure. DialogPersonalInfo gets the buttons and two lists of
 * nodes, which it turns on or off depending on whose card is open. The texts for a player's data
 * start empty and are filled once a card is known.
 */
import { Layout, Node, type NodeFields, prefab } from '#engine';
import { avatar } from '#ui/avatar/avatar-views';
import { UiButton } from '#ui/dialog';
import { type Button, button, closeButton, picture, redDot, ribbon, text, veil } from '#ui/kit';
import { hug } from '#ui/kit/hug';
import { miboFigure } from '#ui/mascot/figure';
import { RedDotUi } from '#ui/red-dot/red-dot-ui';
import { faded, texts } from '#ui/theme';
import { DialogPersonalInfo } from './dialog-personal-info';
import { Passport, UNSET } from './passport';

/** The x of the captions on the lower page, and of their values. */
const [LEFT, VALUES] = [-276, -124];

const quiet = faded(texts.note);
/**
 * With anchorX 0, x is the left edge, so texts of any length start on the same line.
 */
const from = (x: number, y: number) => ({ x, y, anchorX: 0, align: 'left' }) as const;

/** A passport that lies open: on the upper page the mibo's stage and the stamps, on the lower one the entries. */
export default prefab(() => {
  const node = new Node('dialog-personal-info');
  veil(node);
  const panel = node.addChild(new Node({ name: 'panel', width: 680, height: 1160, y: -36 }));
  // Added before the book, so that the book covers the part where the two overlap.
  const bookmark = picture(panel, 'passport/bookmark', { x: 250, y: -590 }).node;
  picture(panel, 'passport/book');

  const mibo = miboFigure(panel, { y: 220, scale: 0.85 });
  const banner = picture(panel, 'passport/banner', { name: 'banner', y: 150 }).node;
  const bannerLabel = text(banner, '', texts.line, { y: 7 });
  hug(banner, bannerLabel, 64, 240);
  const areaStamp = picture(panel, 'passport/area', { name: 'area', x: -212, y: 408, angle: 7 }).node;
  // The stamp doesn't grow with its text, so a long name has to shrink into this box.
  const areaName = text(areaStamp, '', texts.mark, { y: -38, width: 136, height: 66, overflow: 'shrink' });
  const postmark = picture(panel, 'passport/postmark', { x: 236, y: 336, angle: 12 }).node;
  const genderStamp = picture(panel, 'passport/gender-1', { name: 'gender', x: 214, y: 420, angle: -10 });
  // Lies on almost the same spot as the area stamp, and the next one on that of the gender stamp.
  // Passport gets both the stamp and its empty place.
  const noArea = emptyPlace(panel, '地区', 'changeArea', { name: 'no-area', x: -212, y: 420 });
  const noGender = emptyPlace(panel, '性别', 'changeGender', { name: 'no-gender', x: 212, y: 420 });

  const head = avatar(panel, 128, { shape: 'square', x: -216, y: 22 });
  const name = text(panel, '', texts.heading, {
    ...from(VALUES, 48),
    name: 'name',
    width: 340,
    height: 54,
    overflow: 'name',
  });
  const mark = picture(panel, 'passport/mark-1', { name: 'gender-mark', x: 252, y: 46 });
  const uid = text(panel, '', quiet, { ...from(VALUES, -8), name: 'uid' });
  const copyUid = copyButton(panel, 'copy-uid', { x: 100, y: -8 });

  const entries = ['好友编号', '装扮数量', '当前段位', '所属星球', '称号'].map((words, index) => {
    // Each row lies 66 below the one before: the first at y -88, the fifth at -88 - 66 * 4 = -352.
    // The rule at -33 is halfway to the next row.
    const line = panel.addChild(new Node({ name: words, y: -88 - 66 * index }));
    picture(line, 'passport/rule', { y: -33 });
    text(line, words, quiet, from(LEFT, 0));
    return { line, value: text(line, '', texts.line, { ...from(VALUES, 0), name: 'value' }) };
  });
  // The names follow the order of the captions above, so a caption that is added or moved needs
  // the same change here. The cast is there because `map` returns a plain array without a fixed
  // length.
  const [number, costumes, division, planet, title] = entries as [Entry, Entry, Entry, Entry, Entry];
  // From its left edge at -124 the text may reach x 276, as far to the right as the captions start
  // to the left.
  planet.value.node.setSize(400, 44);
  planet.value.overflow = 'name';
  const copyNumber = copyButton(number.line, 'copy-number', { x: 100 });
  const star = picture(division.line, 'passport/star', { name: 'stars', x: 170 }).node;
  const changeTitle = dotted(
    button(title.line, '更换', { size: 'small', paint: 'lilac', x: 214, width: 130 }),
    'changeTitle',
  );
  const registered = text(panel, '', { ...quiet, size: 26 }, { y: -414 });

  const buttons = panel.addChild(new Node({ name: 'buttons', y: -478 }));
  // The first button is for the player's own card, the other two for somebody else's, so a layout
  // places them instead of fixed x values.
  buttons.add(Layout, { flow: 'row', spacingX: 24 });
  const update = button(buttons, '更新头像昵称', { size: 'small', paint: 'white', width: 260 });
  const visit = button(buttons, '访问星球', { size: 'small', paint: 'mint', width: 230 });
  const addFriend = button(buttons, '加为好友', { size: 'small', width: 230 });

  // Has to come before the dialog component, which takes this one as a field.
  const passport = panel.add(Passport, {
    head,
    mibo,
    lines: {
      name,
      uid,
      number: number.value,
      costumes: costumes.value,
      division: division.value,
      planet: planet.value,
      registered,
    },
    stars: { node: star, label: text(star, '', texts.note, from(24, 0)) },
    area: { stamp: areaStamp, label: areaName, unset: noArea.node },
    gender: { stamp: genderStamp, mark, unset: noGender.node },
    title: { banner, bannerLabel, line: title.value },
  });
  // The gender mark goes to both components: the dialog sets its visibility after Passport has
  // shown the card, so it stays hidden on the player's own. The uid text becomes a button too, and
  // a tap on it copies the uid even where the copy buttons are hidden.
  node.add(DialogPersonalInfo, {
    popNode: panel,
    header: ribbon(panel, '', { paint: 'sun', y: 584, height: 108 }).label,
    closeBtnArray: [closeButton(panel, { x: 312, y: 566 })],
    passport,
    selfNodes: [bookmark, noArea.set.node, noGender.set.node, changeTitle.node, update.node],
    otherNodes: [postmark, mark.node],
    areaBtn: noArea.set.button,
    genderBtn: noGender.set.button,
    titleBtn: changeTitle.button,
    updateBtn: update.button,
    copyNumberBtn: copyNumber,
    copyUidBtn: copyUid,
    uidLine: uid.node.add(UiButton, { defaultAnim: false }),
    addFriendBtn: addFriend.button,
    visitBtn: visit.button,
  });
  return node;
}, 'passport');

type Entry = { line: Node; value: ReturnType<typeof text> };
type Dot = 'changeArea' | 'changeGender' | 'changeTitle';

function dotted(look: Button, dot: Dot): Button {
  // The dot's x follows the button's width: for 130 it is 130 / 2 - 10 = 55, just inside the right
  // edge.
  const { node } = redDot(look.node, '', { x: look.node.width / 2 - 10, y: 24, scale: 0.66 });
  node.add(RedDotUi, { path: `game,menu,personalInfo,${dot}` });
  return look;
}

/** The place of a stamp that the player hasn't chosen yet. */
function emptyPlace(parent: Node, what: string, dot: Dot, fields: NodeFields): { node: Node; set: Button } {
  const { node } = picture(parent, 'passport/no-stamp', fields);
  text(node, what, texts.line, { y: 28 });
  text(node, UNSET.words, { ...texts.note, colour: UNSET.colour }, { y: -16 });
  const set = button(node, '', { name: 'set', size: 'small', width: 130, y: -76 });
  // Set here, because `button` would translate it as the menu's "Settings".
  set.label.text = '设置';
  // The button is returned apart from its place, because the dialog shows it only on the player's
  // own card, while Passport gets the place itself.
  return { node, set: dotted(set, dot) };
}

const copyButton = (parent: Node, name: string, fields: NodeFields): UiButton =>
  picture(parent, 'passport/copy', { name, ...fields }).node.add(UiButton);
