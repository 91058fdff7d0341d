import { ChangeDetectionStrategy, Component, input } from '@angular/core';

@Component({
  selector: 'qzl-agreement-approved',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: ``,
})
export class AgreementApprovedComponent {
  readonly title = input('');
  readonly subtitle = input('');
}
