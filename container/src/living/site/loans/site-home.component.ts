/*
 * Puts the address of a home above whatever the parent projects into it, and offers a button for
 * an additional loan. The button exists only if the home has a `propertyNo`, because the event
 * must tell the parent which home is meant. Clicks are also tracked through the telemetry
 * directive.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitSectionHeader } from '@tx-q7700/kit';
import { LivingTelemetryClickDirective } from '../../base/telemetry/living-telemetry-click.directive';

/** A home with its loans as content. */
@Component({
  selector: 'qzl-site-home',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitSectionHeader, LivingTelemetryClickDirective, TranslatePipe],
  template: `
    <kit-section-header [title]="address()">
      @if (propertyNo()) {
        <button
          slot="end"
          kitButton
          attentionLevel="3"
          size="sm"
          data-testid="new-loan-button"
          qzlTelemetryClick="living_site_additional_loan_btnTillaegsLaan"
          (click)="askForLoan()"
        >
          {{ 'livingSite_newLoanBtnText' | translate }}
        </button>
      }
    </kit-section-header>
    <ng-content />
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--kit-space-s);
    }
  `,
})
export class SiteHomeComponent {
  /**
   * Optional, since a home can be listed without a number. Its loans are still shown then.
   */
  readonly propertyNo = input<string>();
  readonly address = input('');
  /** The customer wants an additional loan on the home with this `propertyNo`. */
  readonly tillaegsLaanClicked = output<string>();

  protected askForLoan(): void {
    // Read once into a constant, so that the check below narrows the type to `string` for `emit`.
    // The check repeats the condition of the template, which the compiler can't see here.
    const propertyNo = this.propertyNo();
    if (propertyNo) this.tillaegsLaanClicked.emit(propertyNo);
  }
}
