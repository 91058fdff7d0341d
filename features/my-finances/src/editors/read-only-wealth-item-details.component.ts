/*
 * Shows one item from the modal's props and sends a patch with the item as the manipulation
 * service holds it. The constructor hands the item to that service; the signals read back from it
 * tell whether anything has changed, which enables the button, and which item a click dispatches.
 * The amount and the disclaimer both depend on missingValue, so a pension without an amount gets a
 * dash together with its reason.
 */
import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountService, LongDatePipe } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitFooter, KitItem, KitTitle, ModalRef } from '@tx-q7700/kit';
import {
  getCategoryTitleKey,
  PensionUtil,
  ReadOnlyKeyValueComponent,
  WealthItemCompareUtil,
  WealthItemDisplayUtil,
  WealthItemModalHeaderComponent,
  WealthItemUpdatedAtByComponent,
  WealthSumUtil,
} from '../base';
import { ClassTypeEnum, selectWealthState, WealthActions } from '../contract';
import { ChangeOwnershipComponent } from './controls/change-ownership.component';
import { DisplayPropertiesComponent } from './controls/display-properties.component';
import type { EditorInput } from './editor-input';
import { injectItemChange } from './item-change';
import { WealthItemManipulationService } from './wealth-item-manipulation.service';

/**
 * The details of an item that the bank fetches, or that the user may not change. At most its category and its
 * exclusions can be edited.
 */
@Component({
  selector: 'my-finances-read-only-wealth-item-details',
  imports: [
    ChangeOwnershipComponent,
    DisplayPropertiesComponent,
    KitButton,
    KitCard,
    KitFooter,
    KitItem,
    KitTitle,
    LongDatePipe,
    ReadOnlyKeyValueComponent,
    TranslatePipe,
    WealthItemModalHeaderComponent,
    WealthItemUpdatedAtByComponent,
  ],
  templateUrl: './read-only-wealth-item-details.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReadOnlyWealthItemDetailsComponent {
  private readonly modal = inject(ModalRef);
  private readonly manipulation = inject(WealthItemManipulationService);
  private readonly amounts = inject(AmountService);
  private readonly change = injectItemChange();
  private readonly state = inject(Store).selectSignal(selectWealthState);
  protected readonly isSaving = computed(() => !!this.state().currentlyManipulatedWealthItem);

  /**
   * Fields are initialised from top to bottom, and those below read the props, so this must stay
   * above them. The cast is unchecked: whoever opens the modal has to pass wealthItem, isDebt and
   * manipulationAllowed.
   */
  private readonly input = this.modal.componentProps as EditorInput & { manipulationAllowed: boolean };
  protected readonly wealthItem = this.input.wealthItem;
  protected readonly isDebt = this.input.isDebt;
  protected readonly manipulationAllowed = this.input.manipulationAllowed;
  protected readonly isNonShareableBQMortgage =
    WealthItemDisplayUtil.isPartnerMortgage(this.wealthItem) && !!this.wealthItem.nonShareableMortgage;

  protected readonly headerText = getCategoryTitleKey(this.wealthItem.category);
  protected readonly valueDebtHeader = this.isDebt
    ? 'wealth.my-finances.add-item-modal.debt'
    : 'wealth.my-finances.add-item-modal.value';

  /** Translation key of the text that explains why a pension has no amount. */
  private readonly missingValue = computed(() => {
    const { classType, calculatedAsSavings } = this.wealthItem;
    if (classType !== ClassTypeEnum.PENSION_WEALTH_ITEM) return undefined;
    // This comes before the look at the messages: a pension that isn't calculated as savings gets
    // this text whatever the messages say.
    if (!calculatedAsSavings) return 'wealth.my-finances.details.no-savings';
    const { messages } = this.state().wealth;
    return PensionUtil.notPartialPension(this.wealthItem, messages)
      ? undefined
      : 'wealth.my-finances.details.partial-pension';
  });

  /**
   * The format '1.0-0' asks for at least one digit before the decimal point and none after it.
   */
  protected readonly valueText = computed(() =>
    this.missingValue()
      ? '–'
      : this.amounts.formatAmount(WealthSumUtil.getValue(this.wealthItem), {
          digitsInfo: '1.0-0',
          showCurrencyCode: 'showCurrencySymbol',
          currencyCodePosition: 'postfix',
        }),
  );
  /**
   * Without a value in the original currency this stays falsy and nothing is formatted.
   */
  protected readonly valueSubtitle =
    this.wealthItem.originalCurrencyValue &&
    this.amounts.formatAmount(this.wealthItem.originalCurrencyValue, {
      digitsInfo: '1.0-0',
      showCurrencyCode: 'alwaysShowCurrency',
    });
  protected readonly disclaimerText = computed(() => {
    const { showNextInstallmentDateInfo, nextInstallmentDate } = this.wealthItem;
    const isBeforeInstallment = showNextInstallmentDateInfo && nextInstallmentDate;
    // The reason for a missing amount wins over the installment text. A pension without savings
    // that also has a next installment date shows only 'no-savings'.
    return this.missingValue() ?? (isBeforeInstallment && 'wealth.my-finances.details.after-installment');
  });

  /**
   * With requireSync, toSignal throws unless the observable emits at once on subscription, so
   * changes() is never undefined for lack of a first emission.
   */
  private readonly changes = toSignal(this.manipulation.getChangesObservable(), { requireSync: true });
  protected readonly disableUpdateButton = computed(
    () => !WealthItemCompareUtil.compareProperties(this.changes()).length,
  );
  private readonly changedItem = toSignal(this.manipulation.getWealthItemUnderManipulationObservable());

  constructor() {
    // The setter runs now, while the component is created; the function it returns is what runs on
    // destroy.
    inject(DestroyRef).onDestroy(this.manipulation.setWealthItemUnderManipulation(this.wealthItem));
  }

  protected onUpdateButtonClicked(): void {
    // This signal has no requireSync and is undefined until the first emission, so a click before
    // that sends nothing.
    const item = this.changedItem();
    if (item) void this.change(WealthActions.patchWealthItem({ item }));
  }
}
