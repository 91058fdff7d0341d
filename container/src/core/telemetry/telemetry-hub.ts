import { inject, Injectable, Injector } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { type ActivatedRouteSnapshot, NavigationEnd, Router } from '@angular/router';
import { normalizeUrl, type TelemetryEvent } from '@tx-q7700/corvelle-sdk';
import { distinctUntilChanged, filter, map } from 'rxjs';
import {
  type ContainerTelemetryStrategy,
  type NetworkRequest,
  type PageView,
  TELEMETRY_BACKENDS,
  type TelemetryBackend,
} from './contract';
import { withoutSecrets } from './without-secrets';

const VALID_KEY = /^[a-z]\w*$/i;

/** Passes all telemetry to every backend, without secrets. Also reports each page that is opened. */
@Injectable()
export class TelemetryHub implements ContainerTelemetryStrategy {
  private readonly injector = inject(Injector);
  private readonly router = inject(Router);
  private knownBackends?: readonly TelemetryBackend[];
  private previousUrl = '';

  constructor() {
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        map(({ urlAfterRedirects }) => urlAfterRedirects),
        distinctUntilChanged(),
        takeUntilDestroyed(),
      )
      .subscribe((url) => this.reportPage(url));
  }

  attachIdentity(id: string): void {
    this.report((backend) => backend.attachIdentity?.(id));
  }

  trackPageView(record: PageView): void {
    this.report((backend) => backend.trackPageView?.(withoutSecrets(record)));
  }

  trackNetworkRequest(record: NetworkRequest): void {
    this.report((backend) => backend.trackNetworkRequest?.(withoutSecrets(record)));
  }

  trackEvent(event: TelemetryEvent): void {
    this.report((backend) => backend.trackEvent?.(withoutSecrets(this.removeInvalidKeys(event))));
  }

  trackUserAction(event: TelemetryEvent): void {
    this.report((backend) => backend.trackUserAction?.(withoutSecrets(this.removeInvalidKeys(event))));
  }

  trackError(error: unknown, properties?: object): void {
    this.report((backend) =>
      backend.trackError?.(withoutSecrets(error), withoutSecrets(this.removeInvalidKeys(properties))),
    );
  }

  trackStoreAction(type: string): void {
    this.report((backend) => backend.trackStoreAction?.(type));
  }

  trackMessage(message: string, properties?: object): void {
    this.report((backend) =>
      backend.trackMessage?.(withoutSecrets(message), withoutSecrets(this.removeInvalidKeys(properties))),
    );
  }

  async flush(): Promise<void> {
    const flushed: unknown[] = [];
    this.report((backend) => flushed.push(backend.flush?.()));
    await Promise.allSettled(flushed);
  }

  /** Removes properties whose names the backends don't accept. */
  removeInvalidKeys<T extends object>(record: T | undefined): T {
    return Object.fromEntries(Object.entries(record ?? {}).filter(([key]) => VALID_KEY.test(key))) as T;
  }

  private reportPage(address: string): void {
    const url = withoutAccountNumber(withoutQuery(address));
    this.trackPageView({
      previousUrl: this.previousUrl,
      normalizedPreviousUrl: normalizeUrl(this.previousUrl),
      originalUrl: url,
      normalizedUrl: normalizeUrl(url),
      microFrontend: microFrontendOf(this.router.routerState.snapshot.root),
    });
    this.previousUrl = url;
  }

  private report(send: (backend: TelemetryBackend) => void): void {
    attempt(() => {
      for (const backend of this.backends()) attempt(() => send(backend));
    });
  }

  /** Injects the backends when the first report is sent, because the services that they need may send reports, too. */
  private backends(): readonly TelemetryBackend[] {
    return (this.knownBackends ??= this.injector.get(TELEMETRY_BACKENDS, []));
  }
}

/** Logs errors of the telemetry instead of throwing them. So neither the caller nor the other backends fail. */
function attempt(act: () => void): void {
  try {
    act();
  } catch (error) {
    console.warn('Telemetry was not sent', error);
  }
}

/**
 * Removes the query, which may contain account numbers and amounts. The address of a feature application is an encoded
 * part of the path, so its query begins with "%3F".
 */
const withoutQuery = (address: string) => address.split(/[?#]|%3F|%23/i)[0];

/** Replaces an account number in the path: a registration number, followed by a longer number. */
const withoutAccountNumber = (path: string) => path.replace(/\/\d+\/\d{5,}/, '/{}/{}');

/** Returns the feature application of the innermost route that names one. */
function microFrontendOf(route: ActivatedRouteSnapshot): string | undefined {
  const inner = route.firstChild && microFrontendOf(route.firstChild);
  return inner ?? (route.data['microFrontend'] as string | undefined);
}
