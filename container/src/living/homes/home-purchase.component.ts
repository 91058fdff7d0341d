import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The home-purchase page of its feature application. */
@Component({
  selector: 'qzl-boligkoeb',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: ``,
})
export class HomePurchaseComponent {}
