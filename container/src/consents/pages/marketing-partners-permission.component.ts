/*
 * Lets the customer choose, save and withdraw his consent to marketing by partners. The loaded
 * record comes from the store, and a form with his answers is derived from it. Ticking a box
 * changes the form and reports to the store whether there are unsaved changes, which the guard of
 * this page relies on. Saving and withdrawing are dispatched as actions.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitFooter, KitPlaceholder, loadInView } from '@tx-q7700/kit';
import {
  GetMarketingPartners,
  getMarketingPartnersViewModel,
  SaveMarketingPartners,
  SetMarketingPartnersDirty,
  WithdrawMarketingPartners,
} from '../contract';
import { PermissionLoadErrorComponent } from '../generic/permission-load-error.component';
import { ConsentGivenCardComponent } from '../elements/consent-given-card.component';
import { ConsentPageComponent, isInSettings } from './consent-page.component';
import { ConsentQuestionsService } from './consent-questions.service';
import { MarketingForm } from './marketing-form';
import { MarketingSectionsComponent } from './marketing-sections.component';

const NO_CHANNEL = {
  title: 'enrollment.permissions.marketing-partners.no-channel.title',
  text: 'enrollment.permissions.marketing-partners.no-channel.text',
  buttonText: 'enrollment.permissions.marketing-partners.no-channel.buttonText',
};

const DELETION = {
  title: 'enrollment.permissions.marketing-partners.deletePermission.title',
  message: 'enrollment.permissions.marketing-partners.deletePermission.message',
  okButtonText: 'enrollment.permissions.marketing-partners.deletePermission.okButtonText',
  cancelButtonText: 'enrollment.permissions.marketing-partners.deletePermission.cancelButtonText',
};

/** The consent to marketing by the bank's partners. */
@Component({
  selector: 'tmq-marketing-partners-permission',
  imports: [
    ConsentGivenCardComponent,
    ConsentPageComponent,
    KitButton,
    KitFooter,
    KitPlaceholder,
    MarketingSectionsComponent,
    PermissionLoadErrorComponent,
    TranslatePipe,
  ],
  templateUrl: './marketing-partners-permission.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarketingPartnersPermissionComponent {
  private readonly questions = inject(ConsentQuestionsService);
  private readonly store = inject(Store);

  readonly settingsMode = isInSettings();
  protected readonly view = this.store.selectSignal(getMarketingPartnersViewModel);
  protected readonly record = computed(() => this.view().marketingPartners.marketingPartners);
  /**
   * There is no form until a record has arrived. A new record brings a new form, and answers not
   * saved by then are gone.
   */
  protected readonly form = computed(() => {
    const record = this.record();
    return record && new MarketingForm(record);
  });

  constructor() {
    this.markDirty(false); // the new form has no changes yet
    loadInView(() => this.getMarketingPartners());
  }

  protected getMarketingPartners(): void {
    this.store.dispatch(GetMarketingPartners());
  }

  protected onCheckedChange(id: string, checked: boolean): void {
    // Needs a loaded record. The form compares its answers with the initial ones, so a box ticked
    // and then cleared again counts as unchanged.
    this.markDirty(this.form()!.answer(id, checked));
  }

  protected submit(): void {
    const form = this.form()!;
    // At least one yes must be the customer's own. If the only yes belongs to an implicit
    // question, the alert appears and nothing is saved. A question whose `isImplicit` is undefined
    // counts as a real choice.
    if (!form.channels.some(({ value, isImplicit }) => value && isImplicit !== true)) {
      void this.questions.showNoChannelAlert(NO_CHANNEL);
      return;
    }
    // From here on the choices are being saved and no longer count as unsaved.
    this.markDirty(false);
    this.store.dispatch(
      SaveMarketingPartners({ permissionsV2: form.toPermissions(), redirectOnSuccess: !this.settingsMode }),
    );
  }

  protected async deletePermissions(): Promise<void> {
    // If the customer declines, nothing is dispatched and the consent stays as it is.
    if (await this.questions.confirmDeletion(DELETION))
      this.store.dispatch(WithdrawMarketingPartners({ redirectOnSuccess: !this.settingsMode }));
  }

  /**
   * `MarketingPartnersDeactivationService` reads this flag when the customer leaves the page in
   * the settings.
   */
  private markDirty(isDirty: boolean): void {
    this.store.dispatch(SetMarketingPartnersDirty({ isDirty }));
  }
}
