import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitPage } from '@tx-q7700/kit';

@Component({
  selector: 'cx3-security-search-page',
  imports: [KitPage, TranslatePipe],
  template: `<kit-page [title]="'investment.search.title' | translate" defaultBackHref="/" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SecuritySearchPageComponent {}
