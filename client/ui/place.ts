import { AssetHandler } from '#core/assets/asset-handler';
import { Log } from '#core/log';
import { ChallengeInfoEvent } from '#core/switches/game-model-data-manager';
import { assets, Component, Prefab, type PrefabTable } from '#engine';

/** All places by name, with what each hands to its guests. The owner adds the row in its door. */
// biome-ignore lint/suspicious/noEmptyInterface: the features fill it
export interface Places {}

/** A view that a feature offers for a place of another feature. */
export interface Offer {
  at: keyof Places;
  /** The lowest comes first. */
  order: number;
  res: PrefabTable[string];
  /** While it returns false, the view isn't loaded. Called when the place is shown or the server's switches come. */
  when?(): boolean;
}

/** All offers, with the paths of their prefabs. */
const offers = new Map<Offer, string>();

export function offer(guest: Offer): void {
  const path = offers.get(guest) ?? `guest/${guest.at}/${guest.order}#${offers.size}`;
  offers.set(guest, path);
  assets.prefabs[path] = guest.res;
}

/**
 * Shows the views that other features offer for it, as children of its node with their order as `zIndex`. A guest that
 * has nothing to show hides its root. One that can't be shown is left out until the place is shown again.
 */
export class Place<At extends keyof Places = keyof Places> extends Component {
  at!: At;
  /** What guests may use of the place's owner. */
  host!: Places[At];
  /** Hook for owners who go on without guests that don't load, or load too late. Such guests aren't asked for again. */
  onLost: (() => void) | null = null;

  private readonly invited = new Set<Offer>();

  protected override onEnable(): void {
    ChallengeInfoEvent.on(this.onSwitches, this);
    this.inviteAll([...offers]);
  }

  protected override onDisable(): void {
    ChallengeInfoEvent.off(this.onSwitches, this);
  }

  private onSwitches(): void {
    this.inviteAll([...offers].filter(([guest]) => guest.when));
  }

  private inviteAll(guests: [Offer, string][]): void {
    for (const [guest, path] of guests) {
      if (guest.at !== this.at) continue;
      if (this.invited.has(guest)) assets.hurry(path, Prefab);
      else void this.invite(guest, path);
    }
  }

  private async invite(guest: Offer, path: string): Promise<void> {
    try {
      if (guest.when?.() === false) return;
      this.invited.add(guest);
      const handler = new AssetHandler(path, Prefab, this);
      const prefab = await (this.onLost ? handler.loadAsync() : handler.bring());
      if (this.isValid) this.seat(prefab, guest.order);
      else this.onLost?.();
    } catch (error) {
      Log.Error('入口加载失败', path, error);
      this.invited.delete(guest);
      this.onLost?.();
    }
  }

  private seat(prefab: Prefab, order: number): void {
    const root = prefab.instantiate();
    root.zIndex = order;
    try {
      this.node.addChild(root);
    } catch (error) {
      root.destroy();
      throw error;
    }
  }
}

/** For the root of a guest that needs something of the place's owner. */
export class Guest<At extends keyof Places> extends Component {
  protected get host(): Places[At] {
    return (this.node.parent!.get(Place) as Place<At>).host;
  }
}
