/*
 * Builds the rocket dialog by night: the common rocket view with its own scenery, colour and
 * cards. It adds an inactive firework behind the stations and a button for the rules, which
 * `DialogMoonSign` connects to the help dialog.
 */
import { prefab } from '#engine';
import { firework } from '#ui/firework/firework';
import { button } from '#ui/kit';
import { MoonSignFirework } from './moon-sign-firework';
import { MoonSignItem } from './rocket-card';
import { DialogMoonSign } from './rocket-dialog';
import { rocketView } from './rocket-view';

export default prefab(
  () => {
    const look = { scenery: 'rocket-night', paint: 'lilac', Card: MoonSignItem } as const;
    const { node, air, parts } = rocketView('dialog-moon-sign', look);
    firework(air, { active: false }, MoonSignFirework);
    const helpBtn = button(parts.btnCon, '规则', { name: 'help', size: 'small', paint: 'white', x: 272 }).button;
    return node.add(DialogMoonSign, { ...parts, helpBtn }).node;
  },
  'rocket',
  'rocket-night',
);
