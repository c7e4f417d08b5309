/*
 * Builds the dialog for one theme: a sheet with its name and pictures, a box that tells how to get
 * it, and a button. Texts start empty, and `BlockTopicDetailsPop` fills them in and picks the
 * button's label and paint.
 */
import { prefab } from '#engine';
import { button, dialog, picture, richText, tag, text, well } from '#ui/kit';
import { texts } from '#ui/theme';
import { ALBUM_ATLASES } from './block-card';
import { blockGrid } from './block-grid';
import { BlockTopicDetailsPop } from './block-topic-details-pop';

export default prefab(
  () => {
    const { node, panel, close } = dialog('blockTopicDetailsPop', '砖块', 640, 1040);
    panel.y = -30;
    const sheet = picture(panel, 'block-album/sheet', { width: 540, height: 610, y: 140 }).node;
    const banner = picture(sheet, 'block-album/banner', { width: 340, height: 70, y: 252 }).node;

    const ways = well(panel, 560, 150, { y: -274 });
    tag(ways, '获取方式', 'sun', { y: 76 });
    // The length of the text depends on the theme, so it wraps and then shrinks to stay inside the
    // box.
    const room = { y: -8, width: 520, height: 104, align: 'left', wrap: true, overflow: 'shrink' } as const;

    return node.add(BlockTopicDetailsPop, {
      popNode: panel,
      closeBtnArray: [close],
      bannerLabel: text(banner, '', texts.heading),
      grid: blockGrid(sheet, 118, { y: -36 }),
      richText: richText(ways, '', texts.note, room),
      topicBtn: button(panel, '', { name: 'confirm', width: 320, y: -424 }),
    }).node;
  },
  ...ALBUM_ATLASES,
);
