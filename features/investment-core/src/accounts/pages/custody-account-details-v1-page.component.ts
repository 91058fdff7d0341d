import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitPage } from '@tx-q7700/kit';

@Component({
  selector: 'cx3-custody-account-details-v1-page',
  imports: [KitPage, TranslatePipe],
  template: `<kit-page [title]="'investment.custody-account.title' | translate" defaultBackHref="/" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustodyAccountDetailsV1PageComponent {}
