/*
 * Builds the dialog that introduces the donation box, with a Spine figure on a stage above two
 * lines of explanation. Both the close button and the confirm button close it. The confirm
 * button's node is also passed by itself, so that the component can hide it until the film ends.
 */
import { Node, prefab } from '#engine';
import { button, dialog, picture, text } from '#ui/kit';
import { Spine } from '#ui/mascot/spine';
import { texts } from '#ui/theme';
import { DialogPlanetDonationWelcome } from './dialog-planet-donation-welcome';

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-planet-donation-welcome', '星球募捐', 640, 820);
  picture(panel, 'planet-donation/stage', { y: 110 });
  const guide = panel.addChild(new Node({ name: 'guide', y: -50 })).add(Spine);
  text(panel, '大家一起往罐子里投星球币\n装满一罐，星球就多一件新装扮', texts.line, { y: -176 });
  const confirm = button(panel, '我知道了', { name: 'confirm', size: 'large', width: 400, y: -304 });
  const closeBtnArray = [close, confirm.button];
  return node.add(DialogPlanetDonationWelcome, { popNode: panel, closeBtnArray, guide, confirmNode: confirm.node })
    .node;
}, 'planet-donation');
