import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitPage } from '@tx-q7700/kit';
import { AccountListCardComponent } from './account-list-card.component';

/** The page with the accounts, for customers who have chosen another start page. */
@Component({
  selector: 'tmq-accounts-page',
  imports: [AccountListCardComponent, KitPage, TranslatePipe],
  template: `
    <kit-page [title]="'account-list-card.header' | translate">
      <tmq-account-list-card [showSectionHeader]="false" />
    </kit-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountsPageComponent {}
