/*
 * Presents the parts of a posting and, while one of them is a draft, takes the amount for it. A
 * draft is a part without an id: its presence switches on editing, and submitting looks it up
 * again. The parent owns both the list and the form control; this class reads them and reports
 * what the customer wants through its outputs. Effects set up in the constructor focus the amount
 * field and offer a hint about an uncertain category.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  type ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { type FormControl, ReactiveFormsModule } from '@angular/forms';
import { IonItemOption, IonItemOptions, IonItemSliding, Platform } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe, FeatureTogglingService } from '@tx-q7700/corvelle-sdk';
import {
  KitAvatar,
  KitButton,
  KitCard,
  KitFormField,
  KitIcon,
  KitInput,
  KitItem,
  LocaleNumberParser,
} from '@tx-q7700/kit';
import { MaxValueDirective, NumberInputDirective } from '../../../core';
import type { TransactionEntity } from '../../contract';
import { TransactionIconsService } from '../../list/transaction-icons.service';
import type { SplitTransaction } from '../contract';
import { TransactionDetailsHints } from '../hints/transaction-details-hints';
import { isPart } from '../selectors';
import { AmountSignDirective } from './amount-sign.directive';
import { ResizeInputDirective } from './resize-input.directive';
import { TransactionUncertainCategoryItemComponent } from './uncertain-category-item.component';

/** Shows a transaction's category, or the categories that its amount is split into. */
@Component({
  selector: 'tmq-transaction-category-card',
  imports: [
    AmountPipe,
    AmountSignDirective,
    IonItemOption,
    IonItemOptions,
    IonItemSliding,
    KitAvatar,
    KitButton,
    KitCard,
    KitFormField,
    KitIcon,
    KitInput,
    KitItem,
    MaxValueDirective,
    NumberInputDirective,
    ReactiveFormsModule,
    ResizeInputDirective,
    TransactionUncertainCategoryItemComponent,
    TranslatePipe,
  ],
  templateUrl: './transaction-category-card.component.html',
  styles: `
    .actions {
      display: flex;
      flex-wrap: wrap;
      gap: var(--kit-space-xs);
      margin-top: var(--kit-space-s);
    }
    ion-item-sliding {
      display: flex;
      align-items: center;
    }
    kit-item {
      flex: 1;
    }
    kit-item + button {
      flex: none;
      margin-inline: -16px 4px;
    }
    kit-form-field {
      max-width: 14rem;
      padding: var(--kit-space-xs) var(--kit-inset) 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionCategoryCardComponent {
  private readonly parser = inject(LocaleNumberParser);
  protected readonly isNative = inject(Platform).is('hybrid');
  /**
   * Undefined while no element marked `amount` is rendered, hence the optional access wherever it
   * is used.
   */
  private readonly amountField = viewChild<ElementRef<HTMLInputElement>>('amount');

  readonly splitTransactions = input.required<readonly TransactionEntity[]>();
  readonly splitFormControl = input.required<FormControl<string>>();
  /** Negative for an expense. */
  readonly maxSplitValue = input(0);
  readonly sectionHeaderElement = input<HTMLElement>();

  readonly changeCategory = output<TransactionEntity>();
  readonly uncertainCategoryConfirmed = output<TransactionEntity>();
  readonly splitClicked = output<TransactionEntity>();
  readonly splitTransactionSubmitted = output<SplitTransaction>();
  readonly removeTempSplit = output<void>();
  readonly deleteItemClicked = output<TransactionEntity>();
  readonly deleteAllSplitTransactionsClicked = output<readonly TransactionEntity[]>();

  protected readonly isPart = isPart;
  /**
   * Formatted by the parser that `submit` reads with, so that text and number follow the same
   * notation.
   */
  protected readonly initialSplitValue = this.parser.formatAsString(0);
  /**
   * An empty id counts as a draft just like a missing one.
   */
  protected readonly isEditing = computed(() => this.splitTransactions().some(({ id }) => !id));
  /**
   * Falls back to false whenever `isEditing` flips, so that the error of one draft is not still
   * there when the next one is opened.
   */
  protected readonly isAmountMissing = linkedSignal({ source: this.isEditing, computation: () => false });
  /**
   * Undefined until the feature service has answered, which `isUncertain` treats as switched off.
   */
  private readonly showsUncertain = toSignal(
    inject(FeatureTogglingService).isFeatureEnabled('transactions.category.uncertain.spending'),
  );
  /**
   * True only for an unsplit transaction. With two or more parts `second` is set and the result is
   * false, even if the first category is uncertain; an empty list gives false too.
   */
  protected readonly isUncertain = computed(() => {
    const [first, second] = this.splitTransactions();
    return !!this.showsUncertain() && !second && !!first?.category?.isUncertain;
  });

  constructor() {
    inject(TransactionIconsService); // registers the categories' icons
    // Runs again when the view query finds a new element, so the field gets the focus each time it
    // appears, not just the first time.
    effect(() => this.amountField()?.nativeElement.focus());
    const hints = inject(TransactionDetailsHints);
    // The flag and the inputs arrive after construction, so this waits as an effect until
    // `isUncertain` turns true. Signals that `offerUncertainCategory` reads also become
    // dependencies and can run it again.
    effect(() => this.isUncertain() && hints.offerUncertainCategory());
  }

  /** The phone's keyboard covers much of the screen, so scroll the section to the top. */
  protected onInputFocused(): void {
    if (this.isNative) this.sectionHeaderElement()?.scrollIntoView({ behavior: 'smooth' });
  }

  /**
   * Emits only if there is a draft and its amount is truthy. An amount of 0 therefore counts as
   * missing, as would NaN: nothing is emitted, the error is marked and the field gets the focus
   * back.
   */
  protected submit(): void {
    const splitTransaction = this.splitTransactions().find(({ id }) => !id);
    const amount = this.parser.parseFromString(this.splitFormControl().value);
    if (splitTransaction && amount) return this.splitTransactionSubmitted.emit({ amount, splitTransaction });
    this.isAmountMissing.set(true);
    this.amountField()?.nativeElement.focus();
  }
}
