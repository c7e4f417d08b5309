/*
 * Builds the node trees of the banners and hands their parts to the components that run them. Both
 * builders start from the sky and land of `scenery`, add their own figures and labels, and pass on
 * its `looks` and `widthFitNodes`, through which the banners are later faded and stretched. Nodes
 * are added from back to front, because later siblings lie over earlier ones.
 */
import { assets, BoneFollower, Layout, Node, Particles } from '#engine';
import { UiButton } from '#ui/dialog';
import { picture, ribbon, text } from '#ui/kit';
import { Spine } from '#ui/mascot/spine';
import { Place } from '#ui/place';
import { colours, texts } from '#ui/theme';
import type { AreaRankTopNode } from './area-rank-top-node';
import { MiboFlockTop } from './mibo-flock-top';
import { MiboFlockTopSubLevel } from './mibo-flock-top-sub-level';
import { HORIZON, marquee, type Scenery, scenery } from './scenery';
import { TopRankPlanetTrail } from './top-rank-planet-trail';

type BannerView = Pick<Scenery, 'land' | 'lawns'> & { banner: AreaRankTopNode };

/** The name of the game, and the little planet below it. */
export function nationalBanner(parent: Node): BannerView {
  const node = parent.addChild(new Node('nation'));
  const { looks, widthFitNodes, bgs, land, lawns } = scenery(node, -1);
  const moon = picture(node, 'field/moon', { name: 'moon', x: -168, y: -50, active: false }).node;
  // The left garland has to end before the version label.
  const garlands = [-1, 1].map((side) => picture(node, 'field/garland', { x: side * 84, y: -20, scale: 0.65 }).node);
  // Two switches act on these nodes: the look fades their opacity, while `MiboFlockTop` sets
  // `active` by the pen. They are seen when both agree, so at dusk either the garlands or the moon
  // show.
  for (const each of [moon, ...garlands]) looks.black.push(each);
  // A wider sign would reach under the host app's menu.
  ribbon(node, '咪波三合一', { name: 'sign', paint: 'sun', style: texts.sign, y: -146, width: 372, height: 124 });

  const stage = node.addChild(new Node({ name: 'stage', y: -322, width: 300, height: 200 }));
  const layer = (name: string): Node => stage.addChild(new Node(name));
  const figure = (name: string): Spine => layer(name).add(Spine);
  const orbit = () => ({ planets: layer('planets'), labels: layer('names') });
  // The calls run from left to right and each adds its layers to the stage at once, so reordering
  // them here changes what covers what.
  const [back, partSpDown, planetDown] = [orbit(), figure('stars'), figure('ufo')];
  const planetMid = figure('planet');
  const [partSpTop, planetTop, front] = [figure('stars'), figure('ufo'), orbit()];

  // The plank and the chat share this parent, so that one change of its y lifts both. The chat's
  // place is 50 below the plank's: -536 against -486.
  const notices = land.addChild(new Node('notices'));
  const chat = notices.addChild(new Node({ name: 'chat', y: HORIZON - 84 }));
  chat.add(Place<'hall/banner'>, { at: 'hall/banner' });
  const banner = node.add(MiboFlockTop, {
    looks,
    widthFitNodes,
    bgs,
    scrollMsg: marquee(notices),
    notices,
    actNodes: garlands,
    normalNodes: [moon],
    clickNode: stage.add(UiButton, { clickScale: 0.95 }),
    planetMid,
    planetTrail: stage.add(TopRankPlanetTrail, { layers: { back, front } }),
    ufo: { planetDown, planetTop, partSpDown, partSpTop },
    parDown: dust(partSpDown.node, 'back1'),
    parMid: dust(partSpTop.node, 'front1'),
  });
  return { banner, land, lawns };
}

/** The sparkles that a UFO leaves behind. */
function dust(figure: Node, bone: string): Particles {
  // As a child of the figure, the dust disappears with it when the UFO is hidden.
  const node = figure.addChild(new Node('dust'));
  node.add(BoneFollower, { bone });
  const sparks = { count: 8, duration: 1, loop: true, life: 0.9, speed: 16, startSize: 14, endSize: 4 };
  return node.add(Particles, {
    picture: assets.picture('field/sparkle'),
    tints: [colours.white, colours.sun],
    ...sparks,
  });
}

/** The banner of a province or city: a wooden signpost. */
export function subLevelBanner(parent: Node): BannerView {
  const node = parent.addChild(new Node('area'));
  // Both area pages build land beyond their right edge, but `init` leaves it active on the last
  // page alone.
  const { looks, widthFitNodes, outer, land, lawns } = scenery(node, 1);
  const post = picture(land, 'field/signpost', { name: 'signpost', y: HORIZON + 162 }).node;
  const room = { x: -14, y: 102, width: 316, height: 80, overflow: 'shrink' } as const;
  const areaNameLabel = text(post, '', { ...texts.heading, size: 62 }, room);
  const levelLabel = text(post, '', texts.note, { y: -10 });
  // The rank label has to be a direct child of this row, because `showRank` hides the label's
  // parent to hide the whole line.
  const place = post.addChild(new Node({ name: 'place', y: -60 }));
  place.add(Layout, { flow: 'row', spacingX: 14 });
  text(place, '第', texts.body);
  const rankLabel = text(place, '', { ...texts.title, size: 46 });
  text(place, '名', texts.body);
  const parts = { areaNameLabel, levelLabel, rankLabel, outterNode: outer, scrollMsg: marquee(land) };
  return { banner: node.add(MiboFlockTopSubLevel, { looks, widthFitNodes, ...parts }), land, lawns };
}
