import { Latest } from '#core/calls';
import { getBuildNumber } from '#core/environment/build-only';
import { getEnvConfig } from '#core/environment/data-env';
import { timers } from '#engine';
import { type AckClass, type Answer, answerOf, type Terms } from '#net/ask';
import { getSessionToken } from '#net/login';
import { dataOf, get } from '#net/server';
import { Net } from '#net/socket/net';
import { ENetKey, NetCloseCode, NetStatus } from '#net/socket/net-consts';
import { type NetMessage, NoAnswer, type RequestOptions } from '#net/socket/requests';
import type { Asker } from '#ui/dialog/shared-question';
import { ConnectionDialogs } from './connection-dialogs';

/** The address of one of the gateway's routes, such as `/ws_planet`. */
export const socketUrl = (route: string): string => getEnvConfig().socketHost.replace(/\/[^/]*$/, '') + route;

/** The number that players read when they are asked whether to connect again. */
export const kickCodes: Partial<Record<NetStatus, NetCloseCode>> = {
  [NetStatus.ServerClose]: NetCloseCode.ServerClose,
  [NetStatus.TimeOut]: NetCloseCode.TimeOut,
  [NetStatus.Kicked]: NetCloseCode.ServerKick,
};

/** After more drops than these the recommended address is given up for the default one. */
const PATIENCE = 2;

/** Seconds after which players may stop waiting. Attempts that neither open nor fail would take two minutes. */
const LONGEST_WAIT = 40;

/** The base of managers that own a connection: it finds the address, connects, and shows players how that goes. */
export class NetDataMgrBase {
  /** The path that tells the player's id on the route, and the route. Neither is used when `_defaultWs` is preset. */
  protected _routeUrl = '';
  protected _wssSuffix = '';
  protected _netKey = ENetKey.none;
  /** A fixed address, in place of the recommended one. */
  protected _url?: string;
  /** The route's address, without the player's id and with it. */
  protected _defaultWs?: string;
  protected _firstWs?: string;
  protected _tryUrl?: string;
  protected _net: Net | null = null;
  protected _errTimes = 0;
  /** Called with each status, after `showStatus` has handled it. */
  protected _netStatusChangeCbs: ((status: NetStatus) => void)[] = [];

  private readonly openings = new Latest();
  private readonly dialogs = ConnectionDialogs.instance;
  private readonly asker: Asker = { retry: () => this.reconnect(), giveUp: () => this.cancelReconnect() };

  get net(): Net | null {
    return this._net;
  }

  get defaultUrl(): string {
    return this._defaultWs ?? '';
  }

  get recommendUrl(): string {
    return this._firstWs ?? this.defaultUrl;
  }

  /** Looks the route up, once in a run. Never rejects. */
  async getWsId(): Promise<void> {
    if (this._defaultWs) return;
    this._defaultWs = socketUrl(this._wssSuffix);
    const route = await dataOf(get<{ id: number }>({ url: this._routeUrl }));
    if (route && route.id > 0) this._firstWs = `${this._defaultWs}/${route.id}`;
  }

  /** Empty when there is no session, and none can be had. */
  getToken(): Promise<string> {
    return getSessionToken();
  }

  /** Begins a new connection in place of the present one. It isn't open yet when this resolves. */
  async initNet(wanted?: string): Promise<void> {
    // The player isn't leaving, so callers who wait for an answer are told that none comes.
    this._net?.requests.drop();
    this.closeNet();
    const isWanted = this.openings.ask();
    await this.getWsId();
    const token = wanted ?? (await this.getToken());
    if (!isWanted()) return;
    const net = new Net();
    this._net = net;
    net.onNewSession = () => {
      this.dialogs.forget(this.asker);
      this.reconnect();
    };
    this._tryUrl = this.recommendUrl;
    net.init(this._url ?? this._tryUrl, token, this._netKey);
    this.registerNetMsg();
    net.connectWith(token, getBuildNumber());
  }

  /** Overrides must call this, too. */
  closeNet(): void {
    // Cancels an `initNet` that is still waiting.
    this.openings.ask();
    timers.cancel(this, this.endWait);
    this.dialogs.forget(this.asker);
    this._net?.leave();
    this._net = null;
  }

  /** Sends a message and gives its answer. Rejects with `NoAnswer` without a connection, at a drop, and after the limit. */
  request<Ack>(message: object, Kind: NetMessage<Ack>, options?: RequestOptions<Ack>): Promise<Ack> {
    return this._net?.request(message, Kind, options) ?? Promise.reject(new NoAnswer('offline'));
  }

  /** Works like `ask` over HTTP: resolves with the answer or with the failure, and shows toasts. Never rejects. */
  ask<Ack, Codes = unknown>(
    message: object,
    Kind: NetMessage<Ack> & AckClass<Ack, Codes>,
    { limit, isAnswer, isClaim, ...terms }: RequestOptions<NoInfer<Ack>> & Terms<NoInfer<Codes>> = {},
  ): Promise<Answer<Ack>> {
    return answerOf(this.request(message, Kind, { limit, isAnswer, isClaim }), Kind, terms);
  }

  /** Here a manager gives the new `_net` its handlers, and `onNetStatusChange` as its listener. */
  protected registerNetMsg(): void {}

  /** The player won't connect again, or has closed the question. Here a manager leaves its feature. */
  protected cancelReconnect(): void {}

  /** A manager may replace this function. The new one passes on to `showStatus` what players shall see. */
  protected onNetStatusChange = (status: NetStatus): void => this.showStatus(status);

  protected showStatus(status: NetStatus): void {
    const isWaiting = status === NetStatus.Connecting || status === NetStatus.Disconnect;
    if (!isWaiting) timers.cancel(this, this.endWait);
    const kickCode = kickCodes[status];
    if (kickCode) this.showKick(kickCode);
    else if (status === NetStatus.ServerFull) this.showServerFull();
    else if (status === NetStatus.Connected) this.dialogs.closeLoading(this.asker);
    else if (isWaiting) {
      void this.withToken((net, token) => token && net.resetToken(token));
      if (status === NetStatus.Disconnect) this.fallBack();
      this.dialogs.showLoading(this.asker, status);
      timers.add(this, this.endWait, { delay: LONGEST_WAIT, repeat: 0 });
    }
    for (const listener of [...this._netStatusChangeCbs]) listener(status);
  }

  protected showServerFull(): void {
    this.dialogs.tellServerFull(this.asker);
  }

  /** Asks whether to connect again. */
  protected showKick(code: NetCloseCode): void {
    this._net?.setStatusChangeCB(null);
    this.dialogs.askToReconnect(this.asker, code);
  }

  private readonly endWait = (): void => this._net?.giveUp();

  private reconnect(): void {
    this._net?.setStatusChangeCB(this.onNetStatusChange);
    const url = this._url ?? this.defaultUrl;
    this._tryUrl = url;
    void this.withToken((net, token) => {
      net.resetConnect(url, token);
      net.connectWith(token, getBuildNumber());
    });
  }

  private fallBack(): void {
    if (++this._errTimes <= PATIENCE || this._tryUrl === this.defaultUrl) return;
    this._tryUrl = this.defaultUrl;
    void this.withToken((net, token) => token && net.resetConnect(this.defaultUrl, token));
  }

  /** A connector that was closed meanwhile gets no token, for that would open it again. */
  protected async withToken(use: (net: Net, token: string) => unknown): Promise<void> {
    const net = this._net;
    const token = await this.getToken();
    if (net && net === this._net) use(net, token);
  }
}
