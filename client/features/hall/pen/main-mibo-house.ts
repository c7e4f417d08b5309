import { use } from '#core/feature';
import { Component, Node } from '#engine';
import { UpToDate } from '#net/up-to-date';
import { crowdMibo } from '#ui/mascot/crowd-mibo';
import {
  CollectOrderChanged,
  CollectSkin,
  Costume,
  EquipmentSkin,
  EventServerSkinUpdated,
} from '../../costume/costume.api';
import { MainMiboItem } from './main-mibo-item';
import { PenGrid } from './pen-grid';

/** At this scale a mibo with its sprout fits into its place. */
const SCALE = 0.36;
/** Low, because these mibos share a sheet with all those in the flocks. */
const SHARPNESS = 0.6;
/** How many frames pass before the mibos are sorted again by who stands in front. */
const SORTING = 5;

/** The pen in the hall, as large as its node. One mibo wears the player's costume, the others wear favourites. */
export class MainMiboHouse extends Component {
  private grid!: PenGrid;
  private own: MainMiboItem | null = null;
  private company: MainMiboItem[] = [];
  /** The costumes of the pen's mibos, as the server lists them. */
  private ids: readonly number[] = [];
  private readonly lists = new UpToDate();
  private frames = 0;

  protected override onLoad(): void {
    this.grid = new PenGrid(this.node);
    for (const event of [EquipmentSkin, EventServerSkinUpdated]) event.on(this.settle, this);
    for (const event of [CollectSkin, CollectOrderChanged]) event.on(this.ask, this);
    // For players without favourites, the mibos wear the latest costumes.
    EventServerSkinUpdated.on((won) => won && this.ask(), this);
    this.settle();
    this.ask();
  }

  protected override onUpdate(): void {
    if (!this.own || ++this.frames % SORTING > 0) return;
    const mibos = [...this.company, this.own];
    if (!mibos.some(({ isClimbing }) => isClimbing)) return;
    // Mibos that stand lower are nearer.
    mibos.sort((one, other) => other.node.y - one.node.y);
    mibos.forEach(({ node }, index) => {
      node.zIndex = index;
    });
  }

  /** Asks which costumes the mibos wear now. Without an answer they keep theirs. */
  private ask(): void {
    const question = async () => use(Costume)?.reqMiboHouseIds();
    void this.lists.ask(question, (ids) => {
      if (!this.isValid || ids.length === 0) return;
      this.ids = ids;
      this.settle();
    });
  }

  /** Lets mibos in and out. A mibo whose costume is no longer listed puts on a new one and keeps its place. */
  private settle(): void {
    const costumes = use(Costume);
    if (!costumes) return;
    const worn = costumes.getCurrentSkinId();
    this.own ??= this.letIn();
    this.own.setSkinId(worn);

    const wanted = this.ids.filter((id) => id !== worn);
    const leaving = this.company.filter(({ skinId }) => !wanted.includes(skinId));
    for (const id of wanted) {
      if (this.company.some(({ skinId }) => skinId === id)) continue;
      const mibo = leaving.shift() ?? this.letIn();
      if (!this.company.includes(mibo)) this.company.push(mibo);
      mibo.setSkinId(id);
    }
    for (const mibo of leaving) mibo.leave();
    this.company = this.company.filter(({ isValid }) => isValid);
  }

  private letIn(): MainMiboItem {
    const node = this.node.addChild(new Node('mibo'));
    const mibo = crowdMibo(node.addChild(new Node({ name: 'body', scale: SCALE })), SHARPNESS);
    return node.add(MainMiboItem, { mibo, grid: this.grid });
  }
}
