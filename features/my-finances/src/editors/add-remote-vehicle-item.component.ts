/*
 * Presents a car whose details come from a price lookup, and adds it as a vehicle item. The `car`
 * object takes the place of form controls: it starts from the lookup result in `newItem`, or is
 * replaced with data from a stored item. `getItem` turns it back into an item when a car is added.
 */
import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe, DateOnlyPipe } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitItem, Overlays } from '@tx-q7700/kit';
import { type PropertyChange, ReadOnlyKeyValueComponent } from '../base';
import { type CarValuation, ClassTypeEnum, type WealthItem } from '../contract';
import { WeaTelemetry } from '../live';
import { AddWealthItemComponent } from './add-wealth-item.component';
import { type EditedItem, WealthItemFormBase } from './wealth-item-form-base';

/**
 * A template can't read module constants, so the class exposes this one as `intro`.
 */
const INTRO = '../add-remote-vehicle-intro';

/** Shows a car with the data and the value from the car-price service. None of it can be edited. */
@Component({
  selector: 'my-finances-add-remote-vehicle-item',
  imports: [
    AddWealthItemComponent,
    AmountPipe,
    DateOnlyPipe,
    KitCard,
    KitItem,
    ReadOnlyKeyValueComponent,
    TranslatePipe,
  ],
  templateUrl: './add-remote-vehicle-item.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddRemoteVehicleItemComponent extends WealthItemFormBase implements OnInit {
  private readonly overlays = inject(Overlays);
  private readonly telemetry = inject(WeaTelemetry);
  protected readonly intro = INTRO;
  protected readonly usualCategory = 'VEHICLE';
  /**
   * A group without controls is valid, so it never holds back the add button.
   */
  protected readonly form = new FormGroup({});

  /**
   * Spreading a missing `carInfo` gives an empty object, so `car` can be read without a null
   * check. `populateInputFields` has to run after this initializer, which would otherwise
   * overwrite its result.
   */
  protected car: Partial<CarValuation> = { ...this.newItem.carInfo };

  override ngOnInit(): void {
    super.ngOnInit();
    // If this page was opened by its address, no car has been searched for yet.
    if (!this.wealthItem && !this.car.valuation) void this.overlays.navigateToModal('/add-remote-vehicle-intro');
  }

  /**
   * Without appraisals, the valuation and its date become undefined and the rest is still shown.
   */
  protected populateInputFields({ registrationNumber = '', makeAndModel, year, appraisals }: WealthItem): void {
    const { value: valuation, appraisalDate: valuationDate } = appraisals?.[0] ?? {};
    this.car = { licensePlateNumber: registrationNumber, makeAndModel, year, valuation, valuationDate };
  }

  protected getChanges(): PropertyChange[] {
    return [];
  }

  /**
   * A stored item is returned as it is, the same object and not a copy. For a new car without a
   * valuation, `appraisals` is undefined and not a list with an empty entry.
   */
  protected getItem(): EditedItem {
    if (this.wealthItem) return this.wealthItem;
    const { licensePlateNumber: registrationNumber, makeAndModel, year, valuation, valuationDate } = this.car;
    return {
      classType: ClassTypeEnum.VEHICLE_WEALTH_ITEM,
      includeExternalAppraisals: true,
      description: makeAndModel,
      makeAndModel,
      year,
      registrationNumber,
      appraisals: valuation && [{ value: valuation, appraisalType: 'BILPRISER', appraisalDate: valuationDate }],
    };
  }

  /**
   * The click is logged first, so it is recorded whatever becomes of the add.
   */
  protected addRemoteVehicle(): void {
    this.telemetry.logAction('add_remote_vehicle_clicked');
    this.onAddButtonClicked();
  }
}
