/*
 * Shows five logos in one column, from y 520 down to 520 - 270 * 4 = -560, each named by logo and
 * language.
 */
import { assets, Node, prefab, Sprite } from '#engine';
import { backdrop } from '#ui/kit';

const editions = [
  ['zh', 'logo'],
  ['zh', 'logo-planet'],
  ['zh', 'logo-farm'],
  ['en', 'logo'],
  ['en', 'logo-planet'],
];

/** The game's name in all its editions. */
export default prefab(
  () => {
    const node = new Node('logos');
    // The horizon at -900 keeps the planet's top below the last logo.
    backdrop(node, 'mint', -900);
    for (const [index, [language, name]] of editions.entries()) {
      const picture = assets.picture(`i18n-res/${language}/load/${name}`);
      node.addChild(new Node({ y: 520 - 270 * index })).add(Sprite, { picture });
    }
    return node;
  },
  ...editions.map(([language, name]) => `${name}-${language}`),
);
