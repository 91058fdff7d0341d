/*
 * Renders the overview page from the store: it dispatches actions to load, and reads the overview
 * and the error back through selectors. An overview that is already there stays visible beside an
 * error, and the placeholder appears only while there is neither. A feature toggle adds a button
 * that creates a profile through the gateway and opens its flow in a modal, whose callback loads
 * the overview again.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { FeatureTogglingService, TimingDirective } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitPage, KitPlaceholder, loadInView } from '@tx-q7700/kit';
import { firstValueFrom } from 'rxjs';
import application from '../../../package.json';
import { InvestmentProfilingService } from '../../api/investment-profiling.service';
import { ProfileActions, PROFILING_MODALS } from '../../contract';
import { ErrorComponent } from '../../display/error.component';
import { UserActionsComponent } from '../../display/user-actions.component';
import { selectOverview, selectOverviewError } from '../profiles.state';
import { OverviewEmptyComponent } from './overview-empty.component';
import { OverviewProfilesComponent } from './overview-profiles.component';

/** All investment profiles of the customer. */
@Component({
  selector: 'tmq-oip-investment-profiles-overview-page',
  imports: [
    ErrorComponent,
    KitButton,
    KitPage,
    KitPlaceholder,
    OverviewEmptyComponent,
    OverviewProfilesComponent,
    TimingDirective,
    TranslatePipe,
    UserActionsComponent,
  ],
  template: `
    <kit-page [title]="overview()?.title || ('investmentProfiles.title' | translate)">
      @if (error()) {
        <tmq-oip-error-component [kept]="!!overview()" (reload)="load()" />
      }
      @if (overview(); as overview) {
        @if (overview.description) {
          <p class="kit-pre-line">{{ overview.description }}</p>
        }
        @if (actions()?.length) {
          <tmq-oip-user-actions modalContext="overview" [actions]="actions()" />
        }
        @if (isEmpty()) {
          <tmq-oip-overview-empty [overview]="overview" />
        } @else {
          <tmq-oip-overview-profiles [overview]="overview" />
        }
      } @else if (!error()) {
        <kit-placeholder shape="cards" cvxTiming="inp_profiles_overview_loading_overlay" [expectedDuration]="150" />
      }
      @if (isFlowOffered()) {
        <div class="flow">
          version: {{ version }}
          <button kitButton attentionLevel="3" (click)="startFlow()">start flow - vises kun i S</button>
        </div>
      }
    </kit-page>
  `,
  styles: `
    .flow {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--kit-space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InvestmentProfilesOverviewPageComponent {
  private readonly store = inject(Store);
  private readonly gateway = inject(InvestmentProfilingService);
  private readonly modals = inject(PROFILING_MODALS);

  protected readonly version = application.version;
  protected readonly overview = this.store.selectSignal(selectOverview);
  protected readonly error = this.store.selectSignal(selectOverviewError);
  /**
   * Undefined until the toggle service emits, so the flow section stays out of the page until
   * then.
   */
  protected readonly isFlowOffered = toSignal(inject(FeatureTogglingService).isFeatureEnabled('inp.investment-flow'));
  /**
   * Undefined without an overview or without actions. The template asks for the length, so an
   * empty list shows no buttons either.
   */
  protected readonly actions = computed(() => this.overview()?.userActions?.map(({ button }) => button));
  private readonly isStarting = signal(false);
  protected readonly isEmpty = computed(() => {
    // The fallback lets the destructuring work before the first overview has arrived.
    const { prioritizedProfiles: prioritized, generalProfiles: general } = this.overview() ?? {};
    // Two missing lists count as empty, and so do two lists without entries. One empty list beside
    // a missing one doesn't: { prioritizedProfiles: [] } gives false, and the page shows neither
    // cards nor the explanation.
    return (!prioritized && !general) || (prioritized?.length === 0 && general?.length === 0);
  });

  constructor() {
    loadInView(() => {
      // Tells the store which page is open, because a reload after a flow or a change uses this
      // context to choose what to fetch.
      this.store.dispatch(ProfileActions.setContext({ context: 'overview' }));
      this.load();
    });
  }

  /**
   * Also serves the retry of the error component and the callback of the flow modal.
   */
  protected load(): void {
    this.store.dispatch(ProfileActions.loadInvestmentProfiles());
  }

  /** Ignores further clicks while the request runs, because each request creates a profile. */
  protected async startFlow(): Promise<void> {
    if (this.isStarting()) return;
    // Set before the first await, so that a second click already finds it.
    this.isStarting.set(true);
    // The flag stays set until the modal's promise has settled too, not just the request. Clearing
    // it in finally covers a rejection as well.
    await this.openNewProfile().finally(() => this.isStarting.set(false));
  }

  private async openNewProfile(): Promise<void> {
    // firstValueFrom rejects if the request fails or ends without a value. Both become null here,
    // and then no modal opens.
    const investmentProfileId = await firstValueFrom(this.gateway.createCompositeInvestmentProfile()).catch(() => null);
    if (!investmentProfileId) return;
    // Needs the new id, so it can't start before the request is done. A rejection ends as a
    // warning toast and doesn't reach startFlow.
    await this.modals
      .showFlowInModalV2(investmentProfileId, {
        autoProceed: true,
        canClose: async () => true,
        showCloseAlert: false,
        // Fetches the list again, so that it can include the profile created above.
        callback: () => this.load(),
      })
      .catch(() => this.store.dispatch(ProfileActions.showToast({ theme: 'warning' })));
  }
}
