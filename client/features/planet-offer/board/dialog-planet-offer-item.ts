/*
 * Makes the tickets of the offer wall and fills them with posts. offerItem builds the nodes and
 * gives other players' tickets a tag and tap targets, and setContent then writes a post into them.
 * The two meet in others: where it is undefined, as on the player's own ticket, setContent stops
 * after the words, the face and the name.
 */
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { assets, Component, type Label, Node, type RichText, type Sprite } from '#engine';
import type { OfferInfo } from '#messages/planet-offer';
import { OfferSendType } from '#schema/planet-offer';
import { SECOND } from '#schema/times';
import { avatar } from '#ui/avatar/avatar-views';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { openDialog, UiButton } from '#ui/dialog';
import { caption, picture, richText, text, writeName } from '#ui/kit';
import { colours, texts } from '#ui/theme';
import { PersonalInfo } from '../../personal-info/personal-info.api';
import { PlanetOfferDataMgr } from '../planet-offer-data-mgr';
import { wordingOf } from '../wording';

export const ROW = { width: 660, height: 176 };
const NAME_WIDTH = 236;

/**
 * The keys are also the last part of the tickets' picture names, so a new kind needs a picture
 * planet-offer/ticket- with its key.
 */
const kinds = {
  recruiting: { words: '招聘', tint: 0xff0000, letters: colours.white },
  looking: { words: '看机会', tint: 0x39b247, letters: colours.white },
  homeless: { words: '暂无星球', tint: 0x5cbaff, letters: colours.ink },
};

/** A post as a ticket on the wall: the poster's face on its stub, and beside it their name and words. */
export class DialogPlanetOfferItem extends Component {
  ticket!: Sprite;
  head!: Node;
  nickname!: Label;
  words!: RichText;
  /** The player's own ticket has none of these. */
  others: { tag: Label; headBtn: UiButton; detailsBtns: UiButton[] } | undefined;

  /** The post's wording must be in the table. */
  setContent(post: OfferInfo, heads: HeadAtlasDialogBase): void {
    const { nickname, others } = this;
    // The first id alone picks the wording. The panel leaves out posts whose row is missing, which
    // is what makes the assertion hold.
    const wording = PlanetOfferDataMgr.instance.getCfg(post.wordsId[0])!;
    this.node.name = `offer-${post.uid}`;
    this.words.text = wordingOf(wording, post.params);
    heads.setAvatar(this.head, post.avatar);
    writeName(nickname, post.name, NAME_WIDTH);
    if (!others) return;

    const isRecruiting = wording.type === OfferSendType.leader;
    // The wording's type comes first: a leader's post is recruiting whatever isInPlanet says. That
    // flag only parts the other posts into looking and homeless.
    const kind = isRecruiting ? 'recruiting' : post.isInPlanet ? 'looking' : 'homeless';
    const slip = others.tag.node.parent!;
    this.ticket.picture = assets.picture(`planet-offer/ticket-${kind}`);
    others.tag.text = kinds[kind].words;
    others.tag.node.tint = kinds[kind].letters;
    slip.tint = kinds[kind].tint;
    // Puts the slip 10 to the right of the name, so the name must be written before its width is
    // read. A name at -172 that is 100 wide ends at -72, and a slip 80 wide then has its centre at
    // -22.
    slip.x = nickname.node.x + nickname.node.width + 10 + slip.width / 2;

    const details = isRecruiting ? ResConfig.offerPlanetInfo : ResConfig.offerUserInfo;
    // The face leads to the poster's personal info for either type of post, while the other
    // targets open details that depend on the type.
    others.headBtn.onClick(() => use(PersonalInfo)?.showInfo({ uid: post.uid }), SECOND);
    for (const button of others.detailsBtns) button.onClick(() => openDialog(details, { info: post }), 2 * SECOND);
  }
}

/** The player's own ticket has its stub at the right. */
export function offerItem(isOwn: boolean): DialogPlanetOfferItem {
  const node = new Node(ROW);
  const ticket = picture(node, 'planet-offer/ticket-own', { name: 'ticket' });
  const head = avatar(node, 88, { name: 'head', x: isOwn ? 254 : -254, y: -2 });
  // The words are 470 wide, from -292 to 178 on the own ticket and from -172 to 298 on others.
  // Either way they stay clear of the face, which reaches 44 to each side of its centre.
  const left = { anchorX: 0, x: isOwn ? -292 : -172, align: 'left' } as const;
  const room = { width: 470, height: 80, wrap: true, overflow: 'shrink' } as const;
  const nickname = text(node, '', texts.line, { ...left, y: 38 });
  const words = richText(node, '', texts.note, { name: 'words', ...left, ...room, y: -30 });
  const item = node.add(DialogPlanetOfferItem, { ticket, head, nickname, words });
  if (isOwn) return item;
  // An unseen tap target over the name and words. It begins at -186, right of the face's edge at
  // -210, so it doesn't cover the face's own button.
  const body = node.addChild(new Node({ name: 'body', x: 64, width: 500, height: 150 }));
  const sign = picture(node, 'planet-offer/details', { name: 'details', x: 272, y: 38 }).node;
  const detailsBtns = [body, sign].map((each) => each.add(UiButton));
  item.others = { tag: caption(node, '', { name: 'kind', y: 38 }).label, headBtn: head.add(UiButton), detailsBtns };
  return item;
}
