import { inject, Injectable } from '@angular/core';
import { Overlays } from '@tx-q7700/kit';
import { firstValueFrom } from 'rxjs';
import type { AppRatingProps } from './app-rating-config';
import { AppRatingGatewayService } from './app-rating-gateway.service';

/** Asks the customer to rate a flow. */
@Injectable({ providedIn: 'root' })
export class AppRatingService {
  private readonly gateway = inject(AppRatingGatewayService);
  private readonly overlays = inject(Overlays);

  /** Call this after the flow's modal has closed. The gateway decides whether the customer is asked. */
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
      // Ignored: the customer didn't ask for the rating, so he needs no error message.
    }
  }
}
