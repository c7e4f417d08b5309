import { Node, type NodeFields } from '#engine';
import { EditBoxCtrl } from '#ui/edit-box-ctrl';
import { type Button, button, input } from '#ui/kit';

/** The opacity of a send button that has nothing to send. */
export const FADED = 60;

export const EMPTY_TEXT = '内容不能为空';

const WIDTH = 676;
const BUTTON = 130;

interface ChatInput {
  node: Node;
  field: EditBoxCtrl;
  send: Button;
}

/** The line in which players write, with the button that sends it. A shorter field leaves room at the left. */
export function chatInput(parent: Node, { width = 538, ...fields }: NodeFields): ChatInput {
  const node = parent.addChild(new Node({ name: 'input', ...fields }));
  const inputTxt = input(node, '输入聊天内容', { name: 'field', width, x: WIDTH / 2 - BUTTON - 8 - width / 2 });
  const send = button(node, '发送', {
    name: 'send',
    size: 'small',
    paint: 'sun',
    width: BUTTON,
    x: (WIDTH - BUTTON) / 2,
  });
  inputTxt.events.on('enter', () => send.button.enableState && send.button.click());
  return { node, field: inputTxt.node.add(EditBoxCtrl, { inputTxt }), send };
}
