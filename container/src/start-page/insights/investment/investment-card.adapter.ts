/*
 * Turns the streams of the investment API into one view model for the card. loadApi obtains the
 * API and subscribes to its content and loading streams; fetchContent then asks for content, which
 * arrives through those streams and not as a return value. Each value is merged into the state
 * signal, from which vm$ is derived. Call loadApi first, because fetchContent does nothing without
 * the API.
 */
import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { Platform } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { ApiAcquisitionService, TelemetryService } from '@tx-q7700/corvelle-sdk';
import { INVESTMENT_API, type InvestmentApi, type InvestmentInsight } from '@tx-q7700/corvelle-sdk/host-apis';
import { map } from 'rxjs';
import { Go } from '../../../core/contract';
import type { OverviewCardData } from '../../overview/overview-card.component';
import type { InsightItem } from '../insight-overview-card.component';
import { investmentCardData } from './investment-card-data';

interface InvestmentCardState {
  readonly data: OverviewCardData;
  readonly loading: boolean;
  readonly content: InvestmentInsight | null;
}

/** Provides the card with the content that the investment application has written for it. */
@Injectable()
export class InvestmentCardAdapter {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly isPhone = inject(Platform).is('hybrid');
  private readonly store = inject(Store);
  private readonly telemetry = inject(TelemetryService);
  private readonly translate = inject(TranslateService);
  private api?: InvestmentApi;

  private readonly state = signal<InvestmentCardState>({
    data: investmentCardData(this.translate),
    loading: true,
    content: null,
  });
  /**
   * toObservable needs an injection context, which a field initializer has. It emits the settled
   * state, so several changes in a row may arrive as one. Until there is content the market value
   * is an empty string and there are no items.
   */
  readonly vm$ = toObservable(this.state).pipe(
    map(({ data, loading, content }) => ({
      data,
      loading,
      marketValue: content?.marketValue ?? '',
      insightItems: toItems(content),
    })),
  );

  /** If the investment application can't be loaded, the card shows an error, and the next visit tries again. */
  async loadApi(): Promise<void> {
    // Once the API is there, a further call stops here, so the streams aren't subscribed to twice.
    if (this.api) return;
    // A rejection becomes undefined, so the next line still runs and can end the loading state.
    this.api = await this.apis.getApi(INVESTMENT_API).catch(() => undefined);
    this.initializeState();
  }

  initializeState(): void {
    // With an API, loading stays true until its stream reports otherwise. Without one it becomes
    // false at once, and the card takes the missing market value for an error. The texts are
    // translated again at this point.
    this.patch({ data: investmentCardData(this.translate), loading: this.api !== undefined });
    // This runs after an await, outside the injection context, where takeUntilDestroyed would
    // throw without an explicit DestroyRef.
    const untilDestroyed = <T>() => takeUntilDestroyed<T>(this.destroyRef);
    this.api
      ?.getTmqInsightCardContent()
      .pipe(untilDestroyed())
      .subscribe((content) => this.patch({ content }));
    this.api
      ?.isLoadingTmqInsightCardContent()
      .pipe(untilDestroyed())
      .subscribe((loading) => this.patch({ loading }));
  }

  fetchContent(): void {
    this.api?.fetchTmqInsightCardContent();
  }

  navigateToFeature(): void {
    // Needs no API, so the card can be opened even if loading has failed.
    this.telemetry.trackUserAction({ type: 'cx3_click_investment_dashboard_card', tag: 'TMQ_FOR_YOU' });
    this.store.dispatch(
      this.isPhone
        ? Go.withUrl('/tmq/for-you/investment/core')
        : Go.withUrl('/tmq/investment/core', { state: { showBackButton: true } }),
    );
  }

  private patch(change: Partial<InvestmentCardState>): void {
    // Creates a new object, because a signal that gets the same reference back doesn't notify its
    // readers.
    this.state.update((state) => ({ ...state, ...change }));
  }
}

/**
 * Cash comes before the return, and a part that is missing gives no line. A return of '+0,3 %' and
 * '+1.200' becomes '+0,3 % / +1.200'.
 */
function toItems(content: InvestmentInsight | null): InsightItem[] {
  const { cash, returnSinceLastLogin } = content ?? {};
  return [
    ...(cash ? [{ title: cash.title, value: cash.amount }] : []),
    ...(returnSinceLastLogin
      ? [
          {
            title: returnSinceLastLogin.title,
            value: `${returnSinceLastLogin.percentage} / ${returnSinceLastLogin.amount}`,
            valueFlagColor: returnSinceLastLogin.flagColor,
          },
        ]
      : []),
  ];
}
