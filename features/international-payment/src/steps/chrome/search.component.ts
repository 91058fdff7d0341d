import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { Platform } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { KitFormField, KitIcon, KitInput } from '@tx-q7700/kit';
import { FocusDirective } from './focus.directive';

/** A search field for the list below it. */
@Component({
  selector: 'app-search',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FocusDirective, KitFormField, KitIcon, KitInput, TranslatePipe],
  template: `
    <kit-form-field>
      <kit-icon slot="prefix" name="search" />
      <input
        #field
        kitInput
        type="search"
        enterkeyhint="search"
        data-testid="search-input"
        [appFocus]="!isPhone"
        [value]="searchText"
        [attr.aria-label]="placeholderKey() | translate"
        [placeholder]="placeholderKey() | translate"
        (input)="valueChanged(field.value)"
      />
    </kit-form-field>
  `,
})
export class SearchComponent {
  readonly placeholderKey = input('');
  /** The text in lower case. */
  readonly valueChange = output<string>();

  /** On a phone the field is not focused, because the keyboard would cover the list. */
  protected readonly isPhone = inject(Platform).is('hybrid');
  protected searchText = '';

  protected valueChanged(text: string): void {
    this.searchText = text;
    this.valueChange.emit(text.toLowerCase());
  }
}
