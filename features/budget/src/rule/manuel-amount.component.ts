import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  LOCALE_ID,
  signal,
  viewChild,
  type OnInit,
} from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { IonRadioGroup, IonToggle, Platform } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe, formatMonth, KEYBOARD_PLUGIN } from '@tx-q7700/corvelle-sdk';
import {
  AmountInputComponent,
  KitButton,
  KitCard,
  KitFooter,
  KitIcon,
  KitItem,
  KitOption,
  KitPage,
  ModalRef,
  Overlays,
} from '@tx-q7700/kit';
import type { Amount } from '../contract';
import { AmountSign, type ManualAmountEntry, repeatAmount, RepeatFrequency } from './manual-amount';

const STEP = 10;

/** A modal for the customer's own amount of a month, and of those that repeat it; whoever opened it gets all months. */
@Component({
  selector: 'app-manuel-amount',
  imports: [
    AmountInputComponent,
    AmountPipe,
    IonRadioGroup,
    IonToggle,
    KitButton,
    KitCard,
    KitFooter,
    KitIcon,
    KitItem,
    KitOption,
    KitPage,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  styles: `
    app-select-amount {
      justify-content: center;
    }
    .ok {
      margin-inline-start: auto;
    }
  `,
  templateUrl: './manuel-amount.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ManuelAmountComponent implements OnInit {
  private readonly locale = inject(LOCALE_ID);
  private readonly overlays = inject(Overlays);
  private readonly field = viewChild.required(AmountInputComponent);

  readonly categoryTypeSign = input.required<AmountSign>();
  /** The edited month's place in `entryData`. */
  readonly selectedIndex = input.required<number>();
  readonly budgetValue = input.required<Amount>();
  readonly entryData = input.required<readonly ManualAmountEntry[]>();
  readonly year = input.required<number>();
  /** 1 to 12. */
  readonly month = input.required<number>();
  /** What the same month of the year before has shown. */
  readonly spendValue = input.required<Amount>();

  protected readonly form = new FormGroup({ amount: new FormControl(0, { nonNullable: true }) });
  protected readonly frequency = signal(RepeatFrequency.ANNUALLY);
  protected readonly frequencies = [
    { value: RepeatFrequency.MONTHLY, text: 'micro.budget.rule-details.manual-amount.monthly' },
    { value: RepeatFrequency.BIMONTHLY, text: 'micro.budget.rule-details.manual-amount.bimonthly' },
    { value: RepeatFrequency.QUARTERLY, text: 'micro.budget.rule-details.manual-amount.quarterly' },
    { value: RepeatFrequency.BIANNUALLY, text: 'micro.budget.rule-details.manual-amount.biannually' },
  ];
  protected readonly never = RepeatFrequency.ANNUALLY;
  protected readonly monthly = RepeatFrequency.MONTHLY;

  protected readonly title = computed(() => formatMonth(new Date(this.year(), this.month() - 1), this.locale));
  protected readonly isNegative = computed(() => this.categoryTypeSign() === AmountSign.negative);
  protected readonly currency = computed(() => {
    const { currencyCode } = this.budgetValue();
    return currencyCode && currencyCode !== 'DKK' ? currencyCode : 'kr.';
  });
  protected readonly lastYear = computed(() => {
    const { amount } = this.spendValue();
    const isUsual = amount === 0 || Math.sign(amount) === Number(this.categoryTypeSign());
    return { sign: isUsual ? '' : amount < 0 ? '-' : '+', amount: Math.abs(amount) };
  });

  constructor() {
    const platform = inject(Platform);
    if (platform.is('hybrid') && platform.is('ios'))
      void inject(KEYBOARD_PLUGIN)
        .setAccessoryBarVisible({ isVisible: false })
        .catch(() => undefined);
    const modal = inject(ModalRef);
    afterNextRender(() => void modal.presented.then(() => this.field().setFocus()));
  }

  ngOnInit(): void {
    this.form.setValue({ amount: Math.abs(this.budgetValue().amount) });
  }

  /** To the next whole ten. */
  protected add(): void {
    this.changeBy(STEP);
  }

  protected remove(): void {
    this.changeBy(-STEP);
  }

  protected confirm(): void {
    const edited = { index: this.selectedIndex(), amount: this.form.getRawValue().amount, frequency: this.frequency() };
    void this.overlays.closeTopmost(repeatAmount(this.entryData(), this.categoryTypeSign(), edited));
  }

  private changeBy(step: number): void {
    this.field().setFocus();
    const { amount } = this.form.getRawValue();
    if (step > 0 || amount > 0) this.form.setValue({ amount: Math.floor(amount / step) * step + step });
  }
}
