/*
 * Two pipes that turn provider data into translated text, one from a list of accounts and the
 * other from a status. Both are pure, which is Angular's default, so they run again only when
 * their input is a new value. A list that is altered in place keeps its old text.
 */
import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { ExternalAccount, ProviderStatus } from './provider.service';

/** Describes how many accounts the app shows, and how many can be added. */
@Pipe({ name: 'numberOfAccounts' })
export class NumberOfAccountsPipe implements PipeTransform {
  private readonly translate = inject(TranslateService);

  /**
   * For 3 accounts with 1 active, `more` is 2, and the result is the singular active text followed
   * by the plural text for 2 more. If all are active, `more` is 0 and the second part is left out.
   * Nothing is put between the two texts, so a space has to come from the translations.
   */
  transform(accounts: readonly ExternalAccount[]): string {
    const active = accounts.filter((account) => account.active).length;
    const more = accounts.length - active;
    return (
      this.text(
        active === 1 ? 'external-accounts-overview.active-account' : 'external-accounts-overview.active-accounts',
        active,
      ) +
      ((more &&
        this.text(
          more === 1
            ? 'external-accounts-overview.one-more-account-available'
            : 'external-accounts-overview.multiple-accounts-available',
          more,
        )) ||
        '')
    );
  }

  private text(key: string, count: number): string {
    return this.translate.instant(key, { count }) as string;
  }
}

/**
 * `satisfies` makes the compiler demand a text for each `ProviderStatus`. The map's keys are plain
 * strings nevertheless, so that a newer status can be looked up and falls through to the unknown
 * text.
 */
const statusTexts = new Map<string, string>(
  Object.entries({
    ALL_ACCOUNTS_ACTIVE: 'external-accounts-overview.provider-status.active',
    MORE_ACCOUNTS_AVAILABLE: 'external-accounts-overview.provider-status.more-accounts-available',
    LOGIN_RENEWAL_REQUIRED: 'external-accounts-overview.provider-status.login-expired',
    COMMUNICATION_ERROR: 'external-accounts-overview.provider-status.communication-error',
    PERMANENT_ERROR: 'external-accounts-overview.provider-status.permanent-error',
  } satisfies Record<ProviderStatus, string>),
);

@Pipe({ name: 'providerStatus' })
export class ProviderStatusPipe implements PipeTransform {
  private readonly translate = inject(TranslateService);

  transform(status: string): string {
    const key = statusTexts.get(status) ?? 'external-accounts-overview.provider-status.unknown-status';
    return this.translate.instant(key) as string;
  }
}
