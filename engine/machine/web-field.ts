import type { FieldPlace, TextField, Typing, TypingEvents } from './machine';

/** While a player picks Chinese signs, browsers give this code to every key. */
const CHOOSING = 229;

/** Lays an input element over the canvas and gives it the keyboard. */
export function openWebField(canvas: HTMLCanvasElement, field: TextField, events: TypingEvents): Typing {
  const input = document.createElement(field.multiline ? 'textarea' : 'input');
  const move = ({ box, font }: FieldPlace): void => {
    const corner = canvas.getBoundingClientRect();
    Object.assign(input.style, {
      left: `${corner.left + box.x}px`,
      top: `${corner.top + box.y}px`,
      width: `${box.width}px`,
      height: `${box.height}px`,
      font,
    });
  };
  input.value = field.text;
  input.maxLength = field.maxLength;
  Object.assign(input.style, {
    position: 'fixed',
    boxSizing: 'border-box',
    margin: '0',
    padding: '0',
    border: 'none',
    outline: 'none',
    resize: 'none',
    background: 'transparent',
    color: field.colour,
    textAlign: field.align,
  });
  move(field);
  // Letters for which the player still picks Chinese signs are no text yet. Cutting them would spoil the word.
  input.addEventListener('input', (event) => (event as InputEvent).isComposing || events.change(input.value));
  input.addEventListener('compositionend', () => events.change(input.value));
  input.addEventListener('keydown', (event) => {
    const key = event as KeyboardEvent;
    // While the player picks signs from a list, Enter belongs to the list. Safari sends the key only after the pick.
    if (key.key !== 'Enter' || key.isComposing || key.keyCode === CHOOSING || field.multiline) return;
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
    move,
    write: (text) => {
      input.value = text;
    },
    end: () => input.blur(),
  };
}
