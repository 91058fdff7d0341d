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

/** Hands everything to every backend, without secrets, and adds the views of pages. */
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

  /** Drops the properties whose names backends don't take. */
  removeInvalidKeys<T extends object>(record: T | undefined): T {
    return Object.fromEntries(Object.entries(record ?? {}).filter(([key]) => VALID_KEY.test(key))) as T;
  }

  private reportPage(url: string): void {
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

  /** Asks for the backends only when they are needed: they may need what reports itself. */
  private backends(): readonly TelemetryBackend[] {
    return (this.knownBackends ??= this.injector.get(TELEMETRY_BACKENDS, []));
  }
}

/** Telemetry is never worth a failure of what it reports on, and no backend one of another. */
function attempt(act: () => void): void {
  try {
    act();
  } catch (error) {
    console.warn('Telemetry was not sent', error);
  }
}

/** The feature application that the innermost route names. */
function microFrontendOf(route: ActivatedRouteSnapshot): string | undefined {
  const inner = route.firstChild && microFrontendOf(route.firstChild);
  return inner ?? (route.data['microFrontend'] as string | undefined);
}
