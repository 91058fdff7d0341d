/*
 * Lets the customer give, change, refuse or withdraw the consent to the bank's own marketing. The
 * record from the store becomes a form whose controls know which question is about electronic
 * messages and which about payments. Submitting checks the choices, may ask up to two follow-up
 * questions, writes the accepted ones into the form and then saves it. The dirty flag in the store
 * follows the form, so that the guard can ask before changes are lost.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { isBank1, isBank51 } from '@tx-q7700/config';
import { KitButton, KitFooter, KitPlaceholder, loadInView, Overlays } from '@tx-q7700/kit';
import { ENVIRONMENT } from '../../core/contract';
import {
  GetMarketing,
  getMarketingRejectionNote,
  getMarketingViewModel,
  type MarketingRecord,
  PermissionV2,
  SaveMarketing,
  SetMarketingDirty,
  WithdrawMarketing,
} from '../contract';
import { PermissionLoadErrorComponent } from '../generic/permission-load-error.component';
import { ConsentGivenCardComponent } from '../elements/consent-given-card.component';
import { ConsentPageComponent, isInSettings } from './consent-page.component';
import { ConsentQuestionsService } from './consent-questions.service';
import { ConsentTextComponent } from './consent-text.component';
import {
  ElectronicChannelControl,
  MarketingChannelControl,
  MarketingForm,
  PaymentsChannelControl,
} from './marketing-form';
import { MarketingSectionsComponent } from './marketing-sections.component';

const DELETION = {
  title: 'enrollment.permissions.marketing.callbackPermission.title',
  message: 'enrollment.permissions.marketing.callbackPermission.message',
  okButtonText: 'enrollment.permissions.marketing.callbackPermission.okButtonText',
  cancelButtonText: 'enrollment.permissions.marketing.callbackPermission.cancelButtonText',
};

const NO_CHANNEL = {
  title: 'enrollment.permissions.marketing.no-channel.title',
  text: 'enrollment.permissions.marketing.no-channel.text',
  buttonText: 'enrollment.permissions.marketing.no-channel.buttonText',
};

const WARN_PAYMENTS = {
  title: 'enrollment.permissions.marketing.warn-payments.title',
  text: 'enrollment.permissions.marketing.warn-payments.text',
  accept: 'enrollment.permissions.marketing.warn-payments.accept',
  cancel: 'enrollment.permissions.marketing.warn-payments.cancel',
};
const WARN_ELECTRONIC = {
  title: 'enrollment.permissions.marketing.warn-electronic.title',
  text: 'enrollment.permissions.marketing.warn-electronic.text',
  accept: 'enrollment.permissions.marketing.warn-electronic.accept',
  cancel: 'enrollment.permissions.marketing.warn-electronic.cancel',
};

/** The consent to marketing by the bank. The customer chooses how the bank may contact him. */
@Component({
  selector: 'tmq-marketing-permission',
  imports: [
    ConsentGivenCardComponent,
    ConsentPageComponent,
    ConsentTextComponent,
    KitButton,
    KitFooter,
    KitPlaceholder,
    MarketingSectionsComponent,
    PermissionLoadErrorComponent,
    TranslatePipe,
  ],
  templateUrl: './marketing-permission.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarketingPermissionV2Component {
  private readonly overlays = inject(Overlays);
  private readonly questions = inject(ConsentQuestionsService);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);
  private readonly bank = inject(ENVIRONMENT).bank;

  readonly settingsMode = isInSettings();
  protected readonly isKelvoraBank = isBank51(this.bank);
  /**
   * The selector is made for one bank, hence the call with its number.
   */
  protected readonly view = this.store.selectSignal(getMarketingViewModel(this.bank.bankNumber));
  private readonly rejectionNote = this.store.selectSignal(getMarketingRejectionNote);
  protected readonly record = computed(() => this.view().marketing.marketingV2);
  /** Each record that is loaded creates a new form. */
  protected readonly form = computed(() => {
    // While there is no record there is no form either. The methods that use `form()!` may
    // therefore run only after loading.
    const record = this.record();
    return record && this.buildMarketingForm(record);
  });

  constructor() {
    this.markDirty(false); // the new form has no changes yet
    loadInView(() => this.getMarketing());
  }

  protected getMarketing(): void {
    this.store.dispatch(GetMarketing());
  }

  protected onCheckedChange(id: string, checked: boolean): void {
    // Setting a box back to its first value resets the flag, as the form compares all answers with
    // the initial ones.
    this.markDirty(this.form()!.answer(id, checked));
  }

  protected async submit(): Promise<void> {
    // Comes first, so that a customer without a channel sees the alert and no follow-up questions.
    if (!this.ensureAtLeastOneChannelIsSelected()) return;
    const payments = this.getPaymentsControl();
    // Asked when the question exists and is still unanswered or refused. A no just leaves the
    // value false, and the submit goes on.
    if (payments && !payments.value) payments.setValue(await this.requestPaymentsPermission());
    // An empty title means there are no electronic messages to offer, and the question is left
    // out.
    const title = this.electronicPermissionTitle();
    if (!this.getElectronicControl()?.value && title && (await this.requestElectronicPermission(title)))
      this.getElectronicControl()?.setValue(true);
    // Reached after a refusal too: a no to the follow-up questions doesn't stop the save.
    this.persistMarketingPermission();
  }

  protected async callbackPermissions(): Promise<void> {
    if (await this.questions.confirmDeletion(DELETION)) this.withdraw();
  }

  protected async rejectMarketingPermissions(): Promise<void> {
    // The message is a note from the store, not a translation key, so this alert is built here and
    // not through `ask`.
    const isConfirmed = await this.overlays.showAlert({
      title: this.translate.instant('enrollment.permissions.marketing.skip.title'),
      message: this.rejectionNote(),
      okBtn: { text: this.translate.instant('enrollment.permissions.marketing.skip.accept'), isDestructive: true },
      cancelBtn: this.translate.instant('enrollment.permissions.marketing.skip.cancel'),
    });
    if (isConfirmed) this.withdraw();
  }

  private buildMarketingForm(record: MarketingRecord): MarketingForm {
    const { ELEKTRONISK, KONCERN } = PermissionV2.TypeEnum;
    return new MarketingForm(record, (permission) => {
      if (permission.type === ELEKTRONISK) return new ElectronicChannelControl(permission);
      // Payments get a question of their own at this bank alone, and only if `implicit` is exactly
      // false. With true, null or undefined the control is an ordinary one, so `submit` doesn't
      // ask about payments.
      if (this.isKelvoraBank && permission.type === KONCERN && permission.implicit === false)
        return new PaymentsChannelControl(permission);
      return new MarketingChannelControl(permission);
    });
  }

  private ensureAtLeastOneChannelIsSelected(): boolean {
    const hasPayments = !!this.getPaymentsControl();
    // Implicit answers don't count as a choice. Next to a payments question, number 3 doesn't
    // count either: with KONCERN empty and ELEKTRONISK (number 3) ticked, the result is false and
    // the alert appears.
    const isSelected = this.form()!.channels.some(
      ({ value, isImplicit, serialNumber }) => value && isImplicit !== true && !(hasPayments && serialNumber === 3),
    );
    // The alert isn't awaited. The method returns false at once, and `submit` stops while the
    // alert is still open.
    if (!isSelected) void this.questions.showNoChannelAlert(NO_CHANNEL);
    return isSelected;
  }

  private requestPaymentsPermission(): Promise<boolean> {
    return this.ask(WARN_PAYMENTS);
  }

  private requestElectronicPermission(title: string): Promise<boolean> {
    // The translations can use the title as it is or in lower case, for the middle of a sentence.
    return this.ask(WARN_ELECTRONIC, { title, titleLower: title.toLowerCase() });
  }

  /**
   * Resolves to true if the customer accepts. The values fill the placeholders in all four texts.
   */
  private ask(texts: typeof WARN_PAYMENTS, values?: object): Promise<boolean> {
    const text = (key: string): string => this.translate.instant(key, values);
    return this.overlays.showAlert({
      title: text(texts.title),
      message: text(texts.text),
      okBtn: text(texts.accept),
      cancelBtn: text(texts.cancel),
    });
  }

  private getPaymentsControl(): MarketingChannelControl | undefined {
    return this.form()!.channels.find(({ isPayments }) => isPayments);
  }

  private getElectronicControl(): MarketingChannelControl | undefined {
    // At bank 1 an electronic question counts only with number 3. At other banks the first
    // electronic one is taken. Undefined if none fits.
    return this.form()!.channels.find(
      ({ isElectronic, serialNumber }) => isElectronic && (!isBank1(this.bank) || serialNumber === 3),
    );
  }

  /** The bank's name for its electronic messages. Empty if the bank doesn't offer them. */
  private electronicPermissionTitle(): string {
    const offered = this.record()!
      .sections.flatMap(({ permissions }) => permissions)
      .find(({ type }) => type === PermissionV2.TypeEnum.ELEKTRONISK);
    // The name from the view model wins. If it is missing or empty, the title of the first
    // electronic question is used, and an empty string if there is none.
    return this.view().eletronicPermissionTitle || (offered?.title ?? '');
  }

  private persistMarketingPermission(): void {
    // The answers are read after the follow-up questions, so a yes given there is included.
    const permissionsV2 = this.form()!.toPermissions();
    // The choices count as saved from now on. A failed save sets the flag again, and the customer
    // can retry.
    this.markDirty(false);
    this.store.dispatch(SaveMarketing({ permissions: [], permissionsV2, redirectOnSuccess: !this.settingsMode }));
  }

  /** Afterwards the record is loaded again. It has no answers then, or is unchanged if the withdrawal has failed. */
  private withdraw(): void {
    this.store.dispatch(WithdrawMarketing({ redirectOnSuccess: !this.settingsMode }));
  }

  private markDirty(isDirty: boolean): void {
    this.store.dispatch(SetMarketingDirty({ isDirty }));
  }
}
