import { AsyncPipe } from '@angular/common';
import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  ViewEncapsulation,
} from '@angular/core';
import { holdSecondPress } from '@tx-q7700/kit';
import type { DynamicFormPage } from './dynamic-form-page';
import { PageElementContainerComponent } from './page-element-container.component';

/** Shows the visible elements of a page. */
@Component({
  selector: 'cvx-form-page',
  imports: [AsyncPipe, PageElementContainerComponent],
  host: { class: 'kit-stack', tabindex: '-1' },
  template: `
    @for (element of instance().elementInstances; track element) {
      @if (instance().elementVisibility[$index] | async) {
        <cvx-page-element-container [instance]="element" />
      }
    }
  `,
  // Hides elements that the surrounding modal shows in its header or footer, so that they leave no gap.
  styles: `
    cvx-form-page {
      scroll-margin-top: 10rem;
    }
    cvx-form-page:focus-visible {
      outline: 0;
    }
    cvx-page-element-container > :has(> kit-title > [hidden], > kit-footer:empty) {
      display: none;
    }
  `,
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormPageComponent {
  readonly instance = input.required<DynamicFormPage>();

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    let shown: DynamicFormPage | undefined;
    afterRenderEffect(() => {
      const page = this.instance();
      // The button that the customer pressed is gone, so the focus moves to the top of the new page. If a field of the
      // page already has the focus, it keeps it.
      if (shown && shown !== page && !host.querySelector(':focus')) {
        host.focus({ preventScroll: true });
        host.scrollIntoView?.({ block: 'start' });
      }
      if (shown !== page) holdSecondPress();
      shown = page;
    });
  }
}
