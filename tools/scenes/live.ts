/** Plays a scene for a page of `npm run dev`, in a process that ends with the page. */

import { EventEmitter, once } from 'node:events';
import { SECOND } from '#schema/times';
import { understand } from './find';
import type { LiveScene } from './stage';
import { Theatre } from './theatre';

const [word = '', height] = process.argv.slice(2);

/** Events from `live-page.ts`: a picture was `seen`, a text was `written`, and all that a machine tells the engine. */
const page = new EventEmitter();
process.on('message', ([event, ...words]: [string, ...unknown[]]) => page.emit(event, ...words));
process.once('disconnect', () => page.emit('seen'));

/** Vite hands the message on to the page. */
const tell = (message: object): void => void (process.connected && process.send!(message));
const show = (event: string, data: string): void => tell({ type: 'custom', event, data });
const complain = (message: string): void => tell({ type: 'error', err: { message, stack: '' } });

async function goOn({ machine, pass, shoot }: LiveScene): Promise<void> {
  for (const [event, hear] of Object.entries(machine.events)) page.on(event, hear);
  page.on('written', (text: string) => {
    machine.typing?.events.change(text);
    machine.typing?.end();
  });
  let { typing } = machine;
  let before = performance.now();
  let seen: Promise<unknown> = Promise.resolve();
  while (process.connected) {
    const now = performance.now();
    // After a slow picture the scene goes on from where it was, and doesn't hurry.
    await pass(Math.min((now - before) / SECOND, 0.1));
    before = now;
    if (machine.typing && machine.typing !== typing) show('scene:field', machine.typing.field.text);
    typing = machine.typing;
    const bytes = await shoot().encode('jpeg', 90);
    await seen;
    seen = once(page, 'seen');
    show('scene:picture', bytes.toString('base64'));
  }
}

try {
  const wish = understand(word);
  const theatre = await Theatre.for(wish.files);
  const [scene, ...more] = await theatre.find(wish);
  if (more.length > 0) throw new Error(`Which scene? ${[scene!, ...more].map(({ title }) => title).join(', ')}`);
  await theatre.play({ ...scene!, screen: { width: 750, height: Number(height) }, goesOn: goOn }, complain);
} catch (error) {
  complain((error as Error).message);
}
if (process.connected) await once(process, 'disconnect');
process.exit();
