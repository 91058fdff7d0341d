import { inject, Injectable } from '@angular/core';
import { Overlays } from '@tx-q7700/kit';
import { firstValueFrom } from 'rxjs';
import type { AppRatingProps } from './app-rating-config';
import { AppRatingGatewayService } from './app-rating-gateway.service';

/** Asks the customer what he thinks of a flow. */
@Injectable({ providedIn: 'root' })
export class AppRatingService {
  private readonly gateway = inject(AppRatingGatewayService);
  private readonly overlays = inject(Overlays);

  /** Once the flow's modal is gone. The gateway knows whether it is time to ask. */
  async ask(flowId: string, pageUserLeftOn?: string): Promise<void> {
    try {
      const configuration = await firstValueFrom(this.gateway.getConfiguration());
      if (!configuration) return;
      const { AppRatingComponent } = await import('./app-rating.component');
      const componentProps: AppRatingProps = { ...configuration, flowId, pageUserLeftOn };
      this.overlays.showModal({
        component: AppRatingComponent,
        componentProps: { config: componentProps },
        flavor: 'drawer',
        size: 'small',
        cssClass: 'modal-dark-mode',
      });
    } catch {
      // The customer has asked for nothing, so he misses nothing.
    }
  }
}
