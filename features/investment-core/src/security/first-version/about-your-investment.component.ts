/*
 * Offers the custody accounts in a menu, headed by an entry for all of them, and shows the present
 * choice on the button that opens it. The parent owns the choice: a click only emits the public
 * id, and the button and the check mark change once the parent passes that id back in.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AccountNumberPipe, AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitIcon, KitItem, KitLoadingOverlay, KitMenu } from '@tx-q7700/kit';
import type { SecurityHoldings } from '../../gateway';

/** A menu in which the customer selects one custody account or all of them. */
@Component({
  selector: 'cx3-security-about-your-investment',
  imports: [AccountNumberPipe, AmountPipe, KitButton, KitIcon, KitItem, KitLoadingOverlay, KitMenu, TranslatePipe],
  template: `
    @let all = 'investment.securities.security-details.your-investment.all-custody-accounts' | translate;
    <kit-loading-overlay [isLoading]="loadingSecurity()">
      <kit-menu>
        <button slot="trigger" kitButton attentionLevel="3" data-testid="custody-accounts">
          {{ selected()?.name ?? all }}<kit-icon name="arrow-down" />
        </button>
        <kit-item selectable [selected]="!selected()" (click)="selectedCustodyAccountPublicIdChange.emit(undefined)">
          {{ all }}
          @if (!selected()) {
            <kit-icon slot="end" name="checkmark-selected" />
          }
        </kit-item>
        @for (holding of securityHoldings().byCustodyAccount; track holding.accountNumber.publicId) {
          <kit-item
            selectable
            [selected]="holding === selected()"
            (click)="selectedCustodyAccountPublicIdChange.emit(holding.accountNumber.publicId)"
          >
            <h3>{{ holding.name }}</h3>
            <p>{{ holding.accountNumber | accountNumber }}</p>
            <span slot="end" class="kit-amount">{{ holding.marketValue | amount }}</span>
            @if (holding === selected()) {
              <kit-icon slot="end" name="checkmark-selected" />
            }
          </kit-item>
        }
      </kit-menu>
    </kit-loading-overlay>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AboutYourInvestmentComponent {
  /**
   * The menu's rows and the lookup of the selected account both read this one list, which is why
   * the template can compare them by identity.
   */
  readonly securityHoldings = input.required<SecurityHoldings>();
  /**
   * An id that is not in the list has the same effect as none. With accounts a and b and the id c,
   * the menu shows the entry for all accounts as selected.
   */
  readonly selectedCustodyAccountPublicId = input<string>();
  readonly loadingSecurity = input(false, { transform: booleanAttribute });
  /** Undefined means all accounts. */
  readonly selectedCustodyAccountPublicIdChange = output<string | undefined>();

  /**
   * Finds the account by its public id and not by a stored object, so the selection survives a
   * reload that brings new objects for the same accounts. Undefined makes the template fall back
   * to the text for all accounts.
   */
  protected readonly selected = computed(() =>
    this.securityHoldings().byCustodyAccount.find(
      ({ accountNumber }) => accountNumber.publicId === this.selectedCustodyAccountPublicId(),
    ),
  );
}
