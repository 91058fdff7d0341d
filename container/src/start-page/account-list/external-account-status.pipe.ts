/*
 * Turns the status of an external account into a translated text for the flag in its row. A
 * missing or unknown status gets a text of its own, so the flag is never left without a key.
 */
import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

const keys: Readonly<Record<string, string>> = {
  ACTIVE: 'account-list-card.external-account-item.status.active',
  DELETED: 'account-list-card.external-account-item.status.deleted',
  LOGIN_RENEWAL_REQUIRED: 'account-list-card.external-account-item.status.login-expired',
  COMMUNICATION_ERROR: 'account-list-card.external-account-item.status.communication-error',
};

@Pipe({ name: 'externalAccountStatus' })
export class ExternalAccountStatusPipe implements PipeTransform {
  private readonly translate = inject(TranslateService);

  transform(status: string | undefined): string {
    // An undefined status becomes an empty string, which is not in the table, so it takes the same
    // fallback as a new status from the server.
    const key = keys[status ?? ''] ?? 'account-list-card.external-account-item.status.unknown-status';
    return this.translate.instant(key);
  }
}
