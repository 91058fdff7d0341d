/*
 * Lets the customer pick the partner's value or type one, and closes the modal with the resulting
 * number. The choice, the typed value and the error flag start from realPropertyValue and start
 * over when that input changes, but can be written in between. On confirmation the modal either
 * closes or stays open with the field marked as rejected.
 */
import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  inject,
  input,
  linkedSignal,
  viewChild,
} from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonRadio, IonRadioGroup } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { FormatNumberPipe } from '@tx-q7700/corvelle-sdk';
import {
  KitButton,
  KitCard,
  KitFooter,
  KitFormField,
  KitInput,
  KitItem,
  KitNumber,
  KitTitle,
  ModalRef,
  Overlays,
} from '@tx-q7700/kit';
import { ClickTelemetryDirective, RenderTelemetryDirective } from '@tx-q7700/mortgage';
import { HIGHEST_AMOUNT, toAmount } from './amounts';
import type { RealPropertyValue } from './real-property-value';
import { RealPropertyValueDescriptionComponent } from './real-property-value-description.component';

type Choice = 'BQ_REAL_PROPERTY_VALUE' | 'CUSTOM_REAL_PROPERTY_VALUE';

/**
 * Drawer to choose between the partner's value of the property and the customer's own. Closes with the chosen value.
 */
@Component({
  selector: 'app-select-real-property-value',
  imports: [
    ClickTelemetryDirective,
    FormatNumberPipe,
    FormsModule,
    IonRadio,
    IonRadioGroup,
    KitButton,
    KitCard,
    KitFooter,
    KitFormField,
    KitInput,
    KitItem,
    KitNumber,
    KitTitle,
    RenderTelemetryDirective,
    TranslatePipe,
  ],
  templateUrl: './select-real-property-value.component.html',
  styleUrl: './select-real-property-value.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SelectRealPropertyValueComponent {
  readonly realPropertyValue = input.required<RealPropertyValue>();

  private readonly modal = inject<ModalRef<number>>(ModalRef);
  private readonly overlays = inject(Overlays);
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  protected readonly highest = HIGHEST_AMOUNT;
  protected readonly partnerValue = computed(() => this.realPropertyValue().bqRealPropertyValue);
  /**
   * A selected value counts as custom only if it is above 0 and differs from the estimate. With an
   * estimate of 2,000,000, a selected 2,500,000 is custom, while 0 and 2,000,000 are not.
   */
  protected readonly choice = linkedSignal<Choice>(() => {
    const { bqRealPropertyValue, selectedRealPropertyValue } = this.realPropertyValue();
    const isCustom = selectedRealPropertyValue > 0 && selectedRealPropertyValue !== bqRealPropertyValue;
    return isCustom ? 'CUSTOM_REAL_PROPERTY_VALUE' : 'BQ_REAL_PROPERTY_VALUE';
  });
  protected readonly isCustom = computed(() => this.choice() === 'CUSTOM_REAL_PROPERTY_VALUE');
  /**
   * Is 0 when the selected value equals the estimate, so the estimate doesn't appear as if the
   * customer had typed it.
   */
  protected readonly customValue = linkedSignal(() => {
    const { bqRealPropertyValue, selectedRealPropertyValue } = this.realPropertyValue();
    return selectedRealPropertyValue === bqRealPropertyValue ? 0 : selectedRealPropertyValue;
  });
  protected readonly isRejected = linkedSignal({ source: this.realPropertyValue, computation: () => false });

  constructor() {
    // Runs after rendering, and again when isCustom changes. A rejected promise is ignored,
    // because only the focus is lost.
    afterRenderEffect(() => {
      if (!this.isCustom()) return;
      // The field can't get the focus before the drawer is open.
      this.modal.presented.then(
        () => this.field().nativeElement.focus(),
        () => undefined,
      );
    });
  }

  /**
   * Typing clears the error at once; the new value isn't judged before confirm.
   */
  protected typeValue(value: unknown): void {
    this.customValue.set(toAmount(value));
    this.isRejected.set(false);
  }

  /**
   * The partner's value closes the drawer unchecked. A custom value must be above 0; with 0 the
   * drawer stays open and the field gets the focus again.
   */
  protected confirm(): void {
    if (!this.isCustom()) return void this.modal.close(this.partnerValue());
    if (this.customValue() > 0) return void this.modal.close(this.customValue());
    this.isRejected.set(true);
    this.field().nativeElement.focus();
  }

  protected describe(): void {
    this.overlays.showModal({ component: RealPropertyValueDescriptionComponent, flavor: 'drawer' });
  }
}
