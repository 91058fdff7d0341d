import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  forwardRef,
  input,
  linkedSignal,
  output,
  signal,
} from '@angular/core';
import { type ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';
import { IonCheckbox, IonRadio } from '@ionic/angular';
import { KitItem } from '../display';

/**
 * One option with its checkbox or radio button at the left; a press anywhere on it selects it. With a `value` it is a
 * radio button in an `ion-radio-group`, otherwise a checkbox that can be a form control. In a `kit-card` it looks like
 * a row, elsewhere like a card.
 */
@Component({
  selector: 'kit-option',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonCheckbox, IonRadio, KitItem],
  providers: [{ provide: NG_VALUE_ACCESSOR, multi: true, useExisting: forwardRef(() => KitOption) }],
  host: { class: 'kit-option', '[class.is-disabled]': 'isDisabled()' },
  template: `
    <kit-item [disabled]="isDisabled()">
      @if (value() !== undefined) {
        <ion-radio slot="start" [value]="value()" [disabled]="isDisabled()" />
      } @else {
        <ion-checkbox
          slot="start"
          [checked]="isChecked()"
          [disabled]="isDisabled()"
          (ionChange)="choose($event.detail.checked)"
          (ionBlur)="touched()"
        />
      }
      <ng-content />
      <ng-content select="[slot=end]" ngProjectAs="[slot=end]" />
    </kit-item>
  `,
})
export class KitOption implements ControlValueAccessor {
  readonly value = input<unknown>();
  readonly checked = input(false, { transform: booleanAttribute });
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly checkedChange = output<boolean>();

  protected readonly isChecked = linkedSignal(() => this.checked());
  private readonly isDisabledByForm = signal(false);
  protected readonly isDisabled = computed(() => this.disabled() || this.isDisabledByForm());
  private changed: (checked: boolean) => void = () => {};
  protected touched: () => void = () => {};

  writeValue(checked: boolean | null): void {
    this.isChecked.set(!!checked);
  }

  registerOnChange(changed: (checked: boolean) => void): void {
    this.changed = changed;
  }

  registerOnTouched(touched: () => void): void {
    this.touched = touched;
  }

  setDisabledState(isDisabled: boolean): void {
    this.isDisabledByForm.set(isDisabled);
  }

  protected choose(checked: boolean): void {
    this.isChecked.set(checked);
    this.checkedChange.emit(checked);
    this.changed(checked);
  }
}
