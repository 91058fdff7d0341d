/*
 * Draws one card with the main account as the first row and its shadow accounts below it, each row
 * selectable and marked with an icon if it is selected. The component holds no state of its own:
 * what it shows comes from `account`, and a click is passed on with a public id through one of the
 * two callbacks. The callbacks are inputs, so whoever opens the component can hand them over in
 * the same object as the data.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { type Amount, AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitIcon, KitItem, KitTitle } from '@tx-q7700/kit';

/**
 * The main account keeps its id inside `accountId`, a shadow account has it directly, and the
 * template reads both forms.
 */
export interface SwitcherAccount {
  readonly accountId: { readonly publicId: string };
  readonly name: string;
  readonly selected: boolean;
  /**
   * A balance of zero is still shown, because the template tests the object and not the number in
   * it. A missing balance leaves the amount out.
   */
  readonly balance?: Amount;
  readonly disposalAmount?: Amount;
  readonly showDisposalAmount?: boolean;
  readonly shadowAccounts: readonly {
    readonly publicId: string;
    readonly name: string;
    readonly selected: boolean;
    readonly balance?: Amount;
  }[];
}

/** Lets the customer switch between an account and its shadow accounts. */
@Component({
  selector: 'tmq-account-switcher',
  imports: [AmountPipe, KitButton, KitCard, KitIcon, KitItem, KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ 'micro.transactions.account-switcher.title' | translate }}</kit-title>
    @let main = account();
    <div class="kit-stack">
      <kit-card>
        <kit-item
          selectable
          [selected]="main.selected"
          [size]="main.disposalAmount ? 'lg' : 'md'"
          [title]="main.name"
          (click)="onSelect()(main.accountId.publicId)"
        >
          @if (main.selected) {
            <kit-icon slot="start" name="checkmark-selected" />
          }
          <h3>{{ main.name }}</h3>
          <div slot="end">
            @if (main.balance) {
              <span class="kit-amount">{{ main.balance | amount: 'showForeignCurrency' : 'postfix' }}</span>
            }
            @if (main.showDisposalAmount) {
              <p class="kit-amount">{{ main.disposalAmount | amount: 'showForeignCurrency' : 'postfix' }}</p>
            }
          </div>
        </kit-item>
        @for (part of main.shadowAccounts; track part.publicId) {
          <kit-item selectable [selected]="part.selected" [title]="part.name" (click)="onSelect()(part.publicId)">
            @if (part.selected) {
              <kit-icon slot="start" name="checkmark-selected" />
            }
            <h3>{{ part.name }}</h3>
            @if (part.balance) {
              <span slot="end" class="kit-amount">
                {{ part.balance | amount: 'showForeignCurrency' : 'postfix' }}
              </span>
            }
          </kit-item>
        }
      </kit-card>
      @if (onEdit(); as onEdit) {
        <button kitButton attentionLevel="3" (click)="onEdit(main.accountId.publicId)">
          {{ 'micro.transactions.account-switcher.button-edit' | translate }}
        </button>
      }
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountSwitcherComponent {
  readonly account = input.required<SwitcherAccount>();
  /**
   * Also called for the row that is already selected, so the caller has to handle that case and
   * close the switcher.
   */
  readonly onSelect = input.required<(publicId: string) => void>();
  /**
   * Without this callback the edit button isn't rendered. It gets the id of the main account even
   * if a shadow account is selected.
   */
  readonly onEdit = input<(publicId: string) => void>();
}
