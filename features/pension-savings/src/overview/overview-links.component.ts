import { ChangeDetectionStrategy, Component } from '@angular/core';
import { WealthPortalWrapperComponent } from '../shared/wealth-portal-wrapper.component';

/** A link to the customer's own pages at the pension partner. */
@Component({
  selector: 'overview-links',
  imports: [WealthPortalWrapperComponent],
  // Compensates for the link's space on the left.
  styles: `
    :host {
      margin-left: -16px;
    }
  `,
  template: '<wealth-tmq-portal-wrapper name="quillMarLink" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OverviewLinksComponent {}
