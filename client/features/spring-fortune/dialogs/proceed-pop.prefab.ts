import { Node, prefab } from '#engine';
import { UiDialog } from '#ui/dialog';
import { SpringFortuneMgr, SpringFortuneUpdateProceedEvent } from '../spring-fortune-mgr';

/** Players never see this dialog. It waits in the queue, and lets the display go on when its turn has come. */
class DialogSpringFortuneProceedPop extends UiDialog<{ forceUpdate?: true }> {
  override init({ forceUpdate }: { forceUpdate?: true }): void {
    SpringFortuneMgr.instance.setSpringFortuneProceedState(false);
    SpringFortuneUpdateProceedEvent.emit(forceUpdate);
    this.close();
  }
}

export default prefab(() => new Node('dialog-spring-fortune-proceed-pop').add(DialogSpringFortuneProceedPop).node);
