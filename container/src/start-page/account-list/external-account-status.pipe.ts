import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

const suffixes: Readonly<Record<string, string>> = {
  ACTIVE: 'active',
  DELETED: 'deleted',
  LOGIN_RENEWAL_REQUIRED: 'login-expired',
  COMMUNICATION_ERROR: 'communication-error',
};

@Pipe({ name: 'externalAccountStatus' })
export class ExternalAccountStatusPipe implements PipeTransform {
  private readonly translate = inject(TranslateService);

  transform(status: string | undefined): string {
    const suffix = suffixes[status ?? ''] ?? 'unknown-status';
    return this.translate.instant(`account-list-card.external-account-item.status.${suffix}`);
  }
}
