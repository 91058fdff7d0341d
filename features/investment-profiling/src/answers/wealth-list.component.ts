/*
 * Shows the assets of a question with their total, and emits a complete new list for each change
 * made in the drawer. The component keeps no list of its own: `values` is derived from the `value`
 * input, and the rows and the total from `values`. So a change becomes visible only when the new
 * answer comes back through the input. Fetched pensions take another path: they are merged into
 * the answer in the store, and then the flow module is replaced.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngrx/store';
import {
  ApiAcquisitionService,
  IfFeatureEnabledDirective,
  isNotLoaded,
  sumAmounts,
  TimingLoadingOverlayService,
} from '@tx-q7700/corvelle-sdk';
import { PENSIONS_INFO_MODAL_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { KitButton, KitCard, KitIcon, KitItem, Overlays } from '@tx-q7700/kit';
import { firstValueFrom } from 'rxjs';
import { InvestmentProfilingService } from '../api/investment-profiling.service';
import {
  type AnswerChange,
  type DetailItem,
  FlowActions,
  type ListValue,
  ProfileActions,
  type Question,
  selectFlowState,
} from '../contract';
import { AttentionLevelPipe } from '../display/attention-level.pipe';
import { FlagComponent } from '../display/flag.component';
import { IconComponent } from '../display/icon.component';
import { ProfilingTelemetryService } from '../engine/profiling-telemetry.service';
import { FormatNumberPipe } from './format-number.pipe';
import { WealthItemAction, WealthItemDrawerComponent, type WealthItemResult } from './wealth-item-drawer.component';

/**
 * A row for the template: the texts are already formatted, while `amount` stays a number for the
 * `data` element.
 */
interface WealthItem {
  listItem: DetailItem;
  amount: number;
}

