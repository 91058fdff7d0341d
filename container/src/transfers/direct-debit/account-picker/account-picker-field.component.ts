import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  forwardRef,
  inject,
  input,
  output,
  signal,
  untracked,
} from '@angular/core';
import { type ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';
import { KitFormField, KitIcon, KitInput, KitSpinner, type ModalRef, Overlays } from '@tx-q7700/kit';
import type { PickedAccount, PickerAccount } from '../../../accounts';
import type { AgreementOwner } from '../../recurring/contract';
import { BsAccountPickerEmptyStateComponent } from './bs-account-picker-empty-state.component';
import { BsAccountPickerModalComponent } from './bs-account-picker-modal.component';

/** The account that a new agreement will be paid from. */
export interface ChosenAccount {
  readonly regNo: string;
  readonly accountNo: string;
  readonly ownerRef?: number | string;
  readonly name: string;
  readonly publicId: string;
  /** The chosen shadow account, if any. */
  readonly shadowAccountId?: string;
  readonly shadowAccountName?: string;
}
/** The account that an existing agreement is paid from. */
export interface PresentAccount {
  readonly displayName: string;
  readonly selectedAccount: Pick<ChosenAccount, 'regNo' | 'accountNo' | 'name'>;
  readonly selectedShadowAccount: { readonly id?: string; readonly name?: string };
}

/** The account that the customer has picked. It is chosen only when the page calls `closeAccountPicker`. */
export interface AccountSelection {
  readonly selected: PickerAccount;
  readonly selectedShadowAccount?: PickedAccount['selectedShadowAccount'];
  /** Resolves to false if the customer has already closed the picker, which cancels the choice. */
  closeAccountPicker(): Promise<boolean>;
  /** Asks which owner the agreement is for. Resolves to false if the customer doesn't choose one. */
  showOwners(owners: readonly AgreementOwner[]): Promise<boolean>;
}

/** Shows the account that pays, and lets the customer pick another one. */
@Component({
  selector: 'tmq-account-picker-field',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitFormField, KitIcon, KitInput, KitSpinner],
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => AccountPickerFieldComponent), multi: true }],
  template: `
    <kit-form-field
      [label]="label()"
      [hasError]="accountsLoadError()"
      [message]="accountsLoadError() ? accountsLoadErrorTitle() : ''"
    >
      <input
        kitInput
        readonly
        aria-haspopup="dialog"
        [attr.aria-label]="label() ? null : modalTitle()"
        [placeholder]="buttonText()"
        [value]="displayName()"
        [disabled]="disable()"
        (click)="open()"
        (blur)="onBlur()"
      />
      @if (disable()) {
        <!-- No icon, because nothing can be chosen. -->
      } @else if (accounts() || accountsLoadError()) {
        <kit-icon slot="suffix" [name]="type() === 'edit' ? 'edit' : 'arrow-more'" />
      } @else {
        <kit-spinner slot="suffix" size="xs" />
      }
    </kit-form-field>
  `,
  styles: `
    :host {
      display: block;
    }
    input:enabled {
      cursor: pointer;
    }
  `,
})
export class AccountPickerFieldComponent implements ControlValueAccessor {
  private readonly overlays = inject(Overlays);

  readonly label = input('');
  /** With "edit" the field keeps its value: the page updates it after the bank has saved the change. */
  readonly type = input<'create' | 'edit'>('create');
  readonly modalTitle = input('');
  readonly buttonText = input('');
  readonly actionSheetHeader = input('');
  readonly actionSheetCancelButtonText = input('');
  /** Undefined while they are loading. */
  readonly accounts = input<readonly PickerAccount[]>();
  readonly accountsLoadError = input(false, { transform: booleanAttribute });
  readonly accountsLoadErrorTitle = input('');
  readonly accountsLoadErrorSubtitle = input('');
  readonly accountsLoadErrorButtonText = input('');
  readonly disable = input(false, { transform: booleanAttribute });
  readonly selectAccount = output<AccountSelection>();
  /** The customer has closed the error message, so the accounts can be loaded again. */
  readonly retry = output();

  private readonly value = signal<ChosenAccount | PresentAccount | null>(null);
  protected readonly displayName = computed(() => {
    const value = this.value();
    if (!value) return '';
    return 'displayName' in value
      ? value.displayName
      : [value.name, value.shadowAccountName].filter(Boolean).join(' - ');
  });
  /** True while the page checks the picked account. */
  private readonly isWaiting = signal(false);
  /** The customer pressed before the accounts were loaded. The picker opens when they are. */
  private readonly isWanted = signal(false);
  private isOpen = false;

  constructor() {
    effect(() => {
      if (this.isWanted() && (this.accounts() || this.accountsLoadError())) untracked(() => this.open());
    });
  }

  protected onBlur(): void {
    this.isWanted.set(false);
    this.onTouched();
  }

  protected async open(): Promise<void> {
    if (this.isOpen || this.disable()) return;
    const accounts = this.accounts();
    this.isWanted.set(!accounts && !this.accountsLoadError());
    if (this.isWanted()) return;
    this.isOpen = true;
    await (accounts ? this.showAccounts(accounts) : this.showFailure());
    this.isOpen = false;
  }

  private async showFailure(): Promise<void> {
    await this.overlays.showModal({
      flavor: 'drawer',
      component: BsAccountPickerEmptyStateComponent,
      componentProps: { subtitle: this.accountsLoadErrorSubtitle(), buttonText: this.accountsLoadErrorButtonText() },
    }).closed;
    this.retry.emit();
  }

  private async showAccounts(accounts: readonly PickerAccount[]): Promise<void> {
    const modal: ModalRef = this.overlays.showModal({
      flavor: 'drawer',
      size: 'full-height',
      component: BsAccountPickerModalComponent,
      componentProps: {
        title: this.modalTitle(),
        accounts: this.mark(accounts),
        isWaiting: this.isWaiting,
        select: (picked: PickedAccount) => this.offer(picked, modal),
      },
    });
    await modal.closed;
    this.isWaiting.set(false);
  }

  private offer({ selectedAccount, selectedShadowAccount }: PickedAccount, modal: ModalRef): void {
    let isGone = false;
    void modal.willClose.then(() => (isGone = true));
    let ownerRef: number | string | undefined = selectedAccount.ownerRef;
    this.isWaiting.set(true);
    this.selectAccount.emit({
      selected: selectedAccount,
      selectedShadowAccount,
      closeAccountPicker: async () => {
        if (isGone) return false;
        if (this.type() === 'create')
          this.choose({
            regNo: selectedAccount.regNo ?? '',
            accountNo: selectedAccount.accountNo ?? '',
            ownerRef,
            name: selectedAccount.name,
            publicId: selectedAccount.publicId ?? '',
            shadowAccountId: selectedShadowAccount?.id,
            shadowAccountName: selectedShadowAccount?.name,
          });
        await modal.close();
        return true;
      },
      showOwners: async (owners) => {
        if (isGone) return false;
        const owner = await this.overlays.showActionSheet({
          header: this.actionSheetHeader(),
          items: owners.map(({ refNo, name }) => ({ id: `${refNo}`, text: name, refNo })),
          cancelBtn: this.actionSheetCancelButtonText(),
        });
        if (owner) ownerRef = owner.refNo;
        else this.isWaiting.set(false);
        return !!owner && !isGone;
      },
    });
  }

  /** Marks the account that pays now. */
  private mark(accounts: readonly PickerAccount[]): PickerAccount[] {
    const value = this.value();
    const present = value && 'displayName' in value ? value.selectedAccount : value;
    const partId = value && 'displayName' in value ? value.selectedShadowAccount.id : value?.shadowAccountId;
    return accounts.map((account) => {
      const isIt = account.regNo === present?.regNo && account.accountNo === present?.accountNo;
      return {
        ...account,
        selected: isIt && !partId,
        shadowAccounts: account.shadowAccounts?.map((part) => ({ ...part, selected: isIt && part.id === partId })),
      };
    });
  }

  // --- As a form control ---------------------------------------------------------------------------------------------

  private onChange: (value: ChosenAccount) => void = () => undefined;
  private onTouched: () => void = () => undefined;

  private choose(value: ChosenAccount): void {
    this.value.set(value);
    this.onChange(value);
  }

  writeValue(value: ChosenAccount | PresentAccount | null): void {
    this.value.set(value);
  }

  registerOnChange(onChange: (value: ChosenAccount) => void): void {
    this.onChange = onChange;
  }

  registerOnTouched(onTouched: () => void): void {
    this.onTouched = onTouched;
  }
}
