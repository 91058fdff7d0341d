import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { OpsTogglingService, TelemetryService } from '@tx-q7700/corvelle-sdk';
import { KitSegments, KitTitle, ModalRef, type SegmentItem } from '@tx-q7700/kit';
import type { PickedAccount } from '../../../accounts';
import { FeatureKeys } from '../../../core/contract';
import type { PayBillAccount, PayBillDestination } from '../../bill/contract';
import { SelectPayBillDestinationComponent } from '../../bill/destination/select-pay-bill-destination.component';
import { selectedDestination, type SelectedDestination, type TransferDateType, TransferKind } from '../contract';
import {
  type ExternalAccountChoice,
  SelectDestinationExternalAccountComponent,
} from './select-destination-external-account.component';
import { SelectDestinationOwnAccountComponent } from './select-destination-own-account.component';

const TYPES: Record<TransferKind, string> = {
  [TransferKind.OWN_ACCOUNT]: 'transfer.select-destination.types.OWN_ACCOUNT',
  [TransferKind.EXTERNAL_ACCOUNT]: 'transfer.select-destination.types.EXTERNAL_ACCOUNT',
  [TransferKind.PAY_BILL]: 'transfer.select-destination.types.PAY_BILL',
};
const allTypes = Object.keys(TYPES) as TransferKind[];

/**
 * Lets the customer choose the destination: an own account, another account or a bill. Stores the choice and closes its
 * drawer.
 */
@Component({
  selector: 'tmq-select-destination',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    KitSegments,
    KitTitle,
    SelectDestinationExternalAccountComponent,
    SelectDestinationOwnAccountComponent,
    SelectPayBillDestinationComponent,
    TranslatePipe,
  ],
  host: { class: 'kit-stack' },
  // All three tabs stay rendered, so that half-typed input is kept when the customer switches between them.
  template: `
    <kit-title>{{ 'transfer.select-destination.title' | translate }}</kit-title>
    <kit-segments
      data-testid="destination-segments"
      [attr.aria-label]="'transfer.select-destination.title' | translate"
      [items]="segments()"
      [selectedIndex]="types().indexOf(activeType())"
      (segmentSelect)="onSegmentSelect($event)"
    />
    <tmq-select-destination-own-account
      [hidden]="activeType() !== 'OWN_ACCOUNT'"
      [model]="ownAccount()"
      [transferDateType]="transferDateType()"
      (accountClicked)="onSelectOwnAccount($event)"
    />
    <tmq-select-destination-external-account
      [hidden]="activeType() !== 'EXTERNAL_ACCOUNT'"
      [model]="externalAccount()"
      (saveButtonClicked)="onSaveExternalAccount($event)"
    />
    @if (types().includes('PAY_BILL')) {
      <tmq-select-pay-bill-destination
        [hidden]="activeType() !== 'PAY_BILL'"
        [activated]="activeType() === 'PAY_BILL'"
        (saveButtonClicked)="onSavePayBill($event)"
        (billTypeButtonClicked)="onSelectBillType($event)"
      />
    }
  `,
})
export class SelectDestinationComponent {
  private readonly modal = inject(ModalRef);
  private readonly store = inject(Store);
  private readonly telemetry = inject(TelemetryService);
  private readonly translate = inject(TranslateService);

  /** The destination that is already chosen. */
  readonly destinationModel = input<SelectedDestination | null>();
  readonly transferDateType = input<TransferDateType>('date');
  readonly initiallySelectedDestinationSegment = input<TransferKind>();
  /** The types of destinations to offer; all of them if undefined. */
  readonly supportedTypes = input<readonly TransferKind[]>();

  private readonly billNotice = toSignal(
    inject(OpsTogglingService).getOpsToggle(FeatureKeys.TransferAndPayBill_PayBillUnavailable),
  );
  protected readonly types = computed(() =>
    (this.supportedTypes() ?? allTypes).filter(
      (type) => type !== TransferKind.PAY_BILL || !this.billNotice()?.blocking,
    ),
  );
  protected readonly segments = computed(() =>
    this.types().map((id) => ({
      id,
      text: this.translate.instant(TYPES[id]) as string,
    })),
  );
  /** Starts with the type of the destination that is already chosen. */
  protected readonly activeType = linkedSignal((): TransferKind => {
    const wanted = [this.destinationModel()?.type, this.initiallySelectedDestinationSegment()];
    return wanted.find((type) => type && this.types().includes(type)) ?? this.types()[0]!;
  });
  protected readonly ownAccount = computed(() => this.modelOf(TransferKind.OWN_ACCOUNT));
  protected readonly externalAccount = computed(() => this.modelOf(TransferKind.EXTERNAL_ACCOUNT));

  protected onSegmentSelect({ id }: SegmentItem): void {
    this.activeType.set(id as TransferKind);
  }

  protected onSelectOwnAccount({ selectedAccount: account, selectedShadowAccount: part }: PickedAccount): void {
    const { regNo, accountNo, publicId, balance, currency } = account;
    const inCurrency = (amount: number) => ({ amount, currencyCode: currency });
    this.choose({
      type: TransferKind.OWN_ACCOUNT,
      regNo,
      accountNo,
      publicId,
      name: part?.name ?? account.name,
      balance: inCurrency(part?.balance ?? balance.balanceAccount ?? balance.availableBalance),
      ...(part
        ? { shadowAccountId: part.id, shadowAccountPublicId: part.publicId }
        : {
            disposalAmount: inCurrency(balance.availableBalance),
            showAmountAtDisposal: (account as PayBillAccount).showAmountAtDisposal,
          }),
    });
  }

  protected onSaveExternalAccount(account: ExternalAccountChoice): void {
    this.choose({ type: TransferKind.EXTERNAL_ACCOUNT, ...account });
  }

  protected onSavePayBill(payBill: PayBillDestination): void {
    this.choose({ type: TransferKind.PAY_BILL, payBill });
  }

  protected onSelectBillType(cardType: string): void {
    this.telemetry.trackUserAction({ type: 'cx2_transfer_select_bill_type', cardType });
  }

  private modelOf(type: TransferKind): SelectedDestination | undefined {
    const model = this.destinationModel();
    return model?.type === type ? model : undefined;
  }

  private choose(destination: SelectedDestination): void {
    this.store.dispatch(selectedDestination({ destination }));
    void this.modal.close();
  }
}
