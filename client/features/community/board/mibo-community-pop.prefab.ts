/*
 * Builds the community board and hands its parts to the dialog's component, which decides what is
 * shown. The three pages share one parent and lie on top of each other, so only one may be active
 * at a time.
 */
import { Node, prefab } from '#engine';
import { closeButton, picture, ribbon, veil } from '#ui/kit';
import { Place } from '#ui/place';
import { gameCircleView } from '../circle/game-circle-task-pop';
import { MiboCommunityPop } from './mibo-community-pop';
import { publicAccountSteps } from './public-account';

export default prefab(
  () => {
    const node = new Node('mibo-community-pop');
    veil(node);
    const panel = node.addChild(new Node({ name: 'panel', width: 730, height: 1240, y: -10 }));
    // The legs are made before the board, so that it covers their upper ends.
    for (const x of [-250, 250]) picture(panel, 'community/leg', { x, y: -560, anchorY: 1 });
    picture(panel, 'community/board', { width: 700, height: 1130, y: -30 });
    picture(panel, 'community/roof', { y: 572 });
    const content = panel.addChild(new Node({ name: 'content', y: -76 }));

    // Inactive until the component chooses a page. The content comes from whichever feature fills
    // this place.
    const activity = content.addChild(new Node({ name: 'activity', y: -2, scale: 0.89, active: false }));
    activity.add(Place<'community/activity'>, { at: 'community/activity' });
    const wxPublicAccount = picture(content, 'news-stand/scene', { y: -2, active: false }).node;
    ribbon(wxPublicAccount, '关注公众号', { paint: 'sun', y: 428, height: 104 });
    publicAccountSteps(wxPublicAccount, -166);

    return node.add(MiboCommunityPop, {
      popNode: panel,
      closeBtnArray: [closeButton(panel, { x: 320, y: 570 })],
      header: panel.addChild(new Node({ name: 'header', y: 468 })),
      pageNodes: { activity, wxPublicAccount, circle: gameCircleView(content) },
    }).node;
  },
  'community',
  'game-circle',
  'host-entrances',
  'news-stand',
);
