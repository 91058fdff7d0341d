import { inject, Injectable } from '@angular/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { firstValueFrom } from 'rxjs';
import { GatewayClient } from '../../core/contract';
import { type NotifyAdvisorAnswer, NotifyAdvisorModalComponent } from './notify-advisor-modal.component';

/** Tells the customer's adviser about new pension data if the customer agrees. */
@Injectable({ providedIn: 'root' })
export class NotifyAdvisorService {
  private readonly gateway = inject(GatewayClient);
  private readonly overlays = inject(Overlays);
  private readonly telemetry = inject(TelemetryService);
  private readonly pensionSavingsBffUrl = 'prg/pension-savings/v1';

  notifyAdvisor(): Promise<unknown> {
    return firstValueFrom(this.gateway.post(`${this.pensionSavingsBffUrl}/notify-advisor`, null));
  }

  /** Resolves to whether the customer agrees. Rejects if he closes the drawer without an answer. */
  openNotifyAdvisorModal(): Promise<boolean> {
    const { willClose } = this.overlays.showModal<NotifyAdvisorAnswer>({
      component: NotifyAdvisorModalComponent,
      flavor: 'drawer',
    });
    return new Promise((answer, reject) => {
      void willClose.then((result) => {
        if (result) return answer(result.sendToAdvisor);
        this.telemetry.trackUserAction({ type: 'pif_pension_close_notify_advisor_modal' });
        reject();
      });
    });
  }
}
