import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The cover of the customer whose app this is. */
@Component({
  selector: 'customer-view',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustomerViewComponent {}
