/** An answer that tells nothing is none, or says why. */
type Told<Answer> = Exclude<NonNullable<Answer>, { failure: object }>;

/** An answer, with how many questions and changes had been before it was asked for. */
interface Heard<Answer> {
  asked: number;
  changes: number;
  answer: Answer;
}

/**
 * For a list or count of the server's that the player's own doings change meanwhile. An answer that one of them has crossed
 * may be from before it, so it is asked for anew; one that a later whole answer has overtaken has nothing to say any more.
 */
export class UpToDate {
  private changes = 0;
  private asked = 0;
  private taken = 0;
  /** The latest whole answer that was taken. */
  private newest: Heard<unknown> = { asked: 0, changes: 0, answer: undefined };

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

  /** The same for a part of it, whose answer overtakes none. One that is overtaken itself is asked for anew. */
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
    const asked = isWhole ? ++this.asked : this.asked;
    const changes = this.allChanges;
    const answer = await question();
    const isOvertaken = asked < this.newest.asked;
    // Lost or not, a whole one has nothing to say any more then.
    const latest = (isOvertaken && isWhole ? this.newest : { asked, changes, answer }) as Heard<Answer>;
    if (!tells(latest.answer)) return answer;
    // Asked for anew, it is the latest again. A part may know more than what has overtaken it.
    if (latest.changes !== this.allChanges || (isOvertaken && !isWhole)) return this.hear(question, take, isWhole);
    if (isOvertaken) return latest.answer;
    if (isWhole) this.newest = latest;
    this.taken++;
    take(latest.answer);
    return answer;
  }

  private get allChanges(): number {
    return this.changes + (this.cause?.allChanges ?? 0);
  }
}

const tells = <Answer>(answer: Answer): answer is Answer & Told<Answer> =>
  Boolean(answer) && !(answer as { failure?: object }).failure;
