import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CategoryOptInModalComponent } from '../../../accounts';

/** Asks a new customer for the consent to categories; closes with true if he agrees. */
@Component({
  selector: 'tmq-categorization-opt-in-modal',
  imports: [CategoryOptInModalComponent],
  template: `<tmq-category-opt-in-modal titleKey="micro.category-feed.category-opt-in.modal.sub-title-1" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategorizationOptInModalComponent {}
