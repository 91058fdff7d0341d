import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** Compares a category with the largest one, whose bar takes three quarters of the width. */
@Component({
  selector: 'tmq-spending-bar',
  template: `<div [style.width]="'max(16px, ' + 0.75 * spendingPercentage() + '%)'"></div>`,
  styles: `
    :host {
      display: block;
    }
    div {
      margin-top: 6px;
      max-width: 100%;
      height: 4px;
      border-radius: 0 2px 2px 0;
      background: var(--kit-secondary);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SpendingBarComponent {
  readonly spendingPercentage = input(0);
}
