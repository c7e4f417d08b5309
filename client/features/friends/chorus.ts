import type { Mibo } from '#ui/mascot/mibo';

/** Lets a mibo jump in a player's costume, and calls `whenDressed` when it is on. */
export function jump(mibo: Mibo, skin: number, whenDressed?: () => void): void {
  mibo.wear(skin || 1, 'Jump1');
  if (whenDressed) mibo.setSkin(mibo.skinName, whenDressed);
}

/** Mibos whose costumes come one by one, and who jump in step once the last is here. */
export class Chorus {
  private readonly members = new Set<Mibo>();

  constructor(private readonly size: number) {}

  get isComplete(): boolean {
    return this.members.size >= this.size;
  }

  join(mibo: Mibo): void {
    if (this.isComplete) return;
    this.members.add(mibo);
    if (this.isComplete) for (const member of this.members) member.play('Jump1', 0);
  }
}
