import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  contentChild,
  inject,
  input,
  type OnInit,
  output,
  signal,
} from '@angular/core';
import { FormControl } from '@angular/forms';
import { IonRadioGroup, IonToggle, Platform } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import {
  AmountInputComponent,
  KitButton,
  KitCard,
  KitFooter,
  KitIcon,
  KitItem,
  KitOption,
  ModalRef,
} from '@tx-q7700/kit';
import { type Amount, AmountPipe } from '../formats/amount';
import { KEYBOARD_PLUGIN } from '../tokens/native-plugins';

const STEP = 10;
const frequencies = ['MONTHLY', 'BIMONTHLY', 'QUARTERLY', 'BIANNUALLY'] as const;
/** "Once a year" means "not repeated", because a budget has only twelve months. */
const NEVER = 'ANNUALLY';

export interface MonthAmount {
  /** Always positive. */
  readonly amount: number;
  readonly frequency: (typeof frequencies)[number] | typeof NEVER;
}

/** The content of a modal: the customer enters the amount of a month, and may repeat it in the following months. */
@Component({
  selector: 'cvx-month-amount',
  imports: [
    AmountPipe,
    IonRadioGroup,
    IonToggle,
    KitButton,
    KitCard,
    KitFooter,
    KitIcon,
    KitItem,
    KitOption,
    TranslatePipe,
  ],
  templateUrl: './month-amount.component.html',
  styles: `
    .field {
      display: grid;
      justify-items: center;
    }
    .ok {
      margin-inline-start: auto;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MonthAmountComponent implements OnInit {
  private readonly field = contentChild.required(AmountInputComponent);

  readonly budgetValue = input.required<Amount>();
  /** The amount of the same month last year. */
  readonly spendValue = input.required<Pick<Amount, 'amount'>>();
  /** The sign of the category's amounts: -1 for expenses. */
  readonly sign = input.required<number>();
  /** Translation keys. */
  readonly texts = input.required<Readonly<Record<'lastYear' | 'repeat' | (typeof frequencies)[number], string>>>();
  readonly confirmed = output<MonthAmount>();

  /** The field inside this component reads `amount` and `currency`. */
  readonly amount = new FormControl(0, { nonNullable: true });
  protected readonly frequency = signal<MonthAmount['frequency']>(NEVER);
  protected readonly frequencies = frequencies;
  protected readonly never = NEVER;

  readonly currency = computed(() => {
    const { currencyCode } = this.budgetValue();
    return currencyCode && currencyCode !== 'DKK' ? currencyCode : 'kr.';
  });
  protected readonly lastYear = computed(() => {
    const { amount } = this.spendValue();
    const isUsual = !amount || Math.sign(amount) === this.sign();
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
    this.amount.setValue(Math.abs(this.budgetValue().amount));
  }

  /** Goes to the next multiple of ten. */
  protected add(): void {
    this.changeBy(STEP);
  }

  protected remove(): void {
    this.changeBy(-STEP);
  }

  protected confirm(): void {
    this.confirmed.emit({ amount: this.amount.value, frequency: this.frequency() });
  }

  private changeBy(step: number): void {
    this.field().setFocus();
    const { value } = this.amount;
    if (step > 0 || value > 0) this.amount.setValue(Math.floor(value / step) * step + step);
  }
}
