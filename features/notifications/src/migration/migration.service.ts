import { inject, Injectable } from '@angular/core';
import { list, ParameterizedBffClient, type Read, record, text, understand } from '@tx-q7700/corvelle-sdk';
import { firstValueFrom, map, type Observable } from 'rxjs';
import { SETTINGS_PATH } from '../settings/paths';

/** Whether the customer has the new settings and, if not, whether he has old ones. */
export type MigrationStatus = 'MIGRATED' | 'NOT_MIGRATED_WITH_SETTINGS' | 'NOT_MIGRATED_WITHOUT_SETTINGS';

export interface MigrationPage {
  readonly modalTitle?: string;
  readonly contentTitle?: string;
  readonly subtitle?: string;
  /** "warning" shows a warning icon, any other value a notification icon. */
  readonly icon?: string;
  readonly bodyTexts?: readonly string[];
  readonly declineButtonText?: string;
  readonly acceptButtonText?: string;
  /** "FINISH" starts the migration, any other value opens the next page. */
  readonly acceptButtonAction?: string;
}

interface StatusAnswer {
  readonly status: MigrationStatus;
}

/** Moves the customer's old notification settings to the new ones. */
@Injectable({ providedIn: 'root' })
export class MigrationService {
  private readonly gateway = inject(ParameterizedBffClient);

  getStatus(): Promise<MigrationStatus> {
    return firstValueFrom(this.gateway.get<StatusAnswer>(`${SETTINGS_PATH}/status`).pipe(map(({ status }) => status)));
  }

  /** Returns the pages that explain the migration to customers with this status. */
  getMigrationContent(status: MigrationStatus): Promise<readonly MigrationPage[]> {
    const options = { pathParams: { status } };
    const pages = list(record<MigrationPage>({}));
    return firstValueFrom(this.gateway.get(`${SETTINGS_PATH}/migration/{status}`, options).pipe(understand(pages)));
  }

  startMigration(): Observable<MigrationStatus> {
    return this.gateway.post(`${SETTINGS_PATH}/migration`, {}).pipe(
      understand(record<StatusAnswer>({ status: text as Read<MigrationStatus> })),
      map(({ status }) => status),
    );
  }
}
