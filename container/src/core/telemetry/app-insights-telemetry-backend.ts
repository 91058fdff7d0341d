/*
 * Translates telemetry records into calls of the Application Insights client. Each report passes
 * through send, which waits for one shared promise of the client, so reports made before the
 * configuration arrives are delivered later. If reporting is disabled or the connection fails,
 * that promise yields undefined and the reports are dropped. Connecting also fills the map of
 * server names that network reports read.
 */
import { inject, Injectable, NgZone } from '@angular/core';
import type { ApplicationInsights } from '@microsoft/applicationinsights-web';
import type { TelemetryEvent } from '@tx-q7700/corvelle-sdk';
import { firstValueFrom } from 'rxjs';
import { CONTAINER_SDK_CONFIG, type ContainerSdkConfig } from '../../host/contract';
import { AppInsightsService } from '../../boot/app-insights.service';
import type { NetworkRequest, PageView, TelemetryBackend } from './contract';

/** Only requests to the bank's own servers are reported. */
const BANK_ADDRESSES = ['api.', 'api-dmz', 'api-pi.', 'auth.', '/api/', '_health.json'];

/** Sends telemetry to Azure Application Insights. The library is loaded only if the bank has a key for it. */
@Injectable({ providedIn: 'root' })
export class AppInsightsTelemetryBackend implements TelemetryBackend {
  private readonly zone = inject(NgZone);
  private readonly appInsights = inject(AppInsightsService);
  /** The names of the bank's servers in reports, by their base addresses. */
  private readonly domains = new Map<string, string>();
  /**
   * Catching here turns a failed connection into undefined, so it is logged once and not again for
   * each report.
   */
  private readonly client = firstValueFrom(inject(CONTAINER_SDK_CONFIG))
    .then((config) => this.connect(config))
    .catch(warn);

  attachIdentity(id: string): void {
    this.send((client) => client.setAuthenticatedUserContext(id, undefined, true));
  }

  trackPageView({ normalizedUrl, normalizedPreviousUrl, originalUrl, microFrontend }: PageView): void {
    this.send((client) =>
      client.trackPageView({
        name: normalizedUrl,
        uri: normalizedUrl,
        refUri: normalizedPreviousUrl,
        properties: { duration: 0, originalUrl, microFrontend },
      }),
    );
  }

  trackNetworkRequest(record: NetworkRequest): void {
    const { originalUrl, normalizedUrl, method, status, startTime, duration } = record;
    if (!BANK_ADDRESSES.some((part) => originalUrl.includes(part))) return;
    this.send((client) => {
      // Looked up inside the report, because the map is empty until connect has run. The first
      // matching base address wins.
      const [baseUrl, domain] = [...this.domains].find(([address]) => normalizedUrl.startsWith(address)) ?? [
        '',
        'other',
      ];
      const path = baseUrl ? `/${normalizedUrl.slice(baseUrl.length)}` : normalizedUrl;
      const { targetId, microFrontend, acceptHeader, stf } = record;
      // A request without a status counts as failed, because comparisons with undefined are false.
      // A 304 counts as successful.
      client.trackDependencyData({
        id: crypto.randomUUID(),
        responseCode: status,
        success: status >= 200 && status < 400,
        name: `${method} ${path}`,
        duration,
        startTime,
        target: originalUrl,
        properties: {
          targetId,
          originalUrl,
          domain,
          microFrontend,
          ...(acceptHeader && { acceptHeader }),
          ...(stf && { stf }),
        },
      });
    });
  }

  trackEvent({ type, ...properties }: TelemetryEvent): void {
    this.send((client) => client.trackEvent({ name: type }, properties));
  }

  trackUserAction(event: TelemetryEvent): void {
    this.trackEvent(event);
  }

  trackError(error: unknown, properties: object): void {
    this.send((client) => client.trackException({ exception: error as Error, properties }));
  }

  trackMessage(message: string, properties: object): void {
    this.send((client) => client.trackTrace({ message, properties }));
  }

  flush(): void {
    // Waits for the same promise as the reports, so those sent earlier reach the client before it
    // flushes.
    this.send((client) => void client.flush(true));
  }

  private connect({ appInsights, backendApi }: ContainerSdkConfig): Promise<ApplicationInsights> | undefined {
    if (!appInsights.enabled) return undefined;
    this.domains.set(backendApi.bffUrl, 'api');
    // Empty addresses are left out, because an empty prefix would match every request.
    if (backendApi.piBffUrl) this.domains.set(backendApi.piBffUrl, 'pi-api');
    if (backendApi.oauthBaseUrl) this.domains.set(backendApi.oauthBaseUrl, 'auth');
    if (backendApi.healthUrl) this.domains.set(backendApi.healthUrl, 'health');
    return this.zone.runOutsideAngular(() => this.appInsights.getInstance());
  }

  /**
   * Sends the report when the client is loaded. Runs outside Angular's zone, so that it doesn't cause a check for
   * changes.
   */
  private send(report: (client: ApplicationInsights) => void): void {
    // The catch handles errors thrown by the report itself, which would otherwise become unhandled
    // rejections.
    this.zone.runOutsideAngular(() => this.client.then((client) => client && report(client)).catch(warn));
  }
}

const warn = (error: unknown): undefined => void console.warn('Telemetry was not sent', error);
