import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitEmptyState, KitIcon, KitItem, KitKeyValues, KitSectionHeader } from '@tx-q7700/kit';
import type { Account } from '../gateway';
import type { KeyValueView } from './account-details.mapper';

@Component({
  selector: 'app-details-tab',
  imports: [KitCard, KitEmptyState, KitIcon, KitItem, KitKeyValues, KitSectionHeader, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    @if (account(); as account) {
      <section>
        <kit-section-header [title]="'account-details.name-label' | translate" />
        <kit-card>
          <kit-item selectable disclosure="arrow-more" data-testid="account-name" (click)="edit(account)">
            <h3>{{ account.name }}</h3>
          </kit-item>
        </kit-card>
      </section>
      @if (detailsView()?.isOverdraft) {
        <p class="kit-notice warning">
          <kit-icon name="warning" /><span>{{ 'account-details.overdraft' | translate }}</span>
        </p>
      }
      <kit-card>
        @if (detailsView()?.items?.length) {
          <kit-key-values itemBackgroundColor="transparent" [items]="detailsView()!.items" />
        } @else {
          <kit-empty-state iconName="information" [title]="'account-details.no-account-details' | translate" />
        }
      </kit-card>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DetailsTabComponent {
  readonly account = input<Account>();
  readonly detailsView = input<KeyValueView>();
  readonly editAccountNameDisabled = input(false, { transform: booleanAttribute });
  readonly editAccountName = output<Account>();

  protected edit(account: Account): void {
    if (!this.editAccountNameDisabled()) this.editAccountName.emit(account);
  }
}
