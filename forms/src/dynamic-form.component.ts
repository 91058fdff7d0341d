import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { DynamicFormInstance } from './dynamic-form-instance';
import { FormPageComponent } from './form-page.component';

/** Shows the current page of a form. Empty after a side effect has finished the form. */
@Component({
  selector: 'cvx-dynamic-form',
  imports: [FormPageComponent],
  template: `
    @if (instance().currentPageInstance; as page) {
      <cvx-form-page [instance]="page" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DynamicFormComponent {
  readonly instance = input.required<DynamicFormInstance>();
}
