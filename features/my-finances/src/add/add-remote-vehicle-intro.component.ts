/*
 * Lets the customer look up a car by its registration number. A search asks the gateway for a
 * valuation: for a car with a value the next modal opens, with the car in the shared new item,
 * while a failed request or a car without a value shows the error. The customer can also go on to
 * the form for manual entry, which takes along the number and, if known, the description.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import {
  KitButton,
  KitFooter,
  KitFormField,
  KitIcon,
  KitInput,
  KitLoadingOverlay,
  KitNext,
  KitTitle,
  Overlays,
} from '@tx-q7700/kit';
import { SubscriptionBaseComponent, WealthItemModalHeaderComponent } from '../base';
import { type CarValuation, NEW_WEALTH_ITEM } from '../contract';
import { WeaTelemetry } from '../live';
import { WealthBffService } from '../store';
import { AddItemService } from './add-item.service';

/** Finds a car and its value by the registration number. */
@Component({
  selector: 'my-finances-add-remote-vehicle-intro',
  imports: [
    KitButton,
    KitFooter,
    KitFormField,
    KitIcon,
    KitInput,
    KitLoadingOverlay,
    KitNext,
    KitTitle,
    RouterOutlet,
    TranslatePipe,
    WealthItemModalHeaderComponent,
  ],
  styles: `
    .search {
      display: grid;
      gap: 12px;
    }
    .search > button {
      justify-self: start;
    }
  `,
  templateUrl: './add-remote-vehicle-intro.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddRemoteVehicleIntroComponent extends SubscriptionBaseComponent {
  private readonly gateway = inject(WealthBffService);
  private readonly telemetry = inject(WeaTelemetry);
  private readonly overlays = inject(Overlays);
  private readonly addition = inject(AddItemService);
  private readonly newItem = inject(NEW_WEALTH_ITEM);

  protected readonly errorMessage = inject(TranslateService).instant(
    'wealth.my-finances.add-vehicle-modal.remote-search-error-message',
  ) as string;
  protected readonly registrationNumber = signal('');
  protected readonly isLoading = signal(false);
  protected readonly hasError = signal(false);
  /** True while the found car is shown in place of the search form. */
  protected readonly isFound = signal(false);
  /** The description of a car that was found without a value; the form for manual entry is filled in with it. */
  private carDescription?: string;

  protected regNumberChanged(field: HTMLInputElement): void {
    // Setting value moves the caret to the end, so its place is put back; otherwise a letter typed
    // in the middle would throw the customer to the end.
    const { selectionStart } = field;
    field.value = field.value.toUpperCase();
    field.setSelectionRange(selectionStart, selectionStart);
    this.registrationNumber.set(field.value);
    this.hasError.set(false);
    // The description belongs to the number searched before, not to the one now in the field.
    this.carDescription = undefined;
  }

  protected searchRegistrationNumberClicked(): void {
    // 'EK 41 207' is sent as 'EK41207'.
    const registrationNumber = this.registrationNumber().replace(/\s/g, '');
    if (!registrationNumber || this.isLoading()) return;
    this.isLoading.set(true);
    this.telemetry.logAction('search_registration_number_clicked');
    this.subscriptions.push(
      this.gateway.getCarValuation(registrationNumber).subscribe({
        next: (car) => this.take(car),
        error: () => this.fail(),
      }),
    );
  }

  protected fillOutManual(): void {
    this.telemetry.logAction('add_manual_vehicle_clicked');
    const licensePlateNumber = this.registrationNumber();
    // Replaces whatever a search left in the item. An empty number or description is left out
    // instead of being stored as an empty or undefined field.
    this.newItem.carInfo = {
      ...(licensePlateNumber && { licensePlateNumber }),
      ...(this.carDescription && { description: this.carDescription }),
    };
    void this.overlays.navigateToModal('/add-vehicle-item');
  }

  protected onBackButtonClick(): void {
    // Opens the menu on its values, the side from which this screen is reached.
    void this.addition.openMenu();
  }

  private take(car: CarValuation): void {
    this.newItem.carInfo = car;
    // An amount of 0 counts as no value too, so such a car is entered by hand.
    if (car.valuation?.amount) {
      void this.overlays.navigateToModal('/add-remote-vehicle');
      return;
    }
    this.carDescription = car.description;
    this.fail();
  }

  private fail(): void {
    this.hasError.set(true);
    this.isLoading.set(false);
  }
}
