/*
 * Loads or creates a scenario, as the address asks, and derives what the page shows from the
 * loaded state. The load object holds the data, the loading flag and the error; computed signals
 * pick out the scenario, its loans, the tabs and the selected loan. The selection is an index into
 * the loans, so tabs and loans have to stay in the same order. The terms are changed in a modal,
 * and if that closes with true, the scenario is loaded again by its id.
 */
import { AsyncPipe, Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { TelemetryService, TimingDirective } from '@tx-q7700/corvelle-sdk';
import {
  KitButton,
  KitIcon,
  KitItem,
  KitMenu,
  KitPage,
  KitPageHeader,
  KitSegments,
  loadInView,
  Overlays,
} from '@tx-q7700/kit';
import { ClickTelemetryDirective, RenderTelemetryDirective, TimedLoadingOverlayComponent } from '@tx-q7700/mortgage';
import { map, type Observable, tap } from 'rxjs';
import { decodeCreateInput } from '../entry/create-input';
import { DisplayErrorMessageComponent } from '../errors/display-error-message.component';
import { HttpErrorResponseHandlingService } from '../errors/http-error-response-handling.service';
import { pageLoad } from '../errors/page-load';
import { CalculationGlossaryComponent } from '../information/calculation-glossary.component';
import { CalculationInformationMessagesComponent } from '../information/calculation-information-messages.component';
import type { LoanOptions } from '../options/loan-options';
import { LoanOptionsComponent } from '../options/loan-options.component';
import { CalculationComponent } from '../outcome/calculation.component';
import { type CalculationScenario, CalculationScenarioType } from './calculation-scenario';
import { CalculationScenarioService } from './calculation-scenario.service';
import { DisplayNamesConcatenatorPipe } from './display-names-concatenator.pipe';

/** Page with the loans that can replace the present ones. Each has a tab with its calculation. */
@Component({
  selector: 'app-calculation-scenario',
  imports: [
    AsyncPipe,
    CalculationComponent,
    ClickTelemetryDirective,
    DisplayErrorMessageComponent,
    DisplayNamesConcatenatorPipe,
    KitButton,
    KitIcon,
    KitItem,
    KitMenu,
    KitPage,
    KitPageHeader,
    KitSegments,
    RenderTelemetryDirective,
    TimedLoadingOverlayComponent,
    TimingDirective,
    TranslatePipe,
  ],
  templateUrl: './calculation-scenario.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CalculationScenarioComponent {
  private readonly scenarios = inject(CalculationScenarioService);
  private readonly errors = inject(HttpErrorResponseHandlingService);
  private readonly location = inject(Location);
  private readonly overlays = inject(Overlays);
  private readonly telemetry = inject(TelemetryService);
  private readonly route = inject(ActivatedRoute);
  /**
   * Null if the address has no id, in which case the create parameter decides.
   */
  private readonly idInAddress = toSignal(
    this.route.paramMap.pipe(map((params) => params.get('calculationScenarioId'))),
  );
  private readonly create = toSignal(this.route.queryParamMap.pipe(map((params) => params.get('create'))));
  /** The ids of created scenarios, by the `create` parameter: loading again must not create another scenario. */
  private readonly createdIds = new Map<string, string>();

  /**
   * Passed as a function, so that a later load can look at the address and createdIds again.
   */
  private readonly load = pageLoad(() => this.requestScenario());
  protected readonly scenario = computed(() => this.load.state().data);
  protected readonly isLoading = computed(() => this.load.state().isLoading);
  protected readonly error = computed(() => this.load.state().error?.displayErrorMessage);
  protected readonly scenarioDisplayName = computed(() => this.scenario()?.scenarioDisplayName ?? '');
  protected readonly effectiveLoanProductDisplayNames = toObservable(
    computed(() => this.scenario()?.effectiveLoanProductDisplayNames ?? []),
  );
  protected readonly calculationScenarioId = computed(() => this.scenario()?.calculationScenarioId ?? '');
  /** A calculation from the surveillance of a loan can't be changed. */
  protected readonly isReadonlyScenario = computed(() => {
    // The result is undefined as long as there is no scenario, which a condition treats like
    // false.
    const scenario = this.scenario();
    return scenario && scenario.scenarioType === CalculationScenarioType.LOAN_SURVEILLANCE;
  });

  protected readonly loanCalculations = computed(() => this.scenario()?.loanCalculations);
  protected readonly tabs = computed(() =>
    this.loanCalculations()?.map(({ loanCalculationId, displayName }) => ({
      id: loanCalculationId,
      text: displayName,
    })),
  );
  protected readonly loanCalculationIds = computed(
    () => this.loanCalculations()?.map(({ loanCalculationId }) => loanCalculationId) ?? [],
  );
  /**
   * A different scenario starts with its first loan. If the same scenario is calculated again, the selected loan stays
   * selected if it is still offered.
   */
  protected readonly selectedCalculationIndex = linkedSignal<CalculationScenario | undefined, number>({
    source: this.scenario,
    computation: (scenario, previous) => {
      // No scenario gives 0, and so does another id. If the signal is read while the scenario is
      // undefined, the selection is lost, since the next scenario then has no previous one with
      // the same id.
      if (!scenario || previous?.source?.calculationScenarioId !== scenario.calculationScenarioId) return 0;
      // The old index refers to the old list, so the id of the loan has to be looked up there.
      const chosen = previous.source.loanCalculations[previous.value]?.loanCalculationId;
      // Follows the loan if the order has changed: with C chosen at index 2 of [A, B, C], the new
      // list [C, A] gives 0.
      const index = scenario.loanCalculations.findIndex(({ loanCalculationId }) => loanCalculationId === chosen);
      if (index >= 0) return index;
      // The chosen loan is gone, so the position is kept if it still exists: in a list of two,
      // index 1 stays 1, while index 2 is out of range and becomes 0.
      return previous.value < scenario.loanCalculations.length ? previous.value : 0;
    },
  });
  /**
   * Undefined also for an empty list, where index 0 holds nothing.
   */
  protected readonly selectedLoanCalculation = computed(
    () => this.loanCalculations()?.[this.selectedCalculationIndex()],
  );
  protected readonly editCalculationScenarioDisabled = computed(
    () => !this.selectedLoanCalculation() || !!this.error(),
  );
  /** The id of the outcome on screen; undefined until it has been calculated. */
  protected readonly selectedBqCalculationId = signal<string | undefined>(undefined);
  protected readonly showCalculationInformationMessagesDisabled = computed(() => !this.selectedBqCalculationId());

  constructor() {
    loadInView(() => this.load.refresh());
  }

  protected reloadCalculationScenario(): void {
    this.load.retry();
  }

  protected selectedCalculationIndexChange(index: number): void {
    // The index counts from 0, so the first tab is reported as select-calculation-0.
    this.telemetry.trackUserAction({ type: 'rkp_clicked', element: `select-calculation-${index}` });
    this.selectedCalculationIndex.set(index);
  }

  protected async editCalculationScenario(): Promise<void> {
    const scenario = this.scenario();
    const calculation = this.selectedLoanCalculation();
    if (!scenario || !calculation) return;
    // A snapshot for the modal. The allowed and chosen terms come from the selected loan, while
    // bqRealPropertyValue and the present loans belong to the scenario as a whole. One named
    // present loan is enough to make isWithPrepayment true.
    const loanOptions: LoanOptions = {
      calculationScenarioId: scenario.calculationScenarioId,
      calculationId: calculation.loanCalculationId,
      allowedTenorPeriods: calculation.allowedTenorPeriods,
      allowedInterestOnlyPeriods: calculation.allowedInterestOnlyPeriods,
      allowedAdjustableInterestRatePeriods: calculation.allowedAdjustableInterestRatePeriods,
      selectedTenorPeriod: calculation.selectedTenorPeriod,
      selectedInterestOnlyPeriod: calculation.selectedInterestOnlyPeriod,
      selectedAdjustableInterestRatePeriod: calculation.selectedAdjustableInterestRatePeriod,
      bqRealPropertyValue: scenario.bqRealPropertyValue,
      realPropertyValue: calculation.selectedRealPropertyValue,
      proceeds: calculation.selectedProceeds,
      minimumProceeds: calculation.allowedProceeds.minAmount,
      isWithPrepayment: scenario.effectiveLoanProductDisplayNames.length > 0,
    };
    const modal = this.overlays.showModal<boolean>({
      component: LoanOptionsComponent,
      componentProps: { loanOptions },
      flavor: 'modal',
      size: 'full-height',
    });
    // Waits until the modal is closed. Without a truthy result the scenario on screen stays as it
    // is.
    if (await modal.closed) this.load.retry();
  }

  protected showCalculationInformationMessages(): void {
    // The id is read once, when the modal opens; a later change of the selected outcome doesn't
    // reach it.
    this.overlays.showModal({
      component: CalculationInformationMessagesComponent,
      componentProps: { bqPortfolioCalculationId: this.selectedBqCalculationId() },
      flavor: 'modal',
      size: 'large',
    });
  }

  protected showCalculationGlossary(): void {
    this.overlays.showModal({ component: CalculationGlossaryComponent, flavor: 'modal', size: 'large' });
  }

  private requestScenario(): Observable<CalculationScenario> {
    const create = this.create() ?? '';
    // The id in the address goes first. The map is needed because replaceState below changes the
    // address without a navigation, so the route's parameters still have no id after a scenario
    // has been created.
    const id = this.idInAddress() || this.createdIds.get(create);
    if (id) return this.scenarios.getCalculationScenario(id);
    const input = decodeCreateInput(create);
    // The address is damaged, so the error message offers no retry.
    if (!input) return this.errors.handleErrorResponse(undefined, undefined, undefined, undefined, false);
    // tap runs only on success, so a failed request stores no id and the next load tries to create
    // the scenario again.
    return this.scenarios.createCalculationScenario(input).pipe(
      tap(({ calculationScenarioId }) => {
        this.createdIds.set(create, calculationScenarioId);
        // Replaces the history entry, so reloading the page in the browser opens the created
        // scenario by its id. Encoding keeps an id with a slash in one segment: a/b becomes a%2Fb.
        this.location.replaceState(`/calculation-scenarios/${encodeURIComponent(calculationScenarioId)}`);
      }),
    );
  }
}
