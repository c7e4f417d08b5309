import type { CostumeManager } from '../costume.api';

/**
 * The player's marks for favourites, until they are saved. It keeps only the costumes that the player has tapped. So a
 * favourite that the server tells of late doesn't look like one that the player has removed.
 */
export class FakeCollect {
  private readonly marks = new Map<number, boolean>();

  constructor(private readonly costumes: CostumeManager) {}

  /** The costumes that saving has to change: first the removed favourites, then the new ones as they were tapped. */
  get diffList(): number[] {
    const changed = [...this.marks.keys()].filter((id) => this.has(id) !== this.isSaved(id));
    return [...changed.filter((id) => !this.has(id)), ...changed.filter((id) => this.has(id))];
  }

  has(id: number): boolean {
    return this.marks.get(id) ?? this.isSaved(id);
  }

  toggle(id: number): void {
    const isMarked = !this.has(id);
    // The last costume that was marked goes to the end.
    this.marks.delete(id);
    this.marks.set(id, isMarked);
  }

  /** Forgets the marks that are saved by now, and keeps the others. */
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
