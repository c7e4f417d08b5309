import type { CostumeManager } from '../costume.api';

/**
 * The favourites as the player has marked them, until that is saved. It keeps only what the player touched, so that
 * favourites of which the server tells late aren't taken for ones that the player dropped.
 */
export class FakeCollect {
  private readonly marks = new Map<number, boolean>();

  constructor(private readonly costumes: CostumeManager) {}

  /** The costumes that saving has to change: those that go, then those that come, in the order of their marking. */
  get diffList(): number[] {
    const changed = [...this.marks.keys()].filter((id) => this.has(id) !== this.isSaved(id));
    return [...changed.filter((id) => !this.has(id)), ...changed.filter((id) => this.has(id))];
  }

  has(id: number): boolean {
    return this.marks.get(id) ?? this.isSaved(id);
  }

  toggle(id: number): void {
    const isMarked = !this.has(id);
    // It goes to the end of the line.
    this.marks.delete(id);
    this.marks.set(id, isMarked);
  }

  /** Forgets the marks that are saved by now. The others still wait for the player. */
  settle(): void {
    for (const [id, isMarked] of this.marks) if (isMarked === this.isSaved(id)) this.marks.delete(id);
  }

  reset(): void {
    this.marks.clear();
  }

  private isSaved(id: number): boolean {
    return this.costumes.getCollectOnce(id) !== undefined;
  }
}
