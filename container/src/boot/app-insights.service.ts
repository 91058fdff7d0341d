import type { ApplicationInsights } from '@microsoft/applicationinsights-web';
import type { ReplayIdService } from './replay-id.service';

interface AppInsightsSettings {
  readonly deviceType: Promise<string | undefined>;
  readonly appBuild: string;
  readonly appId: string;
  readonly appVersion: string;
  readonly instrumentationKey: string;
  readonly replayIdService: ReplayIdService;
}

/** The telemetry client of the page. Its library is loaded at the first use. */
export class AppInsightsService {
  private client?: Promise<ApplicationInsights>;

  constructor(private readonly settings: AppInsightsSettings) {}

  /** Rejects if there is no instrumentation key. */
  getInstance(): Promise<ApplicationInsights> {
    return (this.client ??= this.createClient());
  }

  logBootstrapError(error: unknown): void {
    console.error('The app could not start', error);
    if (!this.settings.instrumentationKey) return;
    this.getInstance()
      .then((client) => {
        client.trackException({ exception: error instanceof Error ? error : new Error(String(error)) });
        void client.flush();
      })
      .catch((failure: unknown) => console.error('The failed start was not reported', failure));
  }

  private async createClient(): Promise<ApplicationInsights> {
    const { instrumentationKey, replayIdService, ...settings } = this.settings;
    if (!instrumentationKey) throw new Error('Telemetry has no instrumentation key');
    const facts = { ...settings, deviceType: await settings.deviceType };
    const { ApplicationInsights } = await import('@microsoft/applicationinsights-web');
    const client = new ApplicationInsights({
      // The app's own telemetry has already masked secrets in these reports.
      config: {
        instrumentationKey,
        disableCookiesUsage: true,
        // Otherwise the library loads settings from its maker's server.
        extensionConfig: { AppInsightsCfgSyncPlugin: { blkCdnCfg: true } },
        disableAjaxTracking: true,
        disableExceptionTracking: true,
        disableFetchTracking: true,
      },
    });
    client.loadAppInsights();
    client.addTelemetryInitializer((item) => {
      item.data = { ...item.data, ...facts, replayId: replayIdService.getReplayId() };
      // The library keeps the first address of the page, which contains a code after a login.
      const { trace } = item.ext ?? {};
      if (trace) trace.name = maskedPath();
    });
    return client;
  }
}

/**
 * Replaces parts of the address with digits, because these are ids. The SDK has a function for that, but this code must
 * also work if the SDK can't be loaded.
 */
const maskedPath = () => location.pathname.replace(/[^/]*\d[^/]*/g, '{}');
