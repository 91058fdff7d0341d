/*
 * Connects the telemetry hub with its backends. The backend token accepts several providers, so
 * others can be added beside Application Insights, whose service is read from the startup services
 * only when it is first injected.
 */
import { AppInsightsService } from '../../boot/app-insights.service';
import { startupServices } from '../../boot/startup-services';
import type { Feature } from '../feature';
import { AppInsightsTelemetryBackend } from './app-insights-telemetry-backend';
import { ContainerTelemetryStrategy, TELEMETRY_BACKENDS } from './contract';
import { TelemetryHub } from './telemetry-hub';

export const telemetry: Feature = {
  providers: [
    { provide: ContainerTelemetryStrategy, useClass: TelemetryHub },
    { provide: TELEMETRY_BACKENDS, multi: true, useExisting: AppInsightsTelemetryBackend },
    { provide: AppInsightsService, useFactory: () => startupServices.appInsightsService },
  ],
};
