/*
 * Combines the customer's agreements and the offer of advice from the store into one list of cards
 * and decides whether the section is visible. It asks for the previous agreements on creation, for
 * current ones through `loadInView`, and again on each pull to refresh of the surrounding page.
 * The streams for loading, error and cards all come from `agreements$`, which also remembers
 * whether placeholders are due.
 */
import { AsyncPipe, NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, CUSTOM_ELEMENTS_SCHEMA, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { MicroFrontendDirective } from '@tx-q7700/corvelle-sdk';
import { DESKTOP, KitFailed, loadInView, mediaQuery } from '@tx-q7700/kit';
import { combineLatest, map, type Observable, scan, shareReplay, Subject, switchMap } from 'rxjs';
import { PortalInput } from '../../core';
import {
  AgreementsActions,
  AgreementsSelectors,
  type AgreementsState,
  ContactScreeningActions,
  ContactScreeningSelectors,
} from '../contract';
import { ContactScreeningCardComponent } from './contact-screening-card.component';
import { QivAgreementCardComponent } from './qiv-agreement-card.component';
import { QnvAgreementCardComponent } from './qnv-agreement-card.component';

/** The data that the page around this section passes to it. */
interface QzPortalData {
  /** Null on the page that shows everything at once. */
  readonly selectedClassification: string | null;
  readonly pageEnter$: Observable<unknown>;
  readonly pageLeave$: Observable<unknown>;
  readonly pullToRefresh$: Observable<unknown>;
}

/** An agreement or the offer of advice; `type` decides which card shows it. */
type AgreementCard = { readonly type: string } & Readonly<Record<string, unknown>>;

/**
 * Shows the customer's agreements on the bank's own investment products. It is a section of the investment overview.
 */
@Component({
  selector: 'qzi-product-section',
  imports: [
    AsyncPipe,
    ContactScreeningCardComponent,
    KitFailed,
    MicroFrontendDirective,
    NgTemplateOutlet,
    QivAgreementCardComponent,
    QnvAgreementCardComponent,
    TranslatePipe,
  ],
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  templateUrl: './product-section.component.html',
  styleUrl: './product-section.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QzProductSectionComponent {
  private readonly store = inject(Store);
  /**
   * A plain `Subject` keeps no value for late subscribers. That is enough here, because the
   * constructor subscribes before the page data can be set.
   */
  private readonly pages = new Subject<QzPortalData>();
  private readonly isDesktop = mediaQuery(DESKTOP);

  /**
   * Shared, so that all streams below see the same remembered `isMissing`, and a late subscriber
   * gets the latest state at once. When the last subscriber leaves, the memory is dropped and
   * starts again with false. The fields that use this stream must be declared after it.
   */
  private readonly agreements$ = this.store.select(AgreementsSelectors.getAgreementsState).pipe(
    // If the agreements could not be loaded, a retry shows the placeholders again. The first request shows nothing,
    // because the customer may have no agreements.
    scan(({ isMissing }, state) => ({ state, isMissing: isAbsent(state, isMissing) }), {
      isMissing: false,
    } as { readonly state: AgreementsState; readonly isMissing: boolean }),
    shareReplay({ bufferSize: 1, refCount: true }),
  );
  private readonly screening$ = this.store.select(ContactScreeningSelectors.getContactScreening);

  readonly isLoading$ = this.agreements$.pipe(map(({ state }) => state.loading));
  readonly hasError$ = this.agreements$.pipe(map(({ state }) => !!state.error));
  /** The last request failed, so the cards show older values. */
  protected readonly isStale$ = this.agreements$.pipe(map(({ state }) => !!state.error && state.agreements !== null));
  /** The partner's agreements come in the same answer as the bank's own. */
  readonly qipIsLoading$ = this.isLoading$;
  readonly qipHasError$ = this.hasError$;

  /**
   * The investment partner's agreements do not count here; they have their own stream below.
   * `isMissing` keeps the section visible so that an error or the placeholders can be seen.
   */
  readonly showAgreementsSection$ = combineLatest([this.agreements$, this.screening$]).pipe(
    map(([{ state, isMissing }, screening]) => {
      // Before the first answer `agreements` is null, and the defaults turn this into two empty
      // lists.
      const { kelvoraLyngplanAgreements = [], kelvoraInvesteringAgreements = [] } = state.agreements ?? {};
      return (
        isMissing ||
        !!screening?.show ||
        kelvoraLyngplanAgreements.length > 0 ||
        kelvoraInvesteringAgreements.length > 0
      );
    }),
  );
  readonly showQipAgreements$ = this.agreements$.pipe(
    map(({ state }) => !!state.agreements?.kelvoraInvesteringspartnerAgreements?.length),
  );
  /**
   * The order in this list is the order of the cards, with the offer of advice first. While the
   * agreements are missing, one empty record each for two of the types yields a card that has
   * nothing but its `type`.
   */
  readonly allAgreementCards$ = combineLatest([this.agreements$, this.screening$]).pipe(
    map(([{ state, isMissing }, screening]): readonly AgreementCard[] => {
      const { agreements } = state;
      return [
        ...cards('Contact Screening', screening?.show ? [screening] : []),
        ...cards('Kelvora Investeringspartner', agreements?.kelvoraInvesteringspartnerAgreements),
        ...cards('Kelvora Lyngplan', isMissing ? [{}] : agreements?.kelvoraLyngplanAgreements),
        ...cards('Kelvora Investering', isMissing ? [{}] : agreements?.kelvoraInvesteringAgreements),
      ];
    }),
  );

  isOverview2Enabled = false;

  @PortalInput()
  set selectedClassification(page: QzPortalData) {
    // Only null counts as the page that shows everything; undefined would give false.
    this.isOverview2Enabled = page.selectedClassification === null;
    this.pages.next(page);
  }

  constructor() {
    this.store.dispatch(AgreementsActions.getPreviousAgreementsRequest());
    loadInView(() => this.load());
    // `switchMap` drops the refresh stream of the previous page data when new data arrives, so one
    // pull does not load twice. `takeUntilDestroyed` comes last, so that it ends the inner stream
    // as well.
    this.pages
      .pipe(
        switchMap(({ pullToRefresh$ }) => pullToRefresh$),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.load());
  }

  /**
   * Adds up all lists, including the investment partner's: lists of 2, 1 and 0 agreements give 3.
   * Without agreements the result is 0.
   */
  getNumberOfAgreements(): Observable<number> {
    return this.agreements$.pipe(
      map(({ state }) => Object.values(state.agreements ?? {}).reduce((count, list) => count + list.length, 0)),
    );
  }

  /** Whether the card is in the first of the two columns. */
  calculateModulus(index: number): boolean {
    return index % 2 === 0;
  }

  /**
   * On a desktop, five cards A to E become the columns A, C, E and B, D, so reading row by row
   * keeps the order. On smaller screens there is a single column.
   */
  protected columns(all: readonly AgreementCard[]): (readonly AgreementCard[])[] {
    if (!this.isDesktop()) return [all];
    const isFirst = (_: AgreementCard, index: number) => this.calculateModulus(index);
    return [all.filter(isFirst), all.filter((card, index) => !isFirst(card, index))];
  }

  /**
   * Requests both sources, because the list of cards is built from both.
   */
  protected load(): void {
    this.store.dispatch(AgreementsActions.getAgreementsRequest());
    this.store.dispatch(ContactScreeningActions.getContactScreeningRequest());
  }
}

/**
 * `type` is written after the copied fields, so it replaces a field of that name in the record.
 * The copies leave the store's objects unchanged, and an undefined list gives no cards.
 */
const cards = (type: string, records: readonly object[] = []): AgreementCard[] =>
  records.map((record) => ({ ...record, type }));

/**
 * A first request is loading with `wasAbsent` false, which gives false. If it fails, the error
 * gives true, and a retry keeps true while it is loading. As soon as there are agreements the
 * result is false, even if a later request fails.
 */
const isAbsent = ({ agreements, loading, error }: AgreementsState, wasAbsent: boolean) =>
  !agreements && (!!error || (loading && wasAbsent));
