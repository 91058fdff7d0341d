import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitPage } from '@tx-q7700/kit';

@Component({
  selector: 'cx3-trading-access-overview-page',
  imports: [KitPage, TranslatePipe],
  template: `<kit-page [title]="'trading-access.overview.header' | translate" defaultBackHref="/" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradingAccessOverviewPageComponent {}
