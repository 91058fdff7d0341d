/*
 * Decides whether the transfer modal may open, prepares its input and shows it. Both ways in first
 * pass the permission check and then the feature toggle, and stop quietly if either says no. A
 * single transfer takes its parameters from the caller, while a recurring one first has to fetch
 * the interval types, because the modal needs one preselected. Both then end in the same private
 * step, which loads the component on demand and waits until the modal is on the screen.
 */
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { OpsTogglingService, PressService } from '@tx-q7700/corvelle-sdk';
import type { ModalConfig } from '@tx-q7700/kit';
import { firstValueFrom, timeout } from 'rxjs';
import { TRANSFER_PERMISSION_CHECK } from '../../../consents/contract';
import { FeatureKeys } from '../../../core/contract';
import {
  type TransferAndPayBillParameters,
  type TransferIntervalOption,
  type TransferIntervalType,
  TransferKind,
  type TransferStringOverrides,
} from '../contract';
import { RecurringTransferIntervalTypesService } from '../transfer-gateway';
import { injectBusyPress } from './busy-press';
import { ConfirmationModalService } from './confirmation-modal.service';

const WIZARD_HEIGHT = '860px';
/** The timeout of a request that the modal can't open without. The customer can do nothing else meanwhile. */
const TIMEOUT_MS = 30_000;

/**
 * Opens the modal for transfers and bills, if the customer may transfer and the feature isn't blocked. All pages use
 * it.
 */
@Injectable({ providedIn: 'root' })
export class TransferAndPayBillModalService extends ConfirmationModalService {
  private readonly busy = injectBusyPress();
  private readonly intervalTypes = inject(RecurringTransferIntervalTypesService);
  private readonly opsToggles = inject(OpsTogglingService);
  private readonly permission = inject(TRANSFER_PERMISSION_CHECK);
  private readonly presses = inject(PressService);
  private readonly router = inject(Router);
  private readonly translate = inject(TranslateService);

  /** Resolves when the modal has opened, or when it is clear that it may not open. */
  async openTransferModal(parameters: TransferAndPayBillParameters): Promise<void> {
    if (!(await this.mayOpen(this.router.url, FeatureKeys.TransferAndPayBill))) return;
    // Bills have a toggle of their own on top of the general one, so a caller that starts on the
    // bill segment passes three checks: permission, transfers and bills. For other segments the
    // third is skipped.
    const isBill = parameters.initialValues?.initiallySelectedDestinationSegment === TransferKind.PAY_BILL;
    if (isBill && (await this.isClosed(FeatureKeys.TransferAndPayBill_PayBillUnavailable))) return;
    await this.show(parameters);
  }

  /** Opens the modal for a recurring transfer. */
  async openRecurringTransferModal(): Promise<void> {
    const featureKey = FeatureKeys.RecurringPayments_SetupRecurringTransferUnavailable;
    if (!(await this.mayOpen('/', featureKey))) return;
    // Without the limit a request that never answers would leave the customer waiting for good.
    // After 30 seconds the stream fails instead.
    const answer$ = this.intervalTypes.getIntervalTypes().pipe(timeout(TIMEOUT_MS));
    // A failure, a timeout and an empty stream all become undefined here, so the code below has
    // one case to handle and nothing is thrown to the caller.
    const reading = firstValueFrom(answer$).catch(() => undefined);
    const answer = await this.busy(reading);
    // An answer with an empty list is treated like no answer: there is nothing to preselect, so
    // the alert is shown and the modal stays closed.
    const first = answer?.intervalTypes.at(0);
    if (!first) return this.showUnableToStartRecurringTransferAlert();
    await this.show({
      transferDateType: 'interval',
      transferIntervalModel: {
        transferIntervalTypes: answer!.intervalTypes,
        selectedTransferIntervalType: first,
        selectedTransferIntervalOption: this.getSelectedIntervalOption(first),
        disabledDates: answer!.disabledDates,
      },
      stringOverrides: this.getRecurringTransferStringOverrides(),
    });
  }

  /** Loads the modal's code only when it is needed. */
  async getTransferModalConfig(componentProps: TransferAndPayBillParameters): Promise<ModalConfig> {
    // A static import would pull the component and what it depends on into the code of each page
    // that injects this service.
    const { TransferAndPaybillComponent } = await import('./transfer-and-paybill.component');
    return { flavor: 'modal', customHeight: WIZARD_HEIGHT, component: TransferAndPaybillComponent, componentProps };
  }

  getSelectedIntervalOption({ intervalOptions }: TransferIntervalType): TransferIntervalOption | undefined {
    // Undefined both for a type without options and for one with an empty list. Such a type has no
    // option to preselect.
    return intervalOptions?.at(0);
  }

  getRecurringTransferStringOverrides(): TransferStringOverrides {
    const translate = (key: string) => this.translate.instant(key) as string;
    return {
      title: translate('recurring-payments.transfer-details.recurring-transfer'),
      receipt: {
        successHeading: translate('recurring-payments.receipt.success-heading'),
        errorHeading: translate('recurring-payments.receipt.error-heading'),
        errorSubheading: translate('recurring-payments.receipt.error-subheading'),
      },
    };
  }

  showUnableToStartRecurringTransferAlert(): void {
    void this.overlays.showAlert({
      title: this.translate.instant('recurring-payments.overview.transfer.error.title') as string,
      okBtn: this.translate.instant('recurring-payments.overview.transfer.error.okBtn') as string,
    });
  }

  private async show(parameters: TransferAndPayBillParameters): Promise<void> {
    // The result may be empty, and then no modal is shown.
    const config = await this.busy(this.presses.unlessCustomerLeft(this.getTransferModalConfig(parameters)));
    // Waits for the opening and not for the closing, so the caller's promise doesn't hang while
    // the customer fills in the modal.
    if (config) await this.overlays.showModal(config).presented;
  }

  private async mayOpen(returnAddress: string, featureKey: FeatureKeys): Promise<boolean> {
    const answer = firstValueFrom(this.permission.createRedirectingTransferPermissionCheck(returnAddress));
    // An empty result counts as a refusal, just like false.
    const isAllowed = !!(await this.busy(this.presses.unlessCustomerLeft(answer)));
    // The toggle is asked after the permission, so a customer who may not transfer isn't also told
    // that the feature is blocked.
    return isAllowed && !(await this.isClosed(featureKey));
  }

  private async isClosed(featureKey: FeatureKeys): Promise<boolean> {
    return (await firstValueFrom(this.opsToggles.checkWithModal({ featureKey }))).blocking;
  }
}
