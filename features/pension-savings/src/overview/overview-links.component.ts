import { ChangeDetectionStrategy, Component } from '@angular/core';
import { WealthPortalWrapperComponent } from '../shared/wealth-portal-wrapper.component';

/** Leads to the customer's own pages at the pension partner. */
@Component({
  selector: 'overview-links',
  imports: [WealthPortalWrapperComponent],
  // The link keeps some room at its left.
  styles: `
    :host {
      margin-left: -16px;
    }
  `,
  template: '<wealth-tmq-portal-wrapper name="quillMarLink" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OverviewLinksComponent {}
