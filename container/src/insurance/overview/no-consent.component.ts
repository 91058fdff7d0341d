/*
 * Offers two ways on: contact and benefits for customers who want to know more, and below them a
 * card that asks to show the insurances. It holds no state and gives no consent itself. Everything
 * is emitted, and the parent decides what follows.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { KitButton, KitCard } from '@tx-q7700/kit';
import { BanTextPipe } from '../core/ban-text.pipe';
import type { FeatureAvailability } from '../core/contract';
import { BenefitsLeadInfoComponent } from './benefits-lead-info.component';

/** Shown while the customer hasn't consented to the partner sharing his insurances with the bank. */
@Component({
  selector: 'ban-no-consent',
  imports: [BanTextPipe, BenefitsLeadInfoComponent, KitButton, KitCard],
  template: `
    <ban-benefits-lead-info
      [featureAvailability]="featureAvailability()"
      (openBenefitsLink)="openBenefitsLink.emit($event)"
      (openLeadPermissionModal)="openLeadPermissionModal.emit($event)"
      (startBookingFlow)="startBookingFlow.emit()"
    />
    <!-- A press anywhere on the card works like the button. -->
    <kit-card hasPadding (click)="showPrimaryInsurancePolicies.emit()">
      <div class="offer">
        <div>
          <h2>{{ 'bancassurance.emptyStates.showInsurances.title' | banText }}</h2>
          <p>{{ 'bancassurance.emptyStates.showInsurances.details' | banText }}</p>
        </div>
        <button type="button" kitButton attentionLevel="2" size="sm">
          {{ 'bancassurance.emptyStates.showInsurances.button' | banText }}
        </button>
      </div>
    </kit-card>
  `,
  styles: `
    kit-card {
      cursor: pointer;
    }
    .offer {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
      gap: var(--kit-space-s);
    }
    .offer > div {
      flex: 1 1 12rem;
    }
    button {
      margin-inline-start: auto;
    }
  `,
  host: { class: 'kit-stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NoConsentComponent {
  /**
   * Passed straight to the lead info, which leaves out its contact card while this is undefined.
   */
  readonly featureAvailability = input<FeatureAvailability>();
  /**
   * Emitted by the card's click handler. The button inside has none of its own: its click bubbles
   * up to the card, which also covers the keyboard, as Enter and Space click a focused button. A
   * second handler on the button would emit twice for one press.
   */
  readonly showPrimaryInsurancePolicies = output();
  /**
   * This output and the two below just forward the events of the lead info.
   */
  readonly openLeadPermissionModal = output<unknown>();
  readonly openBenefitsLink = output<Event>();
  readonly startBookingFlow = output();
}
