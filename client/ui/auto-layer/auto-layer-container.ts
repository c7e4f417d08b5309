import { Log } from '#core/log';
import { Component, Node } from '#engine';
import { AutoLayerItem } from './auto-layer-item';

/** The distance between the z-orders of two names in a layer. */
const GROUP = 1000;

/** A node in a layer, and how it stood in its row. */
interface Lifted {
  root: Node;
  layer: Node;
  parentNode: Node;
  /** Keeps the node's room in the row, and its place among its siblings. */
  stanceNode: Node;
  before: Pick<Node, 'x' | 'y' | 'scaleX' | 'scaleY' | 'zIndex'>;
}

/** Lifts the marked parts of rows into shared layers, where those of one name are drawn together. */
abstract class LayerOwner extends Component {
  /** The layers, from the lowest one up. They lie above the rows. */
  containerList: Node[] = [];
  /** In the order of their lifting: parents come before their children. */
  private readonly lifted = new Map<Node, Lifted>();

  /** Lifts what is marked on a node and below it. Call it when the rows have their places. */
  importNode(root: Node | null | undefined): void {
    if (!root?.isValid) return;
    const marks = root.getAllBelow(AutoLayerItem).filter(({ node }) => !this.lifted.has(node));
    // All marked nodes are looked at before the first one leaves its ancestors.
    const lifts = marks.map((mark) => this.prepare(mark, root));
    for (const lift of lifts) lift?.();
    if (marks.length > 0) for (const layer of this.containerList) sortByName(layer);
    this.place();
  }

  /** Puts back what was lifted from a root. */
  exportNode(root: Node): void {
    for (const [node, lifted] of this.lifted) if (lifted.root === root) this.putBack(node, lifted);
  }

  exportNodeAll(): void {
    for (const [node, lifted] of this.lifted) this.putBack(node, lifted);
  }

  /** Hook: the scale that a node gets in its layer. `left` are the ancestors that it leaves, the nearest first. */
  protected scaleInLayer({ scaleX, scaleY }: Node, _left: readonly Node[]): Pick<Node, 'scaleX' | 'scaleY'> {
    return { scaleX, scaleY };
  }

  /** Brings every lifted node to where its row would show it. */
  protected place(): void {
    for (const [node, lifted] of this.lifted) {
      const { layer, parentNode, stanceNode, before } = lifted;
      if (!node.isValid || !parentNode.isValid) {
        this.putBack(node, lifted);
        continue;
      }
      const { x, y } = parentNode.toSpaceOf(layer, before);
      node.setPosition(x, y);
      if (stanceNode.isValid) stanceNode.setSize(node.width, node.height);
    }
  }

  /** Returns a function that lifts a marked node, or null when the node stays in its row. */
  private prepare({ node, index }: AutoLayerItem, root: Node): (() => void) | null {
    const layer = this.containerList[index];
    if (!layer) {
      Log.Error('自动分层脚本，容器不存在', index, this.containerList.length);
      return null;
    }
    const left: Node[] = [];
    for (let above = node.parent; above && root.contains(above) && !above.contains(layer); above = above.parent) {
      left.push(above);
    }
    // In a layer, a part of a hidden node would be seen.
    if (!node.parent || left.some((above) => !above.active)) return null;
    const scale = this.scaleInLayer(node, left);
    const parentNode = node.parent;
    return () => {
      const { x, y, scaleX, scaleY, zIndex, width, height, anchorX, anchorY, active } = node;
      const stanceNode = new Node({ name: 'placeholder', x, y, zIndex, width, height, anchorX, anchorY, active });
      parentNode.addChild(stanceNode, node.siblingIndex);
      this.lifted.set(node, { root, layer, parentNode, stanceNode, before: { x, y, scaleX, scaleY, zIndex } });
      layer.addChild(node).set(scale);
    };
  }

  /** A part whose row is gone is destroyed. */
  private putBack(node: Node, { parentNode, stanceNode, before }: Lifted): void {
    this.lifted.delete(node);
    if (node.isValid && parentNode.isValid) {
      parentNode.addChild(node, stanceNode.isValid ? stanceNode.siblingIndex : undefined).set(before);
    } else node.destroy();
    stanceNode.destroy();
  }
}

/** Keeps the lifted nodes with their rows in every frame: for rows that move while the layers don't. */
export class AutoLayerContainer extends LayerOwner {
  protected override onLoad(): void {
    for (const layer of this.containerList) {
      for (const child of [...layer.children]) if (!child.get(AutoLayerItem)) child.destroy();
    }
  }

  /** Late in the frame, when the rows have moved. */
  protected override onLateUpdate(): void {
    this.place();
  }
}

/** Places the lifted nodes once, as large as they were seen: for layers that scroll with the rows. */
export class AutoLayerContainerParentShowNotUpdate extends LayerOwner {
  /** Places the lifted nodes again. */
  init(): void {
    this.place();
  }

  protected override scaleInLayer(node: Node, left: readonly Node[]) {
    const product = (axis: 'scaleX' | 'scaleY') => left.reduce((scale, above) => scale * above[axis], node[axis]);
    return { scaleX: product('scaleX'), scaleY: product('scaleY') };
  }
}

/** Draws children of one name one after another. The names come in the order in which they first appear. */
function sortByName(layer: Node): void {
  const last = new Map<string, number>();
  for (const child of layer.children) {
    child.zIndex = (last.get(child.name) ?? (last.size + 1) * GROUP - 1) + 1;
    last.set(child.name, child.zIndex);
  }
}
