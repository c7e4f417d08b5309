/** The guides, each with its steps in order. No name has an underscore. */
export const GuideHandConfig = {
  planetDressUp: ['planetInfoBtn', 'dressUpBtn', 'ornaments'],
  fundRaising: ['fundRaisingBtn'],
  autoKickOut: ['planetInfoBtnKick', 'planetMember', 'autoToggle'],
} as const;

export type Guide = keyof typeof GuideHandConfig;
/** A guide and one of its steps: `planetDressUp_dressUpBtn`. */
export type GuideStep = { [G in Guide]: `${G}_${(typeof GuideHandConfig)[G][number]}` }[Guide];

/** Called with the step that is current now, or with an empty one when the guide is over. */
type Observer = (step: GuideStep | '') => void;

export const guideOf = (step: GuideStep): Guide => step.split('_')[0] as Guide;
const stepsOf = (guide: Guide) => GuideHandConfig[guide].map((name) => `${guide}_${name}` as GuideStep);

/** All steps by their numbers. */
export const guideSteps: readonly GuideStep[] = (Object.keys(GuideHandConfig) as Guide[]).flatMap(stepsOf);

/** Knows at which step each guide stands, and tells the hands. */
export class GuideHandManager {
  static readonly instance = new GuideHandManager();

  private readonly observers = new Map(Object.keys(GuideHandConfig).map((guide) => [guide, new Set<Observer>()]));
  private readonly current = new Map<Guide, GuideStep | ''>();

  /** The observer hears of all steps of that step's guide. */
  register(path: GuideStep, observer: Observer): void {
    this.observers.get(guideOf(path))?.add(observer);
  }

  unRegister(path: GuideStep, observer: Observer): void {
    this.observers.get(guideOf(path))?.delete(observer);
  }

  getIsCurrent(path: GuideStep): boolean {
    return this.getCurrent(path) === path;
  }

  /** The step at which the guide of that step stands now. */
  getCurrent(path: GuideStep): GuideStep | '' {
    return this.current.get(guideOf(path)) ?? '';
  }

  setGuideCurrentIndex(path: GuideStep): void {
    this.move(guideOf(path), path);
  }

  /** The player has done what a hand showed. A guide that is over begins anew, without telling its observers. */
  nextGuide(guide: Guide): void {
    const now = this.current.get(guide);
    if (now === undefined) return;
    const steps = stepsOf(guide);
    if (now === '') this.current.set(guide, steps[0]!);
    else this.move(guide, steps[steps.indexOf(now) + 1] ?? '');
  }

  private move(guide: Guide, step: GuideStep | ''): void {
    this.current.set(guide, step);
    for (const observer of this.observers.get(guide) ?? []) observer(step);
  }
}
