import { Log } from '#core/log';
import {
  assets,
  Component,
  Label,
  machine,
  type Node,
  Prefab,
  ScrollView,
  Sprite,
  scenes,
  stage,
  type ToggleGroup,
} from '#engine';
import { SECOND } from '#schema/times';
import { UiButton } from '#ui/button/ui-button';
import { DebugRows } from './debug-rows';

/** The steps by which the number editor can change a value. */
export const STEPS = [0.1, 1, 10];
/** A second touch within this time goes into the node. */
const DOUBLE_TOUCH = 0.2 * SECOND;
const INDENT = 20;

const PROPERTIES = [
  'name',
  'active',
  'x',
  'y',
  'angle',
  'scale',
  'anchorX',
  'anchorY',
  'width',
  'height',
  'color',
  'opacity',
] as const;

type Property = (typeof PROPERTIES)[number];
type Figure = Exclude<Property, 'name' | 'active' | 'color'>;

const lineOf = (node: Node, property: Property): string =>
  `${property}: ${property === 'color' ? `#${node.tint.toString(16).padStart(6, '0')}` : node[property]}`;

const ancestorsOf = ({ parent }: Node): Node[] => (parent ? [parent, ...ancestorsOf(parent)] : []);

const sceneRoot = (): Node => scenes.root ?? stage.root;

/** The inspector: it lists a node with its children, and changes them while the game runs. */
export class RuntimeDebug extends Component {
  static curDebugUI: RuntimeDebug | null = null;

  /** Opens the inspector on a node, in place of the one that is open. */
  static async show(node: Node): Promise<void> {
    RuntimeDebug.curDebugUI?.node.destroy();
    const prefab = await assets.load('prefab/runtime-debug', Prefab).catch((error) => Log.Error('加载失败', error));
    if (!prefab) return;
    // Another inspector may have been opened meanwhile.
    RuntimeDebug.curDebugUI?.node.destroy();
    const inspector = sceneRoot().addChild(prefab.instantiate()).get(RuntimeDebug)!;
    inspector.show(node);
    RuntimeDebug.curDebugUI = inspector;
  }

  /** The templates for a row of the tree and for a row of the properties, and the lists of these rows. */
  nodeItemNode!: Node;
  propertyItemNode!: Node;
  treeNodeContainer!: Node;
  insperctorNode!: Node;
  /** The number editor. */
  propertyRegulateNode!: Node;
  stepToggleGroup!: ToggleGroup;

  private tree!: DebugRows;
  private properties!: DebugRows;
  /** The ancestors of the listed node, the nearest first. After the node was destroyed, it no longer knows them. */
  private ancestors: Node[] = [];
  private lastTouch = 0;

  /** Lists a node and its children. */
  show(root: Node): void {
    this.tree.clear();
    this.clearProperties();
    this.ancestors = ancestorsOf(root);
    for (const node of [root, ...root.children]) {
      const depth = node === root ? 1 : 2;
      const words = `${'-'.repeat(depth)} ${node.name}[${node.children.length}]`;
      this.tree.add(words, (row) => this.onTouchNode(node, row), INDENT * depth);
    }
    this.treeNodeContainer.parent!.get(ScrollView)!.scrollTo({ y: 0 });
  }

  onTouchUpBtn(): void {
    this.show(this.ancestors.find(({ isValid }) => isValid) ?? sceneRoot());
  }

  onTouchCloseBtn(): void {
    this.node.destroy();
  }

  protected override onLoad(): void {
    this.tree = new DebugRows(this.treeNodeContainer, this.nodeItemNode, this);
    this.properties = new DebugRows(this.insperctorNode, this.propertyItemNode, this);
  }

  protected override onDestroy(): void {
    if (RuntimeDebug.curDebugUI === this) RuntimeDebug.curDebugUI = null;
  }

  private onTouchNode(node: Node, row: Label): void {
    if (!node.isValid) {
      this.onTouchUpBtn();
      return;
    }
    this.listProperties(node);
    this.tree.mark(row);
    const now = machine().date();
    if (now - this.lastTouch < DOUBLE_TOUCH) this.show(node);
    this.lastTouch = now;
  }

  private listProperties(node: Node): void {
    this.clearProperties();
    for (const property of PROPERTIES)
      this.properties.add(lineOf(node, property), (row) => this.onTouchProperty(node, property, row));
    const sprite = node.get(Sprite);
    if (sprite) this.properties.add(`Sprite: ${sprite.picture?.name ?? ''}`);
  }

  private clearProperties(): void {
    this.properties.clear();
    this.propertyRegulateNode.active = false;
  }

  private onTouchProperty(node: Node, property: Property, row: Label): void {
    if (property === 'name' || property === 'color') return;
    if (!node.isValid) this.onTouchUpBtn();
    else if (property !== 'active') this.edit(node, property, row);
    else {
      node.active = !node.active;
      row.text = lineOf(node, property);
    }
  }

  private edit(node: Node, figure: Figure, row: Label): void {
    const editor = this.propertyRegulateNode;
    const write = (): void => {
      editor.find('num')!.get(Label)!.text = node[figure].toFixed(2);
      row.text = lineOf(node, figure);
    };
    const step = (sign: number) => (): void => {
      if (!node.isValid) {
        this.onTouchUpBtn();
        return;
      }
      node[figure] += sign * STEPS[this.stepToggleGroup.index]!;
      write();
    };
    editor.find('sub-btn')!.get(UiButton)!.onClick(step(-1));
    editor.find('add-btn')!.get(UiButton)!.onClick(step(1));
    editor.active = true;
    this.properties.mark(row);
    write();
  }
}
