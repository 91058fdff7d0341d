import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CategoryOptInModalComponent } from '../../../accounts';

/** Asks for the consent to categories before the customer sees what was spent; closes with true for yes. */
@Component({
  selector: 'tmq-categorization-opt-in-modal',
  imports: [CategoryOptInModalComponent],
  template: `<tmq-category-opt-in-modal titleKey="micro.category-feed.category-opt-in.modal.sub-title-1" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategorizationOptInModalComponent {}
