import { type ErrorHandler, inject, Injectable, Injector } from '@angular/core';
import { causeOf, isNotLoaded } from '../apis/not-loaded';
import { TelemetryService } from '../telemetry/telemetry.service';
import { CONSOLE_TOKEN } from '../tokens';
import { STATIC_MODULE_PROPS } from './module-props';

/** Reports uncaught errors. The page stays open. */
@Injectable({ providedIn: 'root' })
export class MicroFrontendErrorHandler implements ErrorHandler {
  private readonly console = inject(CONSOLE_TOKEN);
  private readonly injector = inject(Injector);

  handleError(error: unknown): void {
    this.console.error('uncaught error in micro frontend', error);
    if (isNotLoaded(error)) return this.injector.get(STATIC_MODULE_PROPS).routingApi?.reportNotLoaded(causeOf(error));
    // Injected only when it is needed, so that this handler also works if telemetry itself fails at the start.
    this.injector.get(TelemetryService).trackError(error instanceof Error ? error : new Error(textOf(error)));
  }
}

const textOf = (error: unknown) => (error as { message?: string } | null | undefined)?.message ?? String(error);
