/** An answer that tells nothing is none, or says why. */
type Told<Answer> = Exclude<NonNullable<Answer>, { failure: object }>;

/**
 * For a list or count of the server's that the player's own doings change meanwhile. An answer that one of them has crossed
 * may be from before it, so it is asked for anew; one that a later answer has overtaken has nothing to say any more.
 */
export class UpToDate {
  private changes = 0;
  private asked = 0;
  private heard = 0;
  private taken = 0;
  /** The latest whole answer that was taken. */
  private newest: unknown;

  /** What changes `cause` changes this, too. */
  constructor(private readonly cause?: UpToDate) {}

  /** Something was booked here, or sent to the server. */
  changed(): void {
    this.changes++;
  }

  /** Asks, and lets the answer be taken if it holds. Gives it, or the one that has overtaken it. */
  ask<Answer>(question: () => Promise<Answer>, take: (answer: Told<Answer>) => void): Promise<Answer> {
    return this.hear(question, take, true);
  }

  /** The same for a part of it, whose answer overtakes none and is given in any case. */
  askPart<Answer>(question: () => Promise<Answer>, take: (answer: Told<Answer>) => void): Promise<Answer> {
    return this.hear(question, take, false);
  }

  /** What is booked later may be in an answer already that comes before: the function tells whether one has come. */
  watch(): () => boolean {
    const { taken } = this;
    return () => taken !== this.taken;
  }

  private async hear<Answer>(
    question: () => Promise<Answer>,
    take: (answer: Told<Answer>) => void,
    isWhole: boolean,
  ): Promise<Answer> {
    const before = this.allChanges;
    const own = isWhole ? ++this.asked : this.asked;
    const answer = await question();
    const holds = before === this.allChanges;
    // Lost or not, one that was overtaken has nothing to say any more.
    if (isWhole && own < this.heard) return holds ? (this.newest as Answer) : this.hear(question, take, isWhole);
    if (!tells(answer)) return answer;
    // Asked for anew, it is the latest again.
    if (!holds) return this.hear(question, take, isWhole);
    if (own < this.heard) return answer;
    if (isWhole) [this.heard, this.newest] = [own, answer];
    this.taken++;
    take(answer);
    return answer;
  }

  private get allChanges(): number {
    return this.changes + (this.cause?.allChanges ?? 0);
  }
}

const tells = <Answer>(answer: Answer): answer is Answer & Told<Answer> =>
  Boolean(answer) && !(answer as { failure?: object }).failure;
