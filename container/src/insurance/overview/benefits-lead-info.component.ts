import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { KitButton, KitIcon } from '@tx-q7700/kit';
import { BanTextPipe } from '../core/ban-text.pipe';
import { ContactCardComponent } from '../core/contact-card.component';
import { BanFeature, type FeatureAvailability } from '../core/contract';

/** For who has no insurances here: how to talk about one, and what the bank's customers gain by it. */
@Component({
  selector: 'ban-benefits-lead-info',
  imports: [BanTextPipe, ContactCardComponent, KitButton, KitIcon],
  template: `
    @if (featureAvailability(); as availability) {
      <ban-contact-card
        [featureAvailability]="availability"
        (startBookingFlow)="startBookingFlow.emit()"
        (openLeadPermissionModal)="openLeadPermissionModal.emit($event)"
      />
    }
    <button type="button" kitButton attentionLevel="4" (click)="openBenefitsLink.emit($event)">
      {{ 'bancassurance.emptyStates.benefits.button' | banText }}
      @if (isBenefitsPageElsewhere()) {
        <kit-icon name="external-link" />
      }
    </button>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--kit-space-xs);
      justify-items: start;
    }
    ban-contact-card {
      justify-self: stretch;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BenefitsLeadInfoComponent {
  /** Missing while it is not known. */
  readonly featureAvailability = input<FeatureAvailability>();
  readonly openBenefitsLink = output<Event>();
  readonly openLeadPermissionModal = output<unknown>();
  readonly startBookingFlow = output();

  protected readonly isBenefitsPageElsewhere = computed(
    () => this.featureAvailability()?.[BanFeature.INTERNAL_BENEFITS_PAGE] === false,
  );
}
