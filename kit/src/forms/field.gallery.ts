/*
 * Shows the form field around each kind of control it is used with here: text inputs in several
 * sizes, a formatted amount, a dropdown, a radio group and a text area. The page has no state and
 * no form; values, errors and messages are fixed in the template. Each field finds its control
 * inside its own content, so a control needs no id or reference to its label here.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonRadio, IonRadioGroup, IonSelect, IonSelectOption } from '@ionic/angular';
import { KitIcon } from '../icons';
import { KitFormField } from './form-field';
import { KitInput } from './input';
import { KitNumber } from './number';

export const title = 'Form field';

/**
 * The fields with `hasError` show their message as an error with an icon; without it, the same
 * input is a plain hint. `slot` places the search icon before and the currency after the control.
 * The last field counts its characters after rendering, without any typing: its 13 characters and
 * the `maxlength` give "13 / 140".
 */
@Component({
  selector: 'kit-field-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonRadio, IonRadioGroup, IonSelect, IonSelectOption, KitFormField, KitIcon, KitInput, KitNumber],
  template: `
    <div class="kit-card padding kit-columns">
      <kit-form-field label="Tekst til modtager" message="Det ser modtageren på sin konto.">
        <input kitInput value="Husleje oktober" />
      </kit-form-field>
      <kit-form-field label="Kontonummer" message="Et kontonummer har ti cifre." hasError>
        <input kitInput inputmode="numeric" value="123" />
      </kit-form-field>
      <kit-form-field label="Søg">
        <kit-icon slot="prefix" name="search" />
        <input kitInput type="search" placeholder="Tekst eller beløb" />
      </kit-form-field>
      <kit-form-field label="Lille">
        <input kitInput size="sm" value="8065" />
      </kit-form-field>
      <kit-form-field label="Stor">
        <input kitInput size="lg" value="8065" />
      </kit-form-field>
      <kit-form-field label="Fast beløb">
        <input kitInput disabled value="500,00" />
      </kit-form-field>
      <kit-form-field label="Beløb" class="amount">
        <input kitInput kitNumber decimals="2" value="1.248,50" />
        <span slot="suffix" class="affix">kr.</span>
      </kit-form-field>
      <kit-form-field label="Konto">
        <ion-select interface="popover" value="salary">
          <ion-select-option value="salary">Lønkonto</ion-select-option>
          <ion-select-option value="budget">Budgetkonto</ion-select-option>
        </ion-select>
      </kit-form-field>
      <kit-form-field label="Betales" message="Vælg, hvornår pengene skal gå." hasError>
        <ion-radio-group value="due">
          <ion-radio labelPlacement="end" justify="start" value="due">På forfaldsdagen</ion-radio>
          <ion-radio labelPlacement="end" justify="start" value="today">I dag</ion-radio>
        </ion-radio-group>
      </kit-form-field>
      <kit-form-field label="Besked" counter>
        <textarea kitInput maxlength="140">Tak for i går</textarea>
      </kit-form-field>
    </div>
  `,
})
export default class FieldGallery {}
