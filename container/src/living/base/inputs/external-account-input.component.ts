import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** A drawer: an account in another bank; closes with an `ExternalAccount`. */
@Component({
  selector: 'qzl-loan-option-external-account-input',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: ``,
})
export class ExternalAccountInputComponent {
  readonly expectedAmount = input('');
}
