/*
 * Builds the album dialog for a season with a single bag. The shared frame comes from panelViews,
 * the picture, progress bar and exchange button go into its upper half, and two empty rows into
 * the lower one, which the dialog fills once the collection arrives.
 */
import { Node, prefab } from '#engine';
import { tag, text, well } from '#ui/kit';
import { showPicture } from '#ui/loaded-picture';
import { texts } from '#ui/theme';
import { countBar } from '../album/album-views';
import { exchangeButton } from '../album/card-exchange-cardbag-btn';
import { DialogCardActivity } from './dialog-card-activity';
import { PANEL_ATLASES, panelViews } from './panel-views';

/** The width of a full bar, without its rim. */
const progressMaxWidth = 334;

export default prefab(
  () => {
    const { node, upper, lower, parts } = panelViews('dialog-card-activity');
    const art = upper.addChild(new Node({ name: 'season', y: 56, width: 620, height: 320 }));
    void showPicture(art, 'card/image/season/season-105');
    text(upper, '收集进度', texts.line, { x: -176, y: -158 });
    // The panel reads the number before the slash as the old count, so 0/9 lets the bar grow from
    // empty.
    const { bar, label } = countBar(upper, '0/9', { x: 80, y: -158, width: progressMaxWidth + 8 });
    well(lower, 648, 366, { y: 4 });
    tag(lower, '主题卡牌', 'mint', { y: 188 });
    node.add(DialogCardActivity, {
      ...parts,
      exchangeBtn: exchangeButton(upper, 0.76, { y: -66 }),
      progressBar: bar,
      amountLabel: label,
      cardContainerNodeArray: [84, -86].map((y) => lower.addChild(new Node({ name: 'row', y }))),
    });
    return node;
  },
  ...PANEL_ATLASES,
);
