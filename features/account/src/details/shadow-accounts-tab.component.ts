import { NgTemplateOutlet } from '@angular/common';
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitCard, KitEmptyState, KitIcon, KitItem, KitLoadingOverlay } from '@tx-q7700/kit';
import type { Account, ShadowAccount } from '../gateway';

export interface RenameShadowAccountClick {
  shadowAccountPublicId: string;
  currentShadowAccountName: string;
  currentShadowAccountNames: readonly string[];
}

export interface AddShadowAccountClick {
  accountPublicId: string;
  currentShadowAccountNames: readonly string[];
}

/** Lists the shadow accounts of an account. If there are none, explains what they can be used for. */
@Component({
  selector: 'app-shadow-accounts-tab',
  imports: [KitButton, KitCard, KitEmptyState, KitIcon, KitItem, KitLoadingOverlay, NgTemplateOutlet, TranslatePipe],
  templateUrl: './shadow-accounts-tab.component.html',
  styles: `
    ul {
      display: grid;
      gap: var(--kit-space-xs);
      margin: var(--kit-space-xs) 0 0;
      padding-inline-start: var(--kit-space-s);
      list-style: disc;
      text-align: start;
    }
    .row {
      animation: appear 0.3s;
    }
    @keyframes appear {
      from {
        opacity: 0;
      }
    }
    @media (prefers-reduced-motion: reduce) {
      .row {
        animation: none;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShadowAccountsTabComponent {
  readonly account = input<Account>();
  readonly shadowAccounts = input<readonly ShadowAccount[]>();
  readonly allowCreateRenameShadowAccount = input(false, { transform: booleanAttribute });
  readonly maxNumberOfShadowAccounts = input(0);
  readonly isLoading = input(false, { transform: booleanAttribute });
  readonly clickRenameShadowAccount = output<RenameShadowAccountClick>();
  readonly clickAddNewShadowAccount = output<AddShadowAccountClick>();

  protected readonly bullets = [
    'account-details.shadow-accounts-tab.bullet-list.bullet-one',
    'account-details.shadow-accounts-tab.bullet-list.bullet-two',
    'account-details.shadow-accounts-tab.bullet-list.bullet-three',
  ];
  private readonly names = computed(() => this.shadowAccounts()?.map(({ name }) => name) ?? []);

  protected rename(shadowAccountPublicId: string, currentShadowAccountName: string): void {
    this.clickRenameShadowAccount.emit({
      shadowAccountPublicId,
      currentShadowAccountName,
      currentShadowAccountNames: this.names(),
    });
  }

  protected add(): void {
    const accountPublicId = this.account()?.publicId;
    if (accountPublicId)
      this.clickAddNewShadowAccount.emit({ accountPublicId, currentShadowAccountNames: this.names() });
  }
}
