import { ChangeDetectionStrategy, Component } from '@angular/core';

/** In a shared view the customer may look at his own part alone. */
@Component({
  selector: 'my-finances-customer-view-filter',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustomerViewFilterComponent {}
