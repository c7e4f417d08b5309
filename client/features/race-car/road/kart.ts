import { Node } from '#engine';
import { showToast } from '#host/sdk';
import { avatar } from '#ui/avatar/avatar-views';
import { picture } from '#ui/kit';
import { crowdMibo } from '#ui/mascot/crowd-mibo';
import { GrassDynamicalAtlasSpine } from '#ui/mascot/grass-dynamical-atlas-spine';

/** All karts load the same figure, so one toast is enough when that fails. */
let isTold = false;

/** A kart without its driver, drawn from the same sheet as the mibos. */
export class RaceCarDynamicalAtlasSpine extends GrassDynamicalAtlasSpine {
  protected override readonly path = 'race-car/spine/Kart3';
  protected override readonly sharpness = 1;

  /** Rejects if the kart is removed before its figure has loaded. */
  override async ensureSkeletonDataLoaded(): Promise<boolean> {
    const isShown = await super.ensureSkeletonDataLoaded();
    if (!this.isValid) throw new Error('对象已经被释放了, 不再需要后续处理');
    isTold &&= !isShown;
    return isShown;
  }

  protected override onLost(error: unknown): void {
    if (!isTold) showToast({ title: `加载赛车数据(${this.path})失败(${error})`, icon: 'error' });
    isTold = true;
  }
}

export interface Kart {
  node: Node;
  /** The bubble over the driver, and the face in it. */
  head: Node;
  face: Node;
}

/** A mibo in a kart. Its bubble lies in another layer, so that no kart hides a bubble. */
export function kart(cars: Node, heads: Node, costume: number | 'own', isSelf: boolean): Kart {
  const node = cars.addChild(new Node('car'));
  const seat = node.addChild(new Node({ name: 'mibo', x: -2, y: 16, scale: 0.31 }));
  crowdMibo(seat, 0.5).wear(costume, 'Kart/1Racing0');
  const front = node.addChild(new Node('car-front')).add(RaceCarDynamicalAtlasSpine);
  front.setAnimation(isSelf ? 'Racing1' : 'Racing2', true);
  const head = heads.addChild(new Node({ name: 'head', width: 50, height: 50, zIndex: Number(isSelf) }));
  picture(head, `race-car/image/pin-${isSelf ? 'own' : 'other'}`, { y: -5 });
  return { node, head, face: avatar(head, 50) };
}
