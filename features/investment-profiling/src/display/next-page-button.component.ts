/*
 * Shows a button labelled with the text from the page form and emits a fixed value on each click,
 * leaving the navigation itself to the parent. If the form has no button text, the button still
 * appears, without a label.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { KitButton } from '@tx-q7700/kit';
import type { Question } from '../contract';

/** A button inside the page that goes to the next page. */
@Component({
  selector: 'tmq-oip-next-page-btn',
  imports: [KitButton],
  template: `
    <button kitButton (click)="navigate.emit('navigate')">{{ pageForm().navigatePageButtonForm?.text }}</button>
  `,
  styles: `
    :host {
      display: grid;
      justify-items: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NextPageButtonComponent {
  readonly pageForm = input.required<Question>();
  readonly navigate = output<'navigate'>();
}
