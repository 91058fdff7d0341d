/*
 * Drives the page for one investment profile, whose id comes from the route. Once in view, the
 * page sets its context in the store and then asks for the details. The result comes back through
 * `state`, and the other signals derive from it what the template shows: overview, answers,
 * actions or an error. The selected segment is the only state that the page keeps for itself.
 */
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import {
  KitButton,
  KitCard,
  KitExpandable,
  KitFlag,
  KitIcon,
  KitPage,
  KitPageHeader,
  KitPlaceholder,
  KitSegments,
  loadInView,
  Overlays,
  type SegmentItem,
} from '@tx-q7700/kit';
import { ProfileActions } from '../../contract';
import { ErrorComponent } from '../../display/error.component';
import { ItemComponent } from '../../display/item.component';
import { toThemeColor } from '../../display/theme-color';
import { UserActionsComponent } from '../../display/user-actions.component';
import { ProfilingTelemetryService } from '../../engine/profiling-telemetry.service';
import { UserActionModalComponent } from '../modals/user-action-modal.component';
import { type ProfileDetailsState, selectDetailsState } from '../profiles.state';
import { EsgPreferencesAnswerDetailsComponent } from './esg-preferences-answer-details.component';
import { ProfileAnswerDetailsComponent } from './profile-answer-details.component';

/** The details of an investment profile: its risk, its sustainability preferences, and the customer's answers. */
@Component({
  selector: 'tmq-oip-investment-profile-details-page',
  imports: [
    ErrorComponent,
    EsgPreferencesAnswerDetailsComponent,
    ItemComponent,
    KitButton,
    KitCard,
    KitExpandable,
    KitFlag,
    KitIcon,
    KitPage,
    KitPageHeader,
    KitPlaceholder,
    KitSegments,
    ProfileAnswerDetailsComponent,
    TranslatePipe,
    UserActionsComponent,
  ],
  templateUrl: './investment-profile-details-page.component.html',
  styles: `
    .answers {
      margin-inline: calc(-1 * var(--kit-inset));
    }
    kit-segments {
      margin-bottom: var(--kit-space-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InvestmentProfileDetailsPageComponent {
  private readonly store = inject(Store);
  private readonly overlays = inject(Overlays);
  private readonly telemetry = inject(ProfilingTelemetryService);
  private readonly translate = inject(TranslateService);
  /**
   * Read once at creation, so this instance belongs to a single profile.
   */
  private readonly investmentProfileId = inject(ActivatedRoute).snapshot.params['id'] as string;

  /** Ignores other profiles in the store: another open page may have loaded one. */
  private readonly state = linkedSignal<ProfileDetailsState, ProfileDetailsState>({
    source: this.store.selectSignal(selectDetailsState),
    // On the page of profile 123, a state with id 124 leaves the last state of 123 in place. If
    // there is none yet, `previous` is undefined and the page counts as loading.
    computation: (state, previous) =>
      state.id === this.investmentProfileId ? state : (previous?.value ?? { isLoading: true }),
  });
  /**
   * A signal like the fields below, not an observable. Undefined until the details have arrived.
   */
  protected readonly profileOverview$ = computed(() => this.state().profile);
  /**
   * Turns a missing error into null.
   */
  protected readonly profileOverviewError$ = computed(() => this.state().error ?? null);
  protected readonly profileDetailsOverview = computed(() => this.profileOverview$()?.overview);
  /**
   * An empty list while nothing is loaded, so the signals that build on it need no check of their
   * own.
   */
  protected readonly answers = computed(() => this.profileOverview$()?.answers ?? []);
  /**
   * A segment's id is the position of its answer as text: the third answer gets '2'.
   * `segmentedControlChange` turns it back into a number.
   */
  protected readonly segmentedItems = computed(() =>
    this.answers().map(({ title }, index): SegmentItem => ({ id: String(index), text: title })),
  );
  /**
   * With a single answer there is nothing to switch between.
   */
  protected readonly showSegmentedControls = computed(() => this.answers().length > 1);
  /**
   * A position in `answers`. It keeps its value when the details are loaded again.
   */
  protected readonly segmentedSelectedItemIndex = signal(0);
  /**
   * False if the actions are missing as well as if their list is empty.
   */
  protected readonly showKitHeader = computed(() => !!this.profileOverview$()?.userActions?.length);
  /** The server sends the most important action first. The menu has all of them. */
  protected readonly firstAction = computed(() =>
    this.profileOverview$()
      ?.userActions?.slice(0, 1)
      .map(({ button }) => button),
  );
  /**
   * Lets the template call the imported function.
   */
  protected readonly getFlagTheme = toThemeColor;

  constructor() {
    // The context goes first, so the store already holds it when the load action is handled.
    loadInView(() => {
      const { investmentProfileId } = this;
      this.store.dispatch(ProfileActions.setContext({ context: 'details', investmentProfileId }));
      this.loadDetails();
    });
  }

  /**
   * Returns at once. The outcome arrives later through `state`, as a profile or as an error.
   */
  protected loadDetails(): void {
    this.store.dispatch(ProfileActions.loadInvestmentProfileDetails({ id: this.investmentProfileId }));
  }

  /**
   * The title and the actions are read when the drawer opens, so an open drawer keeps them even if
   * the profile is loaded again.
   */
  protected onToolbarMoreSelect(): void {
    this.overlays.showModal({
      component: UserActionModalComponent,
      componentProps: {
        title: this.translate.instant('investmentProfileDetails.actions') as string,
        actions: this.profileOverview$()?.userActions,
      },
      flavor: 'drawer',
    });
  }

  /**
   * The inverse of `segmentedItems`: the id '2' selects position 2.
   */
  protected segmentedControlChange({ id }: SegmentItem): void {
    this.segmentedSelectedItemIndex.set(Number(id));
  }

  protected trackAccordion(isExpanded: boolean): void {
    this.telemetry.trackUserAction(isExpanded ? 'inp_open_profile_answers' : 'inp_close_profile_answers');
  }
}
