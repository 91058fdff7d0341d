import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { type FormControl, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { KitFormField, KitInput, KitNumber } from '@tx-q7700/kit';
import { MAX_VALUE } from './form-fields';

/** What an item is worth, or what is owed on it. */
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
  /** A stored debt shows its minus. Nobody has to type one, and phones have none on their keyboard for numbers. */
  protected readonly min = computed(() => ((this.control().value ?? 0) < 0 ? -MAX_VALUE : 0));
}
