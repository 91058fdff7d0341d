/*
 * Lets the customer edit the settings of a chart in a copy that belongs to the modal, and hands
 * them back when the modal closes. Comparisons and custody accounts live in the `settings` signal,
 * and the moving averages in a reactive form. `ngOnInit` subscribes to the form before `load`
 * fills it, so that filling it runs the first check of the lengths. Saving sends the averages to
 * the settings service; a successful answer closes the modal with both parts merged, and an error
 * closes it without a result.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  DOCUMENT,
  inject,
  input,
  type OnInit,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonToggle } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import {
  KitButton,
  KitCard,
  KitFooter,
  KitFormField,
  KitIcon,
  KitInput,
  KitItem,
  KitLoading,
  KitNumber,
  KitSectionHeader,
  KitTitle,
  ModalRef,
} from '@tx-q7700/kit';
import { forkJoin, take } from 'rxjs';
import { InvestmentPreferenceKey as Key, type InvestmentPreferences, type MarketIndex } from '../contract';
import { EnvironmentService, InvestmentModalsService, ToastHelperService } from '../shell';
import { SettingsService } from '../gateway';
import { FailedLoadingComponent } from '../kit';
import { ChartService, CustodyAccountsService, type SecurityCustodyAccount } from '../gateway';

interface ChartSettings {
  compareSecurities: readonly MarketIndex[];
  selectedCustodyAccount?: SecurityCustodyAccount | null;
  selectedAacCustodyAccount?: SecurityCustodyAccount | null;
}

type AccountSetting = 'selectedCustodyAccount' | 'selectedAacCustodyAccount';

/**
 * Defaults under the `controls` input, so a caller names just what differs: `{ buySell: false }`
 * leaves the other three on.
 */
const ALL_CONTROLS = { compare: true, buySell: true, aac: true, sma: true };
/**
 * Must not exceed the number of colours in `DATASET_COLORS.compare`, which is two: a third line
 * would get no colour.
 */
const MAX_COMPARED = 2;
/** If a field has several errors, the last one in this list is shown. */
const ERRORS = ['min', 'max', 'required'];

const ACCOUNT_TEXTS: Readonly<Record<string, Record<'title' | 'description' | 'add', string>>> = {
  buysell: {
    title: 'investment.securities.security-details.chart.settings.buysell-title',
    description: 'investment.securities.security-details.chart.settings.buysell-description',
    add: 'investment.securities.security-details.chart.settings.buysell-add-button',
  },
  gak: {
    title: 'investment.securities.security-details.chart.settings.gak-title',
    description: 'investment.securities.security-details.chart.settings.gak-description',
    add: 'investment.securities.security-details.chart.settings.gak-add-button',
  },
};
const AVERAGE_ERRORS: Partial<Record<string, string>> = {
  max: 'investment.securities.security-details.chart.sma.errors.max',
  min: 'investment.securities.security-details.chart.sma.errors.min',
  required: 'investment.securities.security-details.chart.sma.errors.required',
};

