/*
 * Collects the creditor's name in a single validated text field. The control starts with the name
 * from the step's history, and its validity alone decides whether the footer is enabled.
 * Submitting stores the cleaned name and leaves the step, while the history keeps the text as
 * typed.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FormControl } from '@angular/forms';
import { CREDITOR_NAME } from '../../contract';
import { FooterComponent, HeaderComponent, stepController } from '../chrome';
import { plainText, requiredText, specialCharsWarning } from './allowed-text';
import { TextFieldComponent } from './text-field.component';

/** Asks for the creditor's name. */
@Component({
  selector: 'app-creditor-name',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FooterComponent, HeaderComponent, TextFieldComponent],
  host: { class: 'kit-stack' },
  template: `
    <app-header headerText="create-payment.views.creditor-name.header" />
    <app-text-field
      counter
      testId="creditor-name-input"
      label="create-payment.views.creditor-name.name-label"
      [control]="name"
      [maxLength]="maxLengthInput"
      [warning]="warning()"
    />
    <app-footer [nextDisabled]="name.invalid" (nextClicked)="submitCreditorName()" />
  `,
})
export class CreditorNameComponent {
  private readonly controller = stepController<{ name: string }>(() => this.getHistory());

  /**
   * Limits both the control and the text field, which get the same number from here.
   */
  protected readonly maxLengthInput = 35;
  protected readonly name = new FormControl(this.controller.history?.name ?? '', {
    nonNullable: true,
    validators: requiredText(this.maxLengthInput),
  });
  /**
   * Needs the injection context of an initializer, and `name` has to exist before it.
   */
  protected readonly warning = specialCharsWarning(this.name, 'ipf_creditor_name_invalid_input_event');

  protected submitCreditorName(): void {
    this.controller.produceState(CREDITOR_NAME, plainText(this.name));
    this.controller.exit('FORWARD', this.getHistory());
  }

  /**
   * An empty field gives no history at all. The `?? ''` above then makes the field start empty
   * again.
   */
  private getHistory(): { name: string } | undefined {
    return this.name.value ? { name: this.name.value } : undefined;
  }
}
