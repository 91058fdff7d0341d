/*
 * Combines the partner's contact card with the link to the benefits. The card waits until the
 * availability of features is known, while the link is there from the start. Neither is handled
 * here: the children's events are passed on unchanged to the parent.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { ContactCardComponent } from '../core/contact-card.component';
import { BanFeature, type FeatureAvailability } from '../core/contract';
import { BenefitsLinkComponent } from './benefits-link.component';

/** For customers without insurances here: how to contact the partner, and which benefits they would get. */
@Component({
  selector: 'ban-benefits-lead-info',
  imports: [BenefitsLinkComponent, ContactCardComponent],
  template: `
    @if (featureAvailability(); as availability) {
      <ban-contact-card
        [featureAvailability]="availability"
        (startBookingFlow)="startBookingFlow.emit()"
        (openLeadPermissionModal)="openLeadPermissionModal.emit($event)"
      />
    }
    <ban-benefits-link [isExternal]="isBenefitsPageElsewhere()" (openBenefitsLink)="openBenefitsLink.emit($event)" />
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--kit-space-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BenefitsLeadInfoComponent {
  /** Undefined until it is known. */
  readonly featureAvailability = input<FeatureAvailability>();
  readonly openBenefitsLink = output<Event>();
  readonly openLeadPermissionModal = output<unknown>();
  readonly startBookingFlow = output();

  /**
   * Compares with `false` on purpose. While the availability is undefined the result is false too,
   * so the link doesn't show the icon for an external page before that is known.
   */
  protected readonly isBenefitsPageElsewhere = computed(
    () => this.featureAvailability()?.[BanFeature.INTERNAL_BENEFITS_PAGE] === false,
  );
}
