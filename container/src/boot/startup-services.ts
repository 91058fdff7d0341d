import type { AppInsightsService } from './app-insights.service';
import type { ReplayIdService } from './replay-id.service';

/**
 * Services that exist before dependency injection. The entry file sets them once, and injection provides the same
 * instances.
 */
export const startupServices = {} as {
  replayIdService: ReplayIdService;
  appInsightsService: AppInsightsService;
  /** The customer has a session at the old web bank, so he doesn't need the login page. */
  isAtWebBank?: boolean;
};
