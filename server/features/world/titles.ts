import { AchieveNewTitleNtfInfo, TitleData } from '#messages/world';
import type { WorldTitleCfg } from '#schema/world';
import type { Services } from '../../services/services';
import { setOf, titleRows } from './catalogue';
import type { Sight } from './sight';
import { residentTitle, type Traveller, type Travellers } from './travellers';

/** What the titles of the first four types count. */
const counters: Record<number, (traveller: Traveller) => number> = {
  1: ({ helps }) => helps,
  2: ({ steps }) => steps,
  3: ({ wins }) => wins,
  4: ({ areas }) => areas.length,
};

const typeOf = (titleId: number) => titleRows().find(({ id }) => id === titleId)?.type;

/** Gives players the titles that they have earned: one of a type, the highest. */
export class Titles {
  constructor(
    private readonly services: Services,
    private readonly travellers: Travellers,
    private readonly sight: Sight,
    private readonly activity: () => number,
  ) {}

  /** Grants the titles that are due. The player is told later. */
  review(uid: string): void {
    const traveller = this.travellers.of(uid);
    const earned = titleRows().filter((row) => this.isEarned(uid, traveller, row));
    const best = new Map(earned.map(({ type, id }) => [type, id]));
    const due = [...best.values()].filter((id) => !traveller.titles.includes(id));
    if (due.length === 0) return;
    const renewed = (ids: number[]) => [...ids.filter((id) => !due.map(typeOf).includes(typeOf(id))), ...due];
    const { title } = this.travellers.change(uid, (each) => {
      each.titles = renewed(each.titles).sort((one, other) => one - other);
      each.untoldTitles = renewed(each.untoldTitles);
      each.unread.title = renewed(each.unread.title);
      each.title = due.find((id) => typeOf(id) === typeOf(each.title)) ?? each.title;
    });
    if (title !== traveller.title) this.sight.changed(uid);
  }

  /** One at a time: a client has one dialog for them. */
  nextNotice(uid: string): AchieveNewTitleNtfInfo | undefined {
    const [titleId] = this.travellers.of(uid).untoldTitles;
    if (!titleId) return undefined;
    this.travellers.change(uid, ({ untoldTitles }) => untoldTitles.shift());
    return new AchieveNewTitleNtfInfo({ titleData: this.dataOf([titleId])[0] });
  }

  /** The titles, each with the number of people who have it. */
  dataOf(titleIds: readonly number[]): TitleData[] {
    const { services, travellers } = this;
    const held = [
      ...travellers.all().flatMap(({ titles }) => titles),
      ...services.town.residents.map(({ uid }) => residentTitle(services, uid)),
    ];
    return titleIds.map(
      (titleId) => new TitleData({ titleId, reachedCount: held.filter((id) => id === titleId).length }),
    );
  }

  private isEarned(uid: string, traveller: Traveller, { type, condition, achievementId }: WorldTitleCfg): boolean {
    if (!achievementId) return counters[type]!(traveller) >= condition;
    return achievementId === this.activity() && setOf(achievementId).every((id) => this.services.costumes.has(uid, id));
  }
}
