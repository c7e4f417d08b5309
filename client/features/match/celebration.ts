import type { Node, NodeFields } from '#engine';
import { light } from '#ui/reward/gift-views';
import type { Light } from '#ui/reward/light';

/** The light behind a winner. Scraps of paper fly for as long as the light is shown. */
export function celebration(parent: Node, fields: NodeFields): Light {
  const shine = light(parent, fields);
  for (const paper of shine.paper) Object.assign(paper, { loop: true, duration: 2.4, count: 20 });
  return shine;
}
