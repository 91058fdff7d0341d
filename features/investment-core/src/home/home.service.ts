import { Injectable } from '@angular/core';
import { NEVER, of } from 'rxjs';
import type { HomeService as HomeServiceContract } from '../contract';

@Injectable({ providedIn: 'root' })
export class HomeService implements HomeServiceContract {
  readonly loadedSummary$ = of(null);
  readonly isLoadingSummary$ = of(false);
  readonly loadedTmqInsightCardContent$ = of(null);
  readonly isLoadingTmqInsightCardContent$ = of(false);
  readonly selectedClassification$ = of(null);
  readonly overviewVisits$ = NEVER;

  fetchSummary(): void {}

  fetchTmqInsightCardContent(): void {}

  fetchOverview(): void {}

  saveOverviewSettings(): void {}

  saveOverviewV2Setting(): void {}
}
