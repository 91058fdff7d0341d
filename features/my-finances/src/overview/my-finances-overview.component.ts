import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitPage } from '@tx-q7700/kit';

@Component({
  selector: 'my-finances-overview',
  imports: [KitPage, TranslatePipe],
  template: `<kit-page [title]="'wealth.my-finances.overview.title' | translate" maxWidth="optimized" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyFinancesOverviewComponent {}
