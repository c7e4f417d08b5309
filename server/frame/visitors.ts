import type { IncomingHttpHeaders } from 'node:http';

const ownAddress = /^(127\.0\.0\.1|\[::1\]|localhost)(:\d+)?$/i;

/**
 * Decides who may speak to the server. Any web page that the player has open can send requests to this machine: then
 * `Origin` names the page. To read the answers, a page can give this machine a name of its own: then `Host` has it.
 */
export class Visitors {
  private readonly origins = new Set<string>();
  private readonly hosts = new Set<string>();

  /** For a host's package or the app: the origin that it sends, or the name by which it calls this machine. */
  letIn({ origin, host }: { origin?: string; host?: string }): void {
    if (origin) this.origins.add(origin);
    if (host) this.hosts.add(host);
  }

  admits({ headers: { origin, host = '' } }: { headers: IncomingHttpHeaders }): boolean {
    if (!ownAddress.test(host) && !this.hosts.has(host.replace(/:\d+$/, ''))) return false;
    if (origin === undefined || this.origins.has(origin)) return true;
    return origin.startsWith('http://') && ownAddress.test(origin.slice('http://'.length));
  }
}
