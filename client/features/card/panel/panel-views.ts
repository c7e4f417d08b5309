/*
 * Builds the frame that both card panels share, from the album and its title down to the row of
 * buttons. panelViews returns the finished parts under the names that a panel expects, and also
 * the upper and lower halves, where each panel can put its own content.
 */
import { Node } from '#engine';
import { joinButton } from '#live/panel/game-type-join-btn-tip';
import { GameTypeTimeCalc } from '#live/panel/game-type-time-calc';
import { UiButton } from '#ui/dialog';
import { button, icon, iconButton, picture, pill, redDot, ribbon } from '#ui/kit';
import { lateSpinner } from '#ui/loading/spinner';
import { RedDotUi } from '#ui/red-dot/red-dot-ui';
import { GIFT_ATLAS } from '#ui/reward/gift-views';
import { texts } from '#ui/theme';
import { giveHint, openAlbum } from '../album/album-views';
import { cardItem } from '../face/card-item';
import { waitingCover } from '../gifts/waiting-cover';
import { CardJoinBtn } from './card-join-btn';
import { fullSetShow } from './full-set-show';
import { LinkGive } from './link-give';

export const PANEL_ATLASES = ['card-album', 'card-face', GIFT_ATLAS];
/** Where the buttons lie on the desk, below the album. */
export const DESK_ROW = { side: 286, y: -566 };

/**
 * Title and rules button take their height from this: 566 and 536.
 */
const TOP = 548;

/** The album with all that both panels have; `parts` are those of a `CardPanel`. */
export function panelViews(name: string) {
  const { node, popNode, upper, lower, close } = openAlbum(name, TOP, 478, 490);
  ribbon(popNode, '咪波卡册', { paint: 'sun', y: TOP + 18, height: 108 });
  // The square is larger than its icon and carries the button, which gives the finger more room.
  const rules = picture(popNode, 'ui/square-white', { name: 'help', x: -322, y: TOP - 12, width: 80, height: 84 }).node;
  icon(rules, 'help', 52, { y: 4 });
  giveHint(lower, -204);
  // Placed from the lower edge of `upper`, so it follows when the album's measures change.
  const time = pill(popNode, '', { name: 'time', y: upper.y - upper.height / 2 - 2, width: 300, style: texts.note });
  const gift = iconButton(popNode, 'gift', '礼物箱', { name: 'gift', x: -DESK_ROW.side, y: DESK_ROW.y });
  // The path must equal the one in showGiftDot, which sets the count that this dot shows.
  redDot(gift.node, '', { x: 42, y: 46, scale: 0.8 }).node.add(RedDotUi, { path: 'game,cardActivity,giftBox' });
  const join = joinButton(popNode.addChild(new Node({ name: 'daily', y: DESK_ROW.y + 20, scale: 0.78 })));
  // Members are built from top to bottom. fullSet is added to the node last, so that its show
  // covers everything else, the waiting mask included.
  const parts = {
    popNode,
    closeBtnArray: [close],
    ruleBtn: rules.add(UiButton),
    giftBtn: gift.button,
    activityTimeCalcComp: time.node.add(GameTypeTimeCalc, { remainTimeLabel: time.label }),
    startGameBtnTipComp: join.node.add(CardJoinBtn, join.parts),
    getCardWayBtn: button(popNode, '获取卡牌', { size: 'large', y: DESK_ROW.y - 6, width: 380 }).button,
    loadingNode: lateSpinner(lower),
    linkGive: node.add(LinkGive, { card: cardItem(node, { active: false }), sendWaitingMask: waitingCover(node) }),
    fullSet: fullSetShow(node),
  };
  return { node, upper, lower, parts };
}
