import { ChangeDetectionStrategy, Component, ViewEncapsulation } from '@angular/core';

/** Styles shared by all sections of the loan's details page. */
@Component({
  selector: 'qzl-loan-details-wrapper',
  changeDetection: ChangeDetectionStrategy.OnPush,
  encapsulation: ViewEncapsulation.None,
  template: `<ng-content />`,
  styles: `
    qzl-loan-details-wrapper {
      display: block;

      > p {
        margin: 0 var(--kit-inset) var(--kit-space-xs);
        color: var(--kit-text-color-semi-dark);
        font-size: var(--kit-font-size-sm);
      }
      .kit-item:first-child {
        padding-top: var(--kit-space-xxs);
      }
      .kit-item:last-child {
        padding-bottom: var(--kit-space-xxs);
      }
    }
  `,
})
export class LoanDetailsWrapperComponent {}
