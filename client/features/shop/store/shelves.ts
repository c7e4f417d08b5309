import { Component, Layout, Node, type NodeFields } from '#engine';
import { list, picture } from '#ui/kit';
import { JAR } from './jar-view';

const COLUMNS = 3;
const ROWS_IN_SIGHT = 2;
const PITCH = JAR.above + JAR.below;
const ORNAMENTS = 3;

/** Puts the jars on as many shelves as they need, and sweets into the places that are left. */
export class Shelves extends Component {
  /** Planks and sweets. */
  fittings!: Node;
  /** The jars. They stand in the order of their `zIndex`. */
  jars!: Node;

  arrange(): void {
    const jars = this.jars.children.filter((jar) => jar.isValid).sort((one, other) => one.zIndex - other.zIndex);
    const rows = Math.max(ROWS_IN_SIGHT, Math.ceil(jars.length / COLUMNS));
    this.node.height = rows * PITCH;
    this.fittings.destroyChildren();
    for (let place = 0; place < rows * COLUMNS; place++) {
      const x = ((place % COLUMNS) - 1) * JAR.width;
      const y = this.node.height / 2 - JAR.above - Math.floor(place / COLUMNS) * PITCH;
      if (place % COLUMNS === 0) picture(this.fittings, 'store/shelf', { y: y + 9, anchorY: 1 });
      const jar = jars[place];
      if (jar) jar.setPosition(x, y);
      else if (jars.length > 0)
        picture(this.fittings, `store/ornament-${place % ORNAMENTS}`, { x, y: y - 4, anchorY: 0 });
    }
  }
}

/** Empty shelves to scroll through. */
export function shelves(parent: Node, fields?: NodeFields): Shelves {
  const { content } = list(parent, 674, ROWS_IN_SIGHT * PITCH, fields);
  content.get(Layout)!.enabled = false;
  const [fittings, jars] = ['fittings', 'jars'].map((name) => content.addChild(new Node(name)));
  const made = content.add(Shelves, { fittings, jars });
  made.arrange();
  return made;
}
