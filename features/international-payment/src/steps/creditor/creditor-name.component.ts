import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { KitFormField, KitInput } from '@tx-q7700/kit';
import { CREDITOR_NAME } from '../../contract';
import { FocusDirective, FooterComponent, HeaderComponent, stepController } from '../chrome';
import { requiredText, specialCharsWarning } from './allowed-text';

/** Who gets the money. */
@Component({
  selector: 'app-creditor-name',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    FocusDirective,
    FooterComponent,
    HeaderComponent,
    KitFormField,
    KitInput,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  host: { class: 'kit-stack' },
  template: `
    <app-header headerText="create-payment.views.creditor-name.header" />
    <kit-form-field
      counter
      data-testid="creditor-name-input-form-field"
      [label]="'create-payment.views.creditor-name.name-label' | translate"
      [hasError]="!!warning()"
      [message]="warning()"
    >
      <input
        kitInput
        appFocus
        size="lg"
        autocomplete="off"
        data-testid="creditor-name-input"
        [attr.maxlength]="maxLengthInput"
        [formControl]="name"
      />
    </kit-form-field>
    <app-footer [nextDisabled]="name.invalid" (nextClicked)="submitCreditorName()" />
  `,
})
export class CreditorNameComponent {
  private readonly controller = stepController<{ name: string }>(() => this.getHistory());

  protected readonly maxLengthInput = 35;
  protected readonly name = new FormControl(this.controller.history?.name ?? '', {
    nonNullable: true,
    validators: requiredText(this.maxLengthInput),
  });
  protected readonly warning = specialCharsWarning(this.name, 'ipf_creditor_name_invalid_input_event');

  protected submitCreditorName(): void {
    this.controller.produceState(CREDITOR_NAME, this.name.value.trim());
    this.controller.exit('FORWARD', this.getHistory());
  }

  private getHistory(): { name: string } | undefined {
    return this.name.value ? { name: this.name.value } : undefined;
  }
}
