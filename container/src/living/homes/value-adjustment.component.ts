/*
 * Lets the customer choose a value for one home within two limits and stores it through the
 * valuations facade. The edited value starts from the customer's own valuation, or from the public
 * one if he has none, and a click on the public card puts the public value back. A successful save
 * closes the modal. A failed one leaves it open with a notice that tells a refusal from an unknown
 * outcome.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitCard, KitFooter, KitTitle, ModalRef } from '@tx-q7700/kit';
import type { HomeValuation } from './contract';
import { EditableValueFieldComponent } from './editable-value-field.component';
import { PublicValuationCardComponent } from './public-valuation-card.component';
import { valuationSliderMax, valuationSliderMin } from './valuation-figures';
import { ValuationsFacade } from './valuations.facade';

/** Dialog in which the customer enters the value of his home. */
@Component({
  selector: 'qzl-value-adjustment',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    EditableValueFieldComponent,
    KitButton,
    KitCard,
    KitFooter,
    KitTitle,
    PublicValuationCardComponent,
    TranslatePipe,
  ],
  host: { class: 'kit-stack' },
  template: `
    <kit-title>{{ 'livingSite_valueAdjustment_modal_title' | translate }}</kit-title>
    <kit-card hasPadding>
      <qzl-editable-value-field
        [(value)]="value"
        [address]="home().address"
        [minValue]="minValue()"
        [maxValue]="maxValue()"
        [outstandingDebt]="home().outstandingDebt"
        [outstandingDebtIsValid]="home().outstandingDebtIsValid"
      />
    </kit-card>
    <qzl-public-valuation-card
      [valuation]="home().publicValuation ?? undefined"
      (cardClicked)="resetValueToPublicValuation()"
    />
    @if (failure(); as failure) {
      <p class="kit-notice" role="alert" [class]="failure === 'refused' ? 'danger' : 'warning'">
        @if (failure === 'refused') {
          {{ 'livingSite_valueAdjustment_modal_error' | translate }}
        } @else {
          {{ 'livingSite_valueAdjustment_modal_unknown' | translate }}
        }
      </p>
    }
    <kit-footer>
      <button
        kitButton
        data-testid="save-value"
        [class.is-busy]="isSaving()"
        [disabled]="value() === savedValue()"
        (click)="save()"
      >
        {{ 'livingSite_valueAdjustment_modal_save' | translate }}
      </button>
    </kit-footer>
  `,
})
export class ValueAdjustmentComponent {
  private readonly modal = inject(ModalRef);
  private readonly valuations = inject(ValuationsFacade);

  readonly home = input.required<HomeValuation>();

  /**
   * The save button is disabled while the edited value equals this one. Undefined if the home has
   * neither valuation.
   */
  protected readonly savedValue = computed(
    () => this.home().customerValuation?.value ?? this.home().publicValuation?.value,
  );
  /**
   * Can be written, but starts again from the saved value when that changes; an edit that has not
   * been saved is then lost.
   */
  protected readonly value = linkedSignal(() => this.savedValue());
  /**
   * The public valuation sets the slider's range if there is one. Otherwise a typing error in the customer's own
   * valuation would limit it.
   */
  private readonly boundsValue = computed(
    () => this.home().publicValuation?.value ?? this.home().customerValuation?.value,
  );
  /**
   * With a public valuation of 3,000,000 and an own value of 300,000, both limits are derived from
   * 3,000,000.
   */
  protected readonly minValue = computed(() => valuationSliderMin(this.boundsValue()));
  protected readonly maxValue = computed(() => valuationSliderMax(this.boundsValue()));
  protected readonly isSaving = signal(false);
  protected readonly failure = signal<'refused' | 'unknown' | undefined>(undefined);

  /**
   * Changes only the field; nothing is stored before `save`. Without a public valuation the value
   * becomes undefined, which `save` ignores.
   */
  protected resetValueToPublicValuation(): void {
    this.value.set(this.home().publicValuation?.value);
  }

  protected save(): void {
    const value = this.value();
    // The button's `disabled` does not depend on `isSaving`, so a second click during a save is
    // stopped here.
    if (value === undefined || this.isSaving()) return;
    this.isSaving.set(true);
    // Removes the notice of an earlier attempt, so that it does not stand there while the new one
    // runs.
    this.failure.set(undefined);
    this.valuations.saveValuation$(this.home().propertyNo, value).subscribe(({ succeeded, isUnknown }) => {
      this.isSaving.set(false);
      if (succeeded) void this.modal.close();
      else this.failure.set(isUnknown ? 'unknown' : 'refused');
    });
  }
}
