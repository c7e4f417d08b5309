/** A process of `helpers.ts`. */
import type { Order } from './helpers';
import { Memory } from './memory';
import { buildSource } from './source';

const memory = await Memory.ofContent();

process.on('message', async (order: Order) => {
  // A failed build answers null, so the parent still gets its reply.
  if (order === 'end') process.send!(memory.learnt);
  else process.send!(await buildSource(order.file, memory, order.tools).catch(() => null));
});
// The parent waits for this before its first order, so the listener must be there already.
process.send!('ready');
