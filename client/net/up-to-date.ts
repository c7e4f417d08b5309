/** An answer with content: neither nothing nor a `failure`. */
type Told<Answer> = Exclude<NonNullable<Answer>, { failure: object }>;

/** An answer, with the number of its question, and how many changes there had been when it was asked. */
interface Heard<Answer> {
  asked: number;
  changes: number;
  answer: Answer;
}

/**
 * For a list or count on the server that the player changes, too. When the player has changed something before an
 * answer came, the answer may be out of date, and is asked for again. When an answer to a later question has come
 * first, the older one is dropped.
 */
export class UpToDate {
  private changes = 0;
  private asked = 0;
  private taken = 0;
  /** The latest whole answer that was taken. */
  private newest: Heard<unknown> = { asked: 0, changes: 0, answer: undefined };

  /** Each change of `cause` is a change here, too. */
  constructor(private readonly cause?: UpToDate) {}

  /** Called when something was counted here, or sent to the server. */
  changed(): void {
    this.changes++;
  }

  /** Asks, and calls `take` with the answer if that is up to date. Gives the answer, or a newer one that came first. */
  ask<Answer>(question: () => Promise<Answer>, take: (answer: Told<Answer>) => void): Promise<Answer> {
    return this.hear(question, take, true);
  }

  /**
   * Like `ask`, for a part of the list. It never replaces the answer for a whole list. If such an answer has come
   * first, the part is asked for again.
   */
  askPart<Answer>(question: () => Promise<Answer>, take: (answer: Told<Answer>) => void): Promise<Answer> {
    return this.hear(question, take, false);
  }

  /** Gives a function that tells whether an answer has come since. It may list goods that are about to be counted. */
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
    // A newer answer has come first, and counts for this question too, even if its own answer was lost.
    const latest = (isOvertaken && isWhole ? this.newest : { asked, changes, answer }) as Heard<Answer>;
    if (!tells(latest.answer)) return answer;
    // The answer is out of date, so ask again. That also goes for a part after a newer list, because it may know more.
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
