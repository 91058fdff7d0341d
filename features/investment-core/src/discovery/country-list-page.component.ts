import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitPage } from '@tx-q7700/kit';

@Component({
  selector: 'cx3-country-list-page',
  imports: [KitPage, TranslatePipe],
  template: `<kit-page [title]="'investment.country-list.title' | translate" defaultBackHref="/" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CountryListPageComponent {}
