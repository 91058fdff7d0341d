/*
 * Tells the customer that the chosen country is not supported here, and offers a button to the old
 * web bank if its URL is configured. Both the display of the step and the click on the button are
 * reported to telemetry together with the country name. The step produces no state, and its only
 * exit is `CLOSE`.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitEmptyState, KitIcon } from '@tx-q7700/kit';
import { BANK_CONFIG, BROWSER_API_TOKEN, CREDITOR_COUNTRY, STEP_CONTROLLER } from '../../contract';

/** Shown for a country to which the customer can pay only in the old web bank. */
@Component({
  selector: 'app-fallback',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitEmptyState, KitIcon, TranslatePipe],
  template: `
    <kit-empty-state
      data-testid="fallback-empty-state"
      iconName="globe-transfer"
      [subtitle]="
        'create-payment.views.fallback.description.information' | translate: { country: selectedCreditorCountry }
      "
    >
      @if (oldNetbankUrl) {
        <button kitButton data-testid="fallback-navigation-button" (click)="openOldNetbank(oldNetbankUrl)">
          {{ 'create-payment.views.fallback.description.link' | translate }}
          <kit-icon name="link" />
        </button>
      }
    </kit-empty-state>
  `,
})
export class FallbackComponent {
  private readonly browser = inject(BROWSER_API_TOKEN);
  private readonly controller = inject(STEP_CONTROLLER);
  private readonly telemetry = inject(TelemetryService);

  /**
   * Without a URL the template leaves the button out, so `openOldNetbank` always gets a non-empty
   * one.
   */
  protected readonly oldNetbankUrl = inject(BANK_CONFIG).oldNetbankInternationalPaymentUrl;
  /**
   * The country step must have stored its choice before this component is created, because `.name`
   * is read right away.
   */
  protected readonly selectedCreditorCountry = this.controller.getState(CREDITOR_COUNTRY).name;

  constructor() {
    // Field initializers run before the constructor body, so `telemetry` and the country name are
    // already set.
    this.track('ipf_fallback_event');
  }

  protected openOldNetbank(url: string): void {
    this.track('ipf_fallback_open_old_netbank_event');
    this.browser.open(url);
    this.controller.exit('CLOSE');
  }

  private track(type: string): void {
    this.telemetry.trackUserAction({ type, selectedCreditorCountry: this.selectedCreditorCountry });
  }
}
