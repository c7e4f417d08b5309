import { ResConfig } from '#core/res-config';
import { getUserData } from '#core/save/save';
import { events, timers } from '#engine';
import { getSessionToken } from '#net/login';
import { Net } from '#net/socket/net';
import { ENetKey, NetCloseCode, NetStatus } from '#net/socket/net-consts';
import { ConnectionDialogs } from '#ui/connection/connection-dialogs';
import { kickCodes } from '#ui/connection/net-data-mgr-base';
import { openDialog, PopManagerNew } from '#ui/dialog';
import type { Asker } from '#ui/dialog/shared-question';
import { MiboWorldDataManager } from '../data/mibo-world-data-manager';

const data = MiboWorldDataManager.instance;
const dialogs = ConnectionDialogs.instance;

/** After more drops than this the default address is tried instead of the routed one. */
const DROPS = 2;
/** Seconds that the login may take on an open line. */
const PATIENCE = 10;

/** Opens the world's connections, one after the other: chooses the address, and tells the player of trouble. */
export class WorldLine implements Asker {
  private net: Net | undefined;
  /** The address at which the last login worked. */
  private url = '';
  private tryUrl = '';
  private drops = 0;
  private isAsking = false;

  /** @param giveUp Leaves the world. */
  constructor(readonly giveUp: () => void) {}

  open(listen: (net: Net) => void): void {
    this.close();
    const net = new Net();
    this.net = net;
    this.tryUrl = this.url || data.recommendUrl;
    net.init(this.tryUrl, getUserData().token, ENetKey.world);
    net.onNewSession = () => {
      this.endQuestion();
      this.retry();
    };
    listen(net);
    net.setStatusChangeCB(this.onStatus);
    void this.connect();
  }

  /** The login has come. It may come while the player is asked whether to reconnect, so the question closes. */
  hasWorked(): void {
    this.url = this.tryUrl;
    timers.cancelAll(this);
    if (!this.isAsking) return;
    this.endQuestion();
    this.net?.setStatusChangeCB(this.onStatus);
  }

  retry(): void {
    this.isAsking = false;
    // A connection without a login may still be open.
    if (this.net?.isNetStatusEnable()) this.net.close({ code: NetCloseCode.HeartBeatTimeOut, reason: '没有登录通知' });
    this.net?.setStatusChangeCB(this.onStatus);
    this.aimAt(this.url || data.defaultUrl);
    void this.connect();
  }

  /** Closes the connection, and its dialogs with it. */
  close(): void {
    this.net?.setStatusChangeCB(null);
    this.net?.close();
    this.net = undefined;
    dialogs.forget(this);
    timers.cancelAll(this);
    this.endQuestion();
  }

  private async connect(): Promise<void> {
    const { net } = this;
    const token = await getSessionToken();
    if (net === this.net) net?.connectWith(token);
  }

  private readonly onStatus = (status: NetStatus): void => {
    const code = kickCodes[status];
    // The time counts from the first opening: a connection without messages drops and comes back again and again.
    if (status === NetStatus.Connected) timers.add(this, this.tellSilence, { delay: PATIENCE, repeat: 0 });
    const isFailing = status === NetStatus.Disconnect && ++this.drops > DROPS;
    if (isFailing && this.tryUrl !== data.defaultUrl) this.aimAt(data.defaultUrl);
    if (status === NetStatus.Connecting || status === NetStatus.Disconnect) dialogs.showLoading(this, status);
    else if (status === NetStatus.Connected) dialogs.closeLoading(this);
    else if (status === NetStatus.ServerFull) {
      timers.cancelAll(this);
      dialogs.tellServerFull(this);
    } else if (code) this.askToReconnect(code);
  };

  private endQuestion(): void {
    if (this.isAsking) PopManagerNew.instance.close(ResConfig.netErrPop);
    this.isAsking = false;
  }

  private aimAt(url: string): void {
    this.tryUrl = url;
    this.net?.resetConnect(url, getUserData().token);
  }

  private tellSilence(): void {
    this.askToReconnect(NetCloseCode.TimeOut);
  }

  private askToReconnect(code: number): void {
    timers.cancelAll(this);
    this.net?.setStatusChangeCB(null);
    dialogs.closeLoading(this);
    this.isAsking = true;
    const cancelFunc = () => {
      events.emit('closeAllPop');
      this.giveUp();
    };
    openDialog(ResConfig.netErrPop, { code, okFunc: () => this.retry(), cancelFunc }, { onLost: this.giveUp });
  }
}
