/*
 * Builds the season dialog for several bags. The shared frame comes from panelViews; the upper
 * half gets the season picture, exchange button, sash and progress bar, the lower half three bag
 * cells, and the star box button stands beside the panel's other buttons.
 */
import { assets, Node, prefab } from '#engine';
import { iconButton, text } from '#ui/kit';
import { Spine } from '#ui/mascot/spine';
import { texts } from '#ui/theme';
import { countBar } from '../album/album-views';
import { BAG_CELL, bagCell } from '../album/card-collect-item';
import { exchangeButton } from '../album/card-exchange-cardbag-btn';
import { DialogCardSeasonActivity } from './dialog-card-season-activity';
import { DESK_ROW, PANEL_ATLASES, panelViews } from './panel-views';

export default prefab(
  () => {
    const { node, upper, lower, parts } = panelViews('dialog-card-season-activity');
    const seasonIcon = upper.addChild(new Node({ name: 'season', y: 56, width: 620, height: 320 }));
    const exchangeBtn = exchangeButton(upper, 0.76, { y: -62 });
    exchangeBtn.isExchangeBtnValid = false;
    const sash = upper.addChild(new Node({ name: 'sash', y: -100 })).add(Spine);
    // Not awaited, so the dialog is built at once and the sash appears when its figure has loaded.
    void sash.loadSpine('card/spine/card_ribbon');
    text(sash.node, '集齐全部卡牌可获得', texts.label);
    const { bar, label } = countBar(upper, '9/9', { y: -168, width: 560 });
    const stars = iconButton(parts.popNode, 'gift', '星星宝箱', { name: 'stars', x: DESK_ROW.side, y: DESK_ROW.y });
    stars.icon.picture = assets.picture('card/image/album/star');
    // The cells stand at -1, 0 and 1 times the cell width plus 10, which centres the middle one.
    // They start at scale 0, invisible until they are scaled up.
    node.add(DialogCardSeasonActivity, {
      ...parts,
      seasonIcon,
      exchangeBtn,
      cardCollectSpine: sash,
      progressBar: bar,
      amountLabel: label,
      starBtn: stars.button,
      cells: [-1, 0, 1].map((side) => bagCell(lower, { x: side * (BAG_CELL.width + 10), y: 14, scale: 0 })),
    });
    return node;
  },
  ...PANEL_ATLASES,
);
