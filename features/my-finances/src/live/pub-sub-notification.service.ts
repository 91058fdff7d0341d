import { DOCUMENT, inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { STATIC_MODULE_PROPS } from '@tx-q7700/corvelle-sdk/micro-frontend';
import {
  combineLatest,
  distinctUntilChanged,
  EMPTY,
  filter,
  map,
  Observable,
  retry,
  Subject,
  switchMap,
  tap,
  timer,
} from 'rxjs';
import { type ClientNotificationInfo, selectVisible, selectWealthState, WealthActions } from '../contract';
import { WeaTelemetry } from './wea-telemetry';
import { type AsyncClientNotification, WealthItemNotificationHandler } from './wealth-item-notification-handler';

const LONGEST_WAIT = 60_000;

/** Receives the changes of other users over a web socket. */
@Injectable({ providedIn: 'root' })
export class PubSubNotificationService {
  private readonly document = inject(DOCUMENT);
  private readonly store = inject(Store);
  private readonly handler = inject(WealthItemNotificationHandler);
  private readonly telemetry = inject(WeaTelemetry);
  /** There is no web socket in mock mode. */
  private readonly isOff = inject(STATIC_MODULE_PROPS).mockEnabled;
  private readonly connections = new Subject<ClientNotificationInfo | undefined>();
  /** Failed connections since the last one that worked. The address may have changed meanwhile. */
  private failures = 0;

  constructor() {
    // The overview loads everything again when it is shown, so no change is missed while it is hidden.
    combineLatest([this.connections, this.store.select(selectVisible)])
      .pipe(
        map(([info, isVisible]) => (isVisible ? info : undefined)),
        distinctUntilChanged((one, other) => toText(one) === toText(other)),
        switchMap((info) => (info ? this.follow(info) : EMPTY)),
      )
      .subscribe((notification) => this.handle(notification));
    // Disconnect when nothing is shared any more.
    this.store
      .select(selectWealthState)
      .pipe(filter(({ viewId, clientNotification }) => !!viewId && !clientNotification))
      .subscribe(() => this.connections.next(undefined));
  }

  /** Does nothing if it is called again with equal values. */
  subscribe(info: ClientNotificationInfo): void {
    if (!this.isOff) this.connections.next(info);
  }

  /** If the connection is lost, reconnects at growing intervals. */
  private follow(info: ClientNotificationInfo): Observable<AsyncClientNotification> {
    if (!isSecure(info.url)) {
      this.telemetry.logError('webpubsub_insecure_address');
      return EMPTY;
    }
    let hasMissedSome = false;
    return connect(info).pipe(
      tap(({ type }) => {
        if (type !== 'JOINED') return;
        this.failures = 0;
        if (!hasMissedSome) return;
        hasMissedSome = false;
        this.readAgain();
      }),
      retry({
        delay: () => {
          hasMissedSome = true;
          const attempt = ++this.failures;
          // A reloaded overview also contains a new address, in case this one has expired.
          return timer(Math.min(1000 * 2 ** (attempt - 1), LONGEST_WAIT)).pipe(
            tap(() => attempt > 1 && this.readAgain()),
          );
        },
      }),
    );
  }

  /** A hidden browser tab reloads everything when it is shown again. */
  private readAgain(): void {
    if (!this.document.hidden) this.store.dispatch(WealthActions.readAgain());
  }

  private handle(notification: AsyncClientNotification): void {
    // The server also answers when a user joins, and may send messages for other applications.
    if (!notification.payload?.some(({ key }) => key === 'event' || key === 'wealthItemId')) return;
    try {
      this.handler.onwealthItemManipulation(notification);
    } catch (error) {
      this.telemetry.logError('webpubsub', undefined, error as Error);
    }
  }
}

/** Connects and joins the groups; the server answers with "JOINED". Fails when the connection ends. */
const connect = ({ url, currentUserIdentifier, groups }: ClientNotificationInfo) =>
  new Observable<AsyncClientNotification>((subscriber) => {
    const socket = new WebSocket(url);
    socket.onopen = () => socket.send(JSON.stringify({ type: 'JOIN', user: currentUserIdentifier, groups }));
    socket.onmessage = ({ data }) => subscriber.next(JSON.parse(data as string) as AsyncClientNotification);
    socket.onclose = () => subscriber.error(new Error('The connection has ended'));
    return () => socket.close();
  });

const toText = (info?: ClientNotificationInfo) =>
  info && JSON.stringify([info.url, info.currentUserIdentifier, info.groups]);

/** True if the connection is encrypted, or stays within this device. */
function isSecure(url: string): boolean {
  const { protocol, hostname } = URL.canParse(url) ? new URL(url) : { protocol: '', hostname: '' };
  return protocol === 'wss:' || (protocol === 'ws:' && ['127.0.0.1', 'localhost'].includes(hostname));
}
