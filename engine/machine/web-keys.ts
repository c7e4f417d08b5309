import type { MachineEvents } from './machine';

/** Browsers have several codes for this key. */
const META = 91;

const codeOf = ({ key, keyCode }: KeyboardEvent): number => (key === 'Meta' ? META : keyCode);

/** Tells of a page's keyboard. */
export function listenToKeys(events: Pick<MachineEvents, 'keyDown' | 'keyUp'>): void {
  const held = new Set<number>();
  const release = (keyCode: number): void => {
    if (held.delete(keyCode)) events.keyUp({ keyCode });
  };
  window.addEventListener('keydown', (event) => {
    if (event.target instanceof HTMLInputElement || event.target instanceof HTMLTextAreaElement) return;
    const keyCode = codeOf(event);
    held.add(keyCode);
    events.keyDown({ keyCode });
  });
  window.addEventListener('keyup', (event) => release(codeOf(event)), { capture: true });
  // Players who leave the page by a shortcut release its keys in another window.
  window.addEventListener('blur', () => held.forEach(release));
}
