import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitPage } from '@tx-q7700/kit';

@Component({
  selector: 'cx3-security-details-page-v1',
  imports: [KitPage, TranslatePipe],
  template: `<kit-page [title]="'investment.securities.title' | translate" defaultBackHref="/" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SecurityDetailsPageV1Component {}
