import { ChangeDetectionStrategy, Component } from '@angular/core';

/** An adviser's work on drafts. */
@Component({
  selector: 'my-finances-advisor-menu',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AdvisorMenuComponent {}
