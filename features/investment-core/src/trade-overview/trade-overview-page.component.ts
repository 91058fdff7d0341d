import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitPage } from '@tx-q7700/kit';

@Component({
  selector: 'cx3-trade-overview-page',
  imports: [KitPage, TranslatePipe],
  template: `<kit-page [title]="'trade-overview.title' | translate" defaultBackHref="/" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradeOverviewPageComponent {}
