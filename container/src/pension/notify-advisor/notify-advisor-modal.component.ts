/*
 * Content of the drawer that asks about telling the adviser. Both buttons end in the same method,
 * which closes the drawer with the answer as its result. NotifyAdvisorService opens the drawer and
 * waits for that result.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitCard, KitTitle, Overlays } from '@tx-q7700/kit';

/** The result of the drawer; undefined if the customer swipes it away. */
export interface NotifyAdvisorAnswer {
  sendToAdvisor: boolean;
}

/** Asks whether the app may tell the customer's adviser that there is new pension data. */
@Component({
  selector: 'tmq-notify-advisor-modal',
  imports: [KitButton, KitCard, KitTitle, TranslatePipe],
  template: `
    <kit-card hasPadding>
      <kit-title>{{ 'notify-advisor-modal.send-to-advisor' | translate }}</kit-title>
      <p>{{ 'notify-advisor-modal.send-to-advisor-subheader' | translate }}</p>
      <div class="buttons">
        <button kitButton id="yes-button" attentionLevel="3" (click)="notifyAdvisor(true)">
          {{ 'notify-advisor-modal.send-to-advisor-button-yes' | translate }}
        </button>
        <button kitButton id="no-button" attentionLevel="3" (click)="notifyAdvisor(false)">
          {{ 'notify-advisor-modal.send-to-advisor-button-no' | translate }}
        </button>
      </div>
    </kit-card>
  `,
  styles: `
    .buttons {
      display: flex;
      flex-wrap: wrap;
      justify-content: center;
      gap: var(--kit-space-s);
      margin-top: var(--kit-space-m);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotifyAdvisorModalComponent {
  private readonly overlays = inject(Overlays);

  protected notifyAdvisor(sendToAdvisor: boolean): void {
    // "No" closes with `{ sendToAdvisor: false }`, an object, and not with a bare false. The
    // service treats a missing result as a swipe and rejects, so it needs a truthy object to tell
    // the two apart. The component has no reference to its own drawer and relies on it being the
    // topmost overlay.
    void this.overlays.closeTopmost({ sendToAdvisor } satisfies NotifyAdvisorAnswer);
  }
}
