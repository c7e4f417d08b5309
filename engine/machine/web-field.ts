import type { TextField, Typing, TypingEvents } from './machine';

/** Lays an input element over the canvas and gives it the keyboard. */
export function openWebField(canvas: HTMLCanvasElement, field: TextField, events: TypingEvents): Typing {
  const input = document.createElement(field.multiline ? 'textarea' : 'input');
  const corner = canvas.getBoundingClientRect();
  input.value = field.text;
  input.maxLength = field.maxLength;
  Object.assign(input.style, {
    position: 'fixed',
    left: `${corner.left + field.box.x}px`,
    top: `${corner.top + field.box.y}px`,
    width: `${field.box.width}px`,
    height: `${field.box.height}px`,
    boxSizing: 'border-box',
    margin: '0',
    padding: '0',
    border: 'none',
    outline: 'none',
    resize: 'none',
    background: 'transparent',
    font: field.font,
    color: field.colour,
    textAlign: field.align,
  });
  // The letters from which signs are still being chosen are no text yet: who cut them would spoil the word.
  input.addEventListener('input', (event) => (event as InputEvent).isComposing || events.change(input.value));
  input.addEventListener('compositionend', () => events.change(input.value));
  input.addEventListener('keydown', (event) => {
    const key = event as KeyboardEvent;
    // While signs are chosen from a list, the key means the list.
    if (key.key !== 'Enter' || key.isComposing || field.multiline) return;
    events.enter();
    input.blur();
  });
  input.addEventListener('blur', () => {
    input.remove();
    // Phones push the page up to make room for the keyboard.
    window.scrollTo(0, 0);
    events.end();
  });
  document.body.append(input);
  input.focus();
  return {
    write: (text) => {
      input.value = text;
    },
    end: () => input.blur(),
  };
}
