import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { DynamicFormPage } from './dynamic-form-page';
import { PageElementContainerComponent } from './page-element-container.component';

/** The elements of a page whose conditions hold. */
@Component({
  selector: 'cvx-form-page',
  imports: [AsyncPipe, PageElementContainerComponent],
  host: { class: 'kit-stack' },
  template: `
    @for (element of instance().elementInstances; track element) {
      @if (instance().elementVisibility[$index] | async) {
        <cvx-page-element-container [instance]="element" />
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormPageComponent {
  readonly instance = input.required<DynamicFormPage>();
}
