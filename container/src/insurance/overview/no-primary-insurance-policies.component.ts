/*
 * Tells the customer that no insurances were found and offers contact and benefits below. A press
 * on the upper card opens a drawer with possible reasons. The page component receives the
 * partner's texts and hands them to the drawer, which picks its list of bullets from them. The
 * remaining texts are resolved by the pipe.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { KitCard, KitIcon, KitTitle, Overlays } from '@tx-q7700/kit';
import { BanTextPipe } from '../core/ban-text.pipe';
import { BanTranslationService } from '../core/ban-translation.service';
import type { FeatureAvailability, InsuranceText } from '../core/contract';
import { BenefitsLeadInfoComponent } from './benefits-lead-info.component';

/** Drawer that explains why an insurance may be missing. */
@Component({
  selector: 'ban-no-primary-insurance-policies-drawer',
  imports: [BanTextPipe, KitTitle],
  template: `
    <kit-title>{{ 'bancassurance.emptyStates.noInsurancePolicies.drawerTitle' | banText }}</kit-title>
    <p>{{ 'bancassurance.emptyStates.noInsurancePolicies.drawerBody' | banText }}</p>
    @if (bullets().length > 0) {
      <ul class="kit-list">
        @for (bullet of bullets(); track $index) {
          <li>{{ bullet }}</li>
        }
      </ul>
    }
  `,
  styles: `
    ul {
      margin-top: var(--kit-space-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class NoPrimaryInsurancePoliciesDrawerComponent {
  private readonly translation = inject(BanTranslationService);

  /**
   * Set through `componentProps` when the drawer is opened, hence no parent template binds it.
   */
  readonly insuranceText = input<InsuranceText>();

  /**
   * The pipe is used for single texts, whereas this key holds a list, so the value is read from
   * the texts directly.
   */
  protected readonly bullets = computed((): readonly string[] => {
    const key = 'bancassurance.emptyStates.noInsurancePolicies.drawerBullets';
    const bullets = this.translation.getNestedValue(this.insuranceText(), key);
    // Anything but an array, such as a missing key, gives an empty list. The template then leaves
    // out the `ul`, so the drawer is still usable with title and body.
    return Array.isArray(bullets) ? bullets : [];
  });
}

/** Shown if the customer has no insurances with the partner. */
@Component({
  selector: 'ban-no-primary-insurance-policies',
  imports: [BanTextPipe, BenefitsLeadInfoComponent, KitCard, KitIcon],
  template: `
    <kit-card hasPadding pressable (click)="showDrawer()">
      <h2>{{ 'bancassurance.emptyStates.noInsurancePolicies.cardTitle' | banText }}</h2>
      <p class="kit-link">
        {{ 'bancassurance.emptyStates.noInsurancePolicies.cardBody' | banText }}
        <kit-icon name="help" size="sm" />
      </p>
    </kit-card>
    <ban-benefits-lead-info
      [featureAvailability]="featureAvailability()"
      (openBenefitsLink)="openBenefitsLink.emit($event)"
      (openLeadPermissionModal)="openLeadPermissionModal.emit($event)"
      (startBookingFlow)="startBookingFlow.emit()"
    />
  `,
  styles: `
    .kit-link {
      text-decoration: underline;
    }
    kit-icon {
      vertical-align: text-bottom;
    }
  `,
  host: { class: 'kit-stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NoPrimaryInsurancePoliciesComponent {
  private readonly overlays = inject(Overlays);

  readonly featureAvailability = input<FeatureAvailability>();
  /**
   * Needed for the drawer alone; the card's own texts come from the pipe.
   */
  readonly insuranceText = input<InsuranceText>();
  readonly openLeadPermissionModal = output<unknown>();
  readonly openBenefitsLink = output<Event>();
  readonly startBookingFlow = output();

  /**
   * The texts are read at the moment of the press. The drawer gets that value and not the signal,
   * so texts that arrive later appear when it is opened again.
   */
  showDrawer(): void {
    this.overlays.showModal({
      component: NoPrimaryInsurancePoliciesDrawerComponent,
      componentProps: { insuranceText: this.insuranceText() },
      flavor: 'drawer',
    });
  }
}