/** The customer's assets with their values. */
@Component({
  selector: 'tmq-oip-wealth-list',
  imports: [
    AttentionLevelPipe,
    FlagComponent,
    IconComponent,
    IfFeatureEnabledDirective,
    KitButton,
    KitCard,
    KitIcon,
    KitItem,
    TranslatePipe,
  ],
  providers: [FormatNumberPipe],
  template: `
    <kit-card>
      <div slot="header" class="total">
        <h3>{{ 'investmentProfiling.wealth.valuesTotal' | translate }}</h3>
        <h3 class="kit-amount">{{ totalAmount() }}</h3>
      </div>
      @for (item of items(); track $index) {
        <kit-item selectable disclosure="arrow-more" (click)="edit($index)">
          <h3>{{ item.listItem.label.title }}</h3>
          @if (item.listItem.label.subTitle) {
            <p>{{ item.listItem.label.subTitle }}</p>
          }
          <data slot="end" class="kit-amount" [value]="item.amount">{{ item.listItem.value.title }}</data>
        </kit-item>
      }
    </kit-card>
    <ng-container *cvxIfFeatureEnabled="'inp.update-pension-info'">
      @if (updatePensionInfo(); as row) {
        <kit-item>
          @if (row.icon) {
            <tmq-oip-icon slot="start" [icon]="row.icon" />
          }
          @if (row.title) {
            <h3>{{ row.title }}</h3>
          }
          @if (row.subtitle) {
            <tmq-oip-flag size="sm" [flag]="row.subtitle" [marginBottom]="false" />
          }
          <button
            slot="end"
            kitButton
            size="sm"
            [attentionLevel]="row.buttonAttentionLevel | attentionLevel"
            (click)="openPensionInfo()"
          >
            {{ row.buttonText }}
          </button>
        </kit-item>
      }
    </ng-container>
    <button kitButton id="wea-add-item-button" size="lg" attentionLevel="3" (click)="add()">
      <kit-icon name="add" />
      <span id="read-more-link">{{ addBtnText() }}</span>
    </button>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--kit-space-s);
    }
    .total {
      display: flex;
      flex-wrap: wrap;
      justify-content: space-between;
      gap: 0 var(--kit-space-s);
      padding: var(--kit-space-s) var(--kit-inset) var(--kit-space-xs);
    }
    #wea-add-item-button {
      justify-self: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WealthListComponent {
  private readonly store = inject(Store);
  private readonly overlays = inject(Overlays);
  private readonly loading = inject(TimingLoadingOverlayService);
  private readonly apis = inject(ApiAcquisitionService);
  private readonly gateway = inject(InvestmentProfilingService);
  private readonly telemetry = inject(ProfilingTelemetryService);
  /**
   * Used from code instead of the template, so the pipe is listed in `providers` and not in
   * `imports`.
   */
  private readonly numbers = inject(FormatNumberPipe);
  private readonly flow = this.store.selectSignal(selectFlowState);

  readonly question = input.required<Question>();
  /** The answer so far. */
  readonly value = input<unknown>();
  readonly changeEvent = output<AnswerChange>();

  private readonly form = computed(() => this.question().listValueForm);
  private readonly values = computed(() => toValues(this.value()));

  /**
   * The rows must keep the order and number of `values`, because the template passes the index of
   * a row to `edit`, which looks it up in `values`.
   */
  protected readonly items = computed(() =>
    this.values().map(({ description, amount }): WealthItem => ({
      listItem: { label: { title: description }, value: { title: this.numbers.transform(amount, true) } },
      amount,
    })),
  );
  /**
   * Adds the numbers and formats only the sum, so the formatting of single rows has no effect on
   * it.
   */
  protected readonly totalAmount = computed(() =>
    this.numbers.transform(sumAmounts(this.values().map(({ amount }) => amount)), true),
  );
  protected readonly addBtnText = computed(() => this.form()?.addBtnText ?? '');
  protected readonly updatePensionInfo = computed(() => this.form()?.updatePensionInfo);

  /**
   * The question can change while the drawer is open. Then the new asset is dropped, because
   * `save` would store it under the name of the other question. The list is read after the wait,
   * so the asset is added to the current answer.
   */
  protected async add(): Promise<void> {
    const { controlName } = this.question();
    const result = await this.openDrawer();
    if (result?.action === WealthItemAction.Add && this.question().controlName === controlName)
      this.save([...this.values(), { ...result.value, id: crypto.randomUUID() }], result);
  }

  /**
   * Finds the asset by its position, since assets can lack an id or look the same. Deleting index
   * 1 of [A, B, C] leaves [A, C]. On an edit the result overwrites description and amount, and the
   * id stays because the result has none.
   */
  protected async edit(index: number): Promise<void> {
    const { controlName } = this.question();
    const result = await this.openDrawer(this.values()[index]);
    if (this.question().controlName !== controlName) return;
    if (result?.action === WealthItemAction.Delete)
      this.save(
        this.values().filter((_, place) => place !== index),
        result,
      );
    else if (result?.action === WealthItemAction.Edit)
      this.save(
        this.values().map((value, place) => (place === index ? { ...value, ...result.value } : value)),
        result,
      );
  }

  /**
   * The keys of `componentProps` are the names of the drawer's inputs. Without a `value` the
   * drawer opens for a new asset. The promise gives undefined if the drawer closes without a
   * result, and the callers then save nothing.
   */
  private openDrawer(value?: ListValue): Promise<WealthItemResult | undefined> {
    return this.overlays.showModal<WealthItemResult>({
      component: WealthItemDrawerComponent,
      componentProps: { form: this.form(), value },
      flavor: 'drawer',
      size: 'medium',
    }).closed;
  }

  /**
   * Emits the whole list, not just the difference, and then tracks the action, for example as
   * `inp_wealth_delete`. A drawer closed without a result never gets here, so it isn't tracked.
   */
  private save(value: readonly ListValue[], { action }: WealthItemResult): void {
    this.changeEvent.emit({ controlName: this.question().controlName, value });
    this.telemetry.trackUserAction(`inp_wealth_${action}`);
  }

  /**
   * Lets the customer fetch his pensions. The gateway adds them to the question; the customer's own changes are kept.
   */
  protected async openPensionInfo(): Promise<void> {
    // Remembered before the first wait, to request the same module later and to notice if it was
    // replaced meanwhile.
    const { flowId, flowModule } = this.flow();
    try {
      const api = await this.apis.getApi(PENSIONS_INFO_MODAL_API);
      if (!(await api.openPensionsInfoModal()) || !flowModule) return;
      await this.loading.showLoadingOverlay('inp_wealth_loading_overlay', 150, true);
      // Starts after the overlay is shown, so that `finally` hides it again in every case,
      // including the early return below.
      try {
        // The default value is the list as the gateway last delivered it. Comparing it with the
        // new one tells changes of the gateway from those of the customer.
        const { controlName: id, defaultValue } = this.question();
        const fresh = await firstValueFrom(this.gateway.getFlowModule(flowModule.id, flowId));
        // Compares references. If the store got another module object during the request, the
        // response is dropped so that it doesn't replace the newer one.
        if (this.flow().flowModule !== flowModule) return;
        // Read after the request, so that changes made in the meantime are merged too. An empty
        // list still counts as an answer: a customer who deleted everything doesn't get unchanged
        // assets back.
        const answer = this.flow().answers?.[id]?.value;
        if (answer) {
          const questions = fresh.pages.flatMap(({ questionPage }) => questionPage?.pageForm ?? []);
          const fetched = toValues(questions.find(({ controlName }) => controlName === id)?.defaultValue);
          const merged = mergeValues(toValues(answer), toValues(defaultValue), fetched);
          this.store.dispatch(FlowActions.updateQuestion({ id, answer: merged }));
        }
        this.store.dispatch(FlowActions.setFlowModule({ flowModule: fresh, resetCurrentPage: false }));
      } finally {
        await this.loading.hideLoadingOverlay();
      }
    } catch (error) {
      // An `isNotLoaded` error is passed on to the caller. Other failures, including those of the
      // request, end in a warning toast and leave the answer as it is.
      if (isNotLoaded(error)) throw error;
      this.store.dispatch(ProfileActions.showToast({ theme: 'warning' }));
    }
  }
}

/**
 * Checks only that the value is an array, not its entries. Anything else, such as a missing
 * answer, counts as an empty list.
 */
const toValues = (value: unknown): readonly ListValue[] => (Array.isArray(value) ? (value as ListValue[]) : []);

/**
 * Without ids, undefined equals undefined, so description and amount decide.
 */
const isSame = (one: ListValue) => (other: ListValue) =>
  one.id === other.id && one.description === other.description && one.amount === other.amount;

/** Updates the answer with the entries of `fetched` that are new or have changed since `previous`. */
function mergeValues(answer: readonly ListValue[], previous: readonly ListValue[], fetched: readonly ListValue[]) {
  // A copy, because `splice` below would otherwise change the array held in the store.
  const merged = [...answer];
  // The earlier gateway entries that no longer come back unchanged. With "Depot" at 100 before and
  // at 120 now, the entry with 100 is outdated.
  const outdated = previous.filter((value) => !fetched.some(isSame(value)));
  for (const value of fetched) {
    // An entry the gateway delivered before isn't new, so it doesn't return after the customer
    // deleted or changed it. One that is already in the answer isn't added twice.
    if ([...previous, ...answer].some(isSame(value))) continue;
    // Several assets can have the same description. So without ids, only an outdated one is replaced.
    const index = merged.findIndex((each) =>
      value.id ? each.id === value.id : each.description === value.description && outdated.some(isSame(each)),
    );
    // Replaces the entry found, or appends if the index is -1. Example without ids: the answer is
    // [Haus 500, Depot 100], previous is [Depot 100] and fetched is [Depot 120, Rente 50]. Depot
    // is replaced at index 1 and Rente is appended, which gives [Haus 500, Depot 120, Rente 50].
    merged.splice(index < 0 ? merged.length : index, 1, value);
  }
  // Nothing is removed: an asset that the gateway no longer delivers stays in the answer.
  return merged;
}
