import { ChangeDetectionStrategy, Component, ViewEncapsulation } from '@angular/core';

/** Gives all sections about a loan the same look. */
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
      .kit-item h3 {
        font-weight: var(--kit-font-weight-regular);
        white-space: normal;
      }
      .kit-item:first-child {
        margin-top: var(--kit-space-xs);
      }
      .kit-item:last-child {
        margin-bottom: var(--kit-space-xs);
      }
    }
  `,
})
export class LoanDetailsWrapperComponent {}
