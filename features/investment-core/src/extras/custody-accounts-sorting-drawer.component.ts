/*
 * Placeholder-sized Angular component: its template is empty, so its element stays without
 * content.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'cx3-custody-accounts-sorting-drawer',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustodyAccountsSortingDrawerComponent {}
