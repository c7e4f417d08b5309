import { isAlipayFarmOrTest } from '#core/environment/data-env';
import { I18n } from '#core/text/i18n';
import { Align, Node, Sprite } from '#engine';
import { host } from '#host/hosts';
import { backdrop } from '#ui/kit';

/** How far the planet's top lies above the middle of the screen. */
export const HORIZON = 20;

function logoName(): string {
  if (isAlipayFarmOrTest()) return 'load/logo-farm';
  return host().isNewLogo ? 'load/logo-planet' : 'load/logo';
}

/** The planet, with the game's name above it. All first screens show it, so players take them for a single one. */
export function ground(name: string): Node {
  const node = new Node(name);
  backdrop(node, 'mint', HORIZON);
  const logo = node.addChild(new Node({ name: 'logo', width: 612, height: 261 }));
  logo.add(Align, { to: 'screen', top: 100 });
  void I18n.instance.transSpr(logo.add(Sprite, { autoSize: false }), logoName());
  return node;
}
