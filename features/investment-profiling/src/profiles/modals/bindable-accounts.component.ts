/*
 * Lists accounts with a checkbox-like option for each, and passes every change back to the parent
 * through the two-way `group`. If the list is empty, `hasFailure` decides between a warning and a
 * plain empty state.
 */
import { ChangeDetectionStrategy, Component, input, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitEmptyState, KitIcon, KitOption } from '@tx-q7700/kit';
import type { BindableAccounts } from '../../contract';

/** The accounts that the customer can select for a profile. */
@Component({
  selector: 'tmq-oip-bindable-accounts',
  imports: [KitCard, KitEmptyState, KitIcon, KitOption, TranslatePipe],
  template: `
    @let accounts = group().accounts;
    @if (accounts.length > 0) {
      <p>{{ group().description }}</p>
      <kit-card>
        @for (account of accounts; track $index) {
          <kit-option
            [checked]="account.selected"
            [disabled]="account.disabled"
            (checkedChange)="select($index, $event)"
          >
            <h3>{{ account.data.label.title }}</h3>
            <div slot="end">
              <p>{{ account.data.value.title }}</p>
              @if (account.data.value.subTitle) {
                <p>{{ account.data.value.subTitle }}</p>
              }
            </div>
          </kit-option>
        }
      </kit-card>
    } @else if (group().hasFailure) {
      <div class="kit-notice warning">
        <kit-icon name="warning" />
        <p>{{ failureText() | translate }}</p>
      </div>
    } @else {
      <kit-empty-state [subtitle]="emptyText() | translate" />
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--kit-space-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BindableAccountsComponent {
  /**
   * Replaced as a whole on each choice, so the parent must bind it two-way to get the selection.
   */
  readonly group = model.required<BindableAccounts>();
  /** This and `failureText` are translation keys. */
  readonly emptyText = input.required<string>();
  /**
   * Appears only if there are no accounts: a list with entries is shown even if `hasFailure` is
   * true.
   */
  readonly failureText = input.required<string>();

  /**
   * Copies the group and the one changed account instead of writing to them, since a signal
   * notices a change by a new reference. With three accounts, select(1, true) replaces the second;
   * the others keep their selection.
   */
  protected select(index: number, selected: boolean): void {
    this.group.update((group) => ({
      ...group,
      accounts: group.accounts.map((account, one) => (one === index ? { ...account, selected } : account)),
    }));
  }
}