/** The settings of a chart. The bank stores those of the moving averages, and the chart the others. */
@Component({
  selector: 'cx3-chart-settings-modal',
  imports: [
    FailedLoadingComponent,
    IonToggle,
    KitButton,
    KitCard,
    KitFooter,
    KitFormField,
    KitIcon,
    KitInput,
    KitItem,
    KitLoading,
    KitNumber,
    KitSectionHeader,
    KitTitle,
    NgTemplateOutlet,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  host: { '(window:keyboardDidShow)': 'showFieldAboveKeyboard()' },
  templateUrl: './chart-settings-modal.component.html',
  styleUrl: './chart-settings-modal.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChartSettingsModalComponent implements OnInit {
  protected readonly accountTexts = ACCOUNT_TEXTS;
  protected readonly averageErrors = AVERAGE_ERRORS;
  private readonly modal = inject(ModalRef);
  private readonly modals = inject(InvestmentModalsService);
  private readonly charts = inject(ChartService);
  private readonly accounts = inject(CustodyAccountsService);
  private readonly preferences = inject(SettingsService);
  private readonly toasts = inject(ToastHelperService);
  private readonly environment = inject(EnvironmentService);
  private readonly document = inject(DOCUMENT);
  private readonly destroyRef = inject(DestroyRef);

  readonly values = input.required<ChartSettings & { securityId: string }>();
  readonly controls = input<Partial<typeof ALL_CONTROLS>>();
  readonly securityType = input<string>();

  protected readonly shown = computed(() => ({ ...ALL_CONTROLS, ...this.controls() }));
  protected readonly loading$ = signal(true);
  protected readonly hasFailed = signal(false);
  protected readonly isSaving = signal(false);
  protected readonly settings = signal<ChartSettings>({ compareSecurities: [] });
  protected readonly canCompareMore = computed(() => this.settings().compareSecurities.length < MAX_COMPARED);
  private readonly custodyAccounts = signal<readonly SecurityCustodyAccount[]>([]);

  protected readonly form = new FormGroup({
    smaEnabled1: new FormControl<boolean | null>(null),
    smaPeriod1: new FormControl<number | null>(null, Validators.required),
    smaEnabled2: new FormControl<boolean | null>(null),
    smaPeriod2: new FormControl<number | null>(null, Validators.required),
  });
  /**
   * Pairs the controls of an average, so that the checks can loop over both averages. The error is
   * a signal, because the component is `OnPush` and a change in a plain field would not redraw it.
   */
  protected readonly averages = ([1, 2] as const).map((no) => ({
    no,
    enabled: this.form.controls[`smaEnabled${no}`],
    period: this.form.controls[`smaPeriod${no}`],
    error: signal<string | undefined>(undefined),
  }));
  protected readonly limits = signal({ min: 0, max: 0 });

  ngOnInit(): void {
    // `securityId` identifies the security and is not a setting, so it is left out here and
    // thereby also out of the result.
    const { securityId: _, ...settings } = this.values();
    // A deep copy, so that editing leaves the caller's list and accounts untouched, even if the
    // modal is closed without saving.
    this.settings.set(structuredClone(settings));
    this.form.valueChanges.pipe(takeUntilDestroyed(this.destroyRef)).subscribe(() => this.checkPeriods());
    this.load();
  }

  protected load(): void {
    this.hasFailed.set(false);
    // `forkJoin` waits for both streams to complete, so `take(1)` ends them after their first
    // value. If either fails, neither answer is used.
    forkJoin([
      this.accounts.getCustodyAccountsBySecurityId(this.values().securityId).pipe(take(1)),
      this.charts.getChartSmaSetup().pipe(take(1)),
    ])
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: ([accounts, setup]) => {
          const { minimum: min, maximum: max } = setup;
          this.custodyAccounts.set(accounts);
          this.limits.set({ min, max });
          // `addValidators` doesn't check the value again by itself. The limits therefore have to
          // be in place before `setValue` below, which runs them.
          for (const { period } of this.averages) period.addValidators([Validators.min(min), Validators.max(max)]);
          // A chosen length of 0 counts as none, hence `||` and not `??`: 0 with a default of 50
          // gives 50, while 90 with a default of 200 stays 90.
          this.form.setValue({
            smaEnabled1: setup.enabled,
            smaPeriod1: setup.chosenPeriod || setup.defaultPeriod,
            smaEnabled2: setup.enabled2,
            smaPeriod2: setup.chosenPeriod2 || setup.defaultPeriod2,
          });
          this.loading$.set(false);
        },
        error: () => this.hasFailed.set(true),
      });
  }

  protected addComparison(): void {
    // Tells the search which securities the chart already has: the shown one first, then those
    // compared with it.
    const securityIds = [this.values().securityId, ...this.settings().compareSecurities.map(({ id }) => id)];
    this.modals.showModal<MarketIndex>('SECURITY_CHART_FIND_FOR_COMPARISON', {
      modalConfig: { componentProps: { securityIds } },
      onCloseCallback: (index) => {
        if (index) this.update({ compareSecurities: [...this.settings().compareSecurities, index] });
      },
    });
  }

  protected removeComparison(id: string): void {
    this.update({ compareSecurities: this.settings().compareSecurities.filter((each) => each.id !== id) });
  }

  protected chooseAccount(setting: AccountSetting): void {
    const selectedAccount = this.settings()[setting]?.accountNumber.publicId;
    this.modals.showModal<SecurityCustodyAccount>('SECURITY_CHART_BUY_SELL', {
      modalConfig: {
        componentProps: {
          custodyAccounts: this.custodyAccounts(),
          selectedAccount,
          securityType: this.securityType(),
        },
      },
      onCloseCallback: (account) => this.update({ [setting]: account }),
    });
  }

  protected clearAccount(setting: AccountSetting): void {
    this.update({ [setting]: undefined });
  }

  private update(change: Partial<ChartSettings>): void {
    this.settings.update((settings) => ({ ...settings, ...change }));
  }

  protected saveAndClose(): void {
    // A disabled length does not make the form invalid, so an empty field of an average that is
    // off doesn't block saving. The second check stops another press while a request is running.
    if (this.form.invalid || this.isSaving()) return;
    const { smaEnabled1, smaPeriod1, smaEnabled2, smaPeriod2 } = this.form.value;
    // The length of an average that is off is left out, so this request carries no value for it.
    // Spreading `false` or `null` adds nothing.
    const preferences: InvestmentPreferences = {
      [Key.graphSmaEnabled]: !!smaEnabled1,
      [Key.graphSmaEnabled2]: !!smaEnabled2,
      ...(smaEnabled1 && { [Key.graphSmaPeriod]: String(smaPeriod1) }),
      ...(smaEnabled2 && { [Key.graphSmaPeriod2]: String(smaPeriod2) }),
    };
    this.isSaving.set(true);
    this.preferences.saveSettings(preferences).subscribe({
      // `form.value` skips disabled controls, so the result has no length for an average that is
      // off.
      next: () => void this.modal.close({ ...this.form.value, ...this.settings() }),
      error: () => {
        this.toasts.showToast();
        void this.modal.close();
      },
    });
  }

  protected selectOnPhone({ target }: Event): void {
    // Selects the old number, so that typing replaces it.
    if (this.environment.isPlatform('ios', 'android')) (target as HTMLInputElement).select();
  }

  protected showFieldAboveKeyboard(): void {
    if (this.environment.isPlatform('ios', 'android'))
      this.document.activeElement?.scrollIntoView({ behavior: 'smooth', block: 'start', inline: 'nearest' });
  }

  /** Checks the length of an average only if the average is turned on. */
  private checkPeriods(): void {
    for (const { enabled, period, error } of this.averages) {
      // Turning a control on or off changes the value of the form. Without `emitEvent: false` this
      // would emit `valueChanges` again and call this method without end.
      if (enabled.value) period.enable({ emitEvent: false });
      else period.disable({ emitEvent: false });
      // The validators for `min` and `max` accept an empty field, so that yields `required`. A
      // disabled control has no errors, which clears the message.
      error.set(ERRORS.findLast((name) => period.hasError(name)));
    }
  }
}
