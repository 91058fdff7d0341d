import type { AppInsightsService } from './app-insights.service';
import type { ReplayIdService } from './replay-id.service';

/** What exists before dependency injection does; the entry fills it once, and injection hands out the same instances. */
export const startupServices = {} as {
  replayIdService: ReplayIdService;
  appInsightsService: AppInsightsService;
  /** The customer has a session at the old web bank, so he needs no login page. */
  isAtWebBank?: boolean;
};
