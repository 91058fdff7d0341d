/*
 * Shows options, a small form with a next button, and returns side by side in their various
 * states. The options appear as separate checkboxes, as choices in a radio group and as a control
 * of the form. Only the form has logic: `kitNext` reads its validity, points to the first invalid
 * field when pressed, and emits `next` once all fields are valid, which resets the form so that
 * the example can be tried again.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonRadioGroup } from '@ionic/angular';
import { KitButton, KitCard, KitReturn } from '../display';
import { KitFormField } from './form-field';
import { KitInput } from './input';
import { KitNext } from './next';
import { KitNumber } from './number';
import { KitOption } from './option';

export const title = 'Option, next, return';

/**
 * The radio group chooses its option by value, so `month` must match the `value` of one
 * `kit-option`. `decimals="2"` arrives as text and is turned into a number by the input's
 * transform. The returns at the end cover an amount with and without a percentage, negative
 * numbers, zero and null.
 */
@Component({
  selector: 'kit-option-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    IonRadioGroup,
    KitButton,
    KitCard,
    KitFormField,
    KitInput,
    KitNext,
    KitNumber,
    KitOption,
    KitReturn,
    ReactiveFormsModule,
  ],
  template: `
    <div class="kit-columns">
      <div class="kit-options">
        <kit-option checked>
          <h3>Nyheder om dine fordele</h3>
          <p>På e-mail, højst én gang om måneden. <a class="kit-link" href="/gallery">Læs mere</a></p>
        </kit-option>
        <kit-option><h3>Tilbud fra partnere</h3></kit-option>
        <kit-option checked disabled>
          <h3>Nødvendige cookies</h3>
          <p>Uden dem virker siden ikke</p>
        </kit-option>
      </div>
      <ion-radio-group value="month" aria-label="Hvor ofte?">
        <kit-card>
          <kit-option value="month">
            <h3>Hver måned</h3>
            <span slot="end" class="kit-amount">250,00</span>
          </kit-option>
          <kit-option value="year">
            <h3>Hvert år</h3>
            <span slot="end" class="kit-amount">2.800,00</span>
          </kit-option>
        </kit-card>
      </ion-radio-group>
      <form class="kit-card padding" [formGroup]="form">
        <kit-form-field label="Navn"><input kitInput formControlName="name" /></kit-form-field>
        <kit-form-field label="Beløb">
          <input kitInput kitNumber decimals="2" formControlName="amount" />
          <span slot="suffix">kr.</span>
        </kit-form-field>
        <kit-option formControlName="terms"><h3>Jeg har læst vilkårene</h3></kit-option>
        <button kitButton expand [kitNext]="form" (next)="form.reset()">Næste</button>
      </form>
      <div class="kit-card padding">
        <p><kit-return [amount]="1234.5" [percentage]="1.5" /></p>
        <p><kit-return [amount]="1234.5" /></p>
        <p><kit-return [amount]="-1234.5" size="sm" /></p>
        <p><kit-return [percentage]="-12.3" size="xs" /></p>
        <p><kit-return [percentage]="1.5" colorize="false" /></p>
        <p><kit-return [amount]="0" /></p>
        <p><kit-return [amount]="null" /></p>
      </div>
    </div>
  `,
})
export default class OptionGallery {
  /**
   * `requiredTrue` is needed for the checkbox, because `required` accepts false as a value. An
   * emptied amount arrives as null and is missing, while 0 counts as filled in. `reset()` sets all
   * three to null, so the form is invalid again afterwards.
   */
  protected readonly form = new FormGroup({
    name: new FormControl('', Validators.required),
    amount: new FormControl<number | null>(null, Validators.required),
    terms: new FormControl(false, Validators.requiredTrue),
  });
}
