/*
 * Chooses and loads the component for an item, then shows it in a modal. An item that may be
 * changed and has no external source goes to loadEditor, which picks by class type; otherwise the
 * read-only details are loaded. The service is a root singleton, so its loading flag holds for all
 * callers.
 */
import { inject, Injectable, type Type } from '@angular/core';
import { PressService } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { ClassTypeEnum, type WealthItem } from '../contract';

const HEIGHT = '1000px';

/** Opens an item of the overview. */
@Injectable({ providedIn: 'root' })
export class WealthItemEditorService {
  private readonly overlays = inject(Overlays);
  private readonly presses = inject(PressService);
  private isLoading = false;

  /** Opens the editor for an item that was entered by hand, or else the read-only details. */
  async open(wealthItem: WealthItem, isDebt: boolean, manipulationAllowed = true): Promise<void> {
    // A second press during loading is dropped, so only one modal opens. The flag is set before
    // the first await, which leaves no gap between check and set.
    if (this.isLoading) return;
    this.isLoading = true;
    try {
      const component = await this.presses.unlessCustomerLeft(
        manipulationAllowed && !wealthItem.externalSource
          ? loadEditor(wealthItem)
          : import('./read-only-wealth-item-details.component').then((m) => m.ReadOnlyWealthItemDetailsComponent),
      );
      if (!component) return;
      this.overlays.showModal({
        component,
        // A loan that has been paid off has the value 0, but it is still a debt.
        componentProps: { wealthItem, isDebt: isDebt || isMortgage(wealthItem), manipulationAllowed },
        customHeight: HEIGHT,
      });
    } finally {
      // Also runs after the early return and after a failed import; otherwise one failure would
      // block every later call.
      this.isLoading = false;
    }
  }
}

const isMortgage = ({ classType }: WealthItem) => classType === ClassTypeEnum.MORTGAGE_WEALTH_ITEM;

function loadEditor({ classType, includeExternalAppraisals }: WealthItem): Promise<Type<unknown>> {
  switch (classType) {
    case ClassTypeEnum.BUSINESS_WEALTH_ITEM:
      return import('./add-business-item.component').then((m) => m.AddBusinessItemComponent);
    case ClassTypeEnum.REAL_ESTATE_WEALTH_ITEM:
    // A mortgage shares the real estate editor, and open passes isDebt as true for it even if the
    // caller said false.
    case ClassTypeEnum.MORTGAGE_WEALTH_ITEM:
      return import('./add-real-estate-item.component').then((m) => m.AddRealEstateItemComponent);
    case ClassTypeEnum.VEHICLE_WEALTH_ITEM:
      return includeExternalAppraisals
        ? import('./add-remote-vehicle-item.component').then((m) => m.AddRemoteVehicleItemComponent)
        : import('./add-vehicle-item.component').then((m) => m.AddVehicleItemComponent);
    // Class types without a case above, such as ACCOUNT_WEALTH_ITEM, share this editor.
    default:
      return import('./add-described-item.component').then((m) => m.AddDescribedItemComponent);
  }
}
