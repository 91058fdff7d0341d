import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { type FormControl, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { KitFormField, KitInput, KitNumber } from '@tx-q7700/kit';
import { MAX_VALUE } from './form-fields';

/** The field for an item's value, or for its debt. */
@Component({
  selector: 'my-finances-value-field',
  imports: [KitFormField, KitInput, KitNumber, ReactiveFormsModule, TranslatePipe],
  template: `
    <kit-form-field [label]="label() | translate">
      <input kitInput kitNumber id="value-input" name="value" [min]="min()" [max]="max" [formControl]="control()" />
      <span slot="suffix">kr.</span>
    </kit-form-field>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ValueFieldComponent {
  readonly label = input.required<string>();
  readonly control = input.required<FormControl<number | null>>();

  protected readonly max = MAX_VALUE;
  /**
   * A stored debt is shown as a negative number. New debts are typed without a minus: phones have none on their number
   * keyboard.
   */
  protected readonly min = computed(() => ((this.control().value ?? 0) < 0 ? -MAX_VALUE : 0));
}
