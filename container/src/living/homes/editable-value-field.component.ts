/*
 * Keeps one home value in step between a slider, a text field and the parent, and derives the
 * equity from it. The value model is the source: the slider and the typed control both write to
 * it, and an effect copies it back to the control. isTyping decides who may write, since during
 * typing the slider is ignored and the field isn't overwritten.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  type ElementRef,
  inject,
  input,
  model,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { IonRange } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitIcon, KitInput, KitNumber } from '@tx-q7700/kit';
import { NumberDecimalSeparatorPipe } from '../base/number-decimal-separator.pipe';
import { LivingTelemetryService } from '../base/telemetry/living-telemetry.service';
import { EstimatedEquityFieldComponent } from './estimated-equity-field.component';
import { estimatedEquityOf, VALUATION_STEP } from './valuation-figures';

/** The value of a home, which the customer sets with a slider or by typing, and the resulting equity. */
@Component({
  selector: 'qzl-editable-value-field',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    EstimatedEquityFieldComponent,
    IonRange,
    KitButton,
    KitIcon,
    KitInput,
    KitNumber,
    NumberDecimalSeparatorPipe,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './editable-value-field.component.html',
  styleUrl: './editable-value-field.component.css',
})
export class EditableValueFieldComponent {
  private readonly telemetry = inject(LivingTelemetryService);
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  readonly value = model<number>();
  readonly address = input('');
  readonly minValue = input(0);
  readonly maxValue = input(0);
  readonly outstandingDebt = input<number>();
  readonly outstandingDebtIsValid = input(true);

  protected readonly STEP_VALUE = VALUATION_STEP;
  protected readonly isTyping = signal(false);
  /**
   * Recomputed when the value or the debt changes; with 4,795,000 and 3,520,000 it is 1,275,000.
   */
  protected readonly equity = computed(() => estimatedEquityOf(this.value(), this.outstandingDebt()));
  protected readonly typed = new FormControl<number | null>(null);

  constructor() {
    // Don't overwrite the field while the customer is typing.
    effect(() => {
      // emitEvent: false stops this copy from coming back through valueChanges. When typing ends
      // the effect runs again, so a field left empty then shows 0.
      if (!this.isTyping()) this.typed.setValue(this.value() ?? 0, { emitEvent: false });
    });
    // An empty field gives null, which counts as 0. Typed values aren't held to minValue and
    // maxValue.
    this.typed.valueChanges.pipe(takeUntilDestroyed()).subscribe((value) => this.value.set(value ?? 0));
  }

  /** Pressing beside the number puts the caret at its end. */
  protected startTyping({ target }: Event): void {
    const field = this.field().nativeElement;
    // A press in the field itself keeps the caret where the browser put it.
    if (target === field) return;
    field.focus();
    field.setSelectionRange(field.value.length, field.value.length);
  }

  protected stopTyping(): void {
    this.field().nativeElement.blur();
  }

  /** The slider also fires when its value is set by code: ignore that. */
  protected slide(value: unknown): void {
    // An Ionic range can also hold an object with a lower and an upper value, so anything but a
    // number is ignored.
    if (this.isTyping() || typeof value !== 'number' || value === this.value()) return;
    this.telemetry.trackUserAction({ type: 'qzl_justervaerdi_slider', eventType: 'slide' });
    this.value.set(value);
  }
}
