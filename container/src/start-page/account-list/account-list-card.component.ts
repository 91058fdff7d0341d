import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PhoneNumberPipe } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitEmptyState, KitFailed, KitPlaceholder, loadInView } from '@tx-q7700/kit';
import { AccountListCardHeaderComponent } from './account-list-card-header.component';
import { AccountListCardStore } from './account-list-card.store';
import { AccountListContainerComponent } from './account-list-container.component';

@Component({
  selector: 'tmq-account-list-card',
  imports: [
    AccountListCardHeaderComponent,
    AccountListContainerComponent,
    KitButton,
    KitCard,
    KitEmptyState,
    KitFailed,
    KitPlaceholder,
    PhoneNumberPipe,
    TranslatePipe,
  ],
  providers: [AccountListCardStore],
  templateUrl: './account-list-card.component.html',
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--kit-space-xs);
    }
    .standard {
      display: grid;
      align-content: center;
      min-height: 224px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountListCardComponent {
  protected readonly store = inject(AccountListCardStore);
  readonly showSectionHeader = input(true);

  constructor() {
    loadInView(() => this.store.fetchAccountListEffect());
  }
}
