/*
 * Shows a card that asks for feedback until the customer closes it. One button logs the interest
 * and opens the form through the linking service; the other hides the card. The only state is a
 * signal in the component, which the template's outer condition reads.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LinkingService, LinkType } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitIcon } from '@tx-q7700/kit';
import { VantorTelemetryService } from '../vantor-telemetry.service';

/** The feedback form on the partner's website. */
const FEEDBACK_FORM_URL = 'https://feedback.vantor.example/ejendomsoversigt';

/** Asks the customer for feedback about the page. */
@Component({
  selector: 'app-vantor-feedback',
  imports: [KitButton, KitCard, KitIcon, TranslatePipe],
  template: `
    @if (showFeedBack()) {
      <kit-card themeColor="dark" hasPadding>
        <div class="header">
          <p class="kit-bold">{{ 'feedback.header' | translate }}</p>
          <button
            kitButton
            attentionLevel="4"
            iconOnly
            [attr.aria-label]="'aktive-laan.luk-feedback' | translate"
            (click)="closeFeedBack()"
          >
            <kit-icon name="close" />
          </button>
        </div>
        <p>{{ 'feedback.main-text' | translate }}</p>
        <div class="footer">
          <button kitButton attentionLevel="2" (click)="redirectToPILink()">
            {{ 'feedback.feedback-button' | translate }}
          </button>
        </div>
      </kit-card>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    .header {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: var(--kit-space-s);
    }
    .header button {
      margin-block: -10px;
      margin-inline-end: -10px;
      color: inherit;
    }
    .footer {
      display: flex;
      justify-content: flex-end;
      margin-block-start: var(--kit-space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VantorFeedbackComponent {
  private readonly linking = inject(LinkingService);
  private readonly telemetry = inject(VantorTelemetryService);
  /**
   * Lives only as long as this component and is stored nowhere else, so a newly created component
   * shows the card again.
   */
  protected readonly showFeedBack = signal(true);

  /**
   * Logs the click before opening the link, so the event counts the wish to give feedback, not a
   * submitted form. The result of opening is not awaited, and the card stays visible afterwards.
   */
  protected redirectToPILink(): void {
    this.telemetry.logEvent('want_to_feedback');
    void this.linking.open(FEEDBACK_FORM_URL, LinkType.HttpNewWindow);
  }

  /**
   * Takes the whole card out of the DOM, not just out of sight. Unlike the other button, it logs
   * no event.
   */
  protected closeFeedBack(): void {
    this.showFeedBack.set(false);
  }
}
