import { ChangeDetectionStrategy, Component, DestroyRef, inject, signal, ViewEncapsulation } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { KitButton, KitEmptyState, KitPage, KitPlaceholder, Overlays } from '@tx-q7700/kit';
import { Go } from '../../../core/contract';
import { ConsentTextComponent } from '../../pages/consent-text.component';
import {
  type Declaration,
  getAgreementText,
  selectAgreementText,
  selectHasAgreementError,
  selectSigningError,
  signingFailed,
} from '../contract';
import { NationalityAndTaxNavigationComponent } from '../elements/nationality-and-tax-navigation.component';
import { NationalityAndTaxNavigationService, NationalityAndTaxPage } from '../nationality-and-tax-navigation.service';
import { NationalityAndTaxSigningService } from '../nationality-and-tax-signing.service';

/** The agreement as the declaration makes it, to be read and signed. */
@Component({
  selector: 'tmq-nationality-and-tax-agreement',
  imports: [
    ConsentTextComponent,
    KitButton,
    KitEmptyState,
    KitPage,
    KitPlaceholder,
    NationalityAndTaxNavigationComponent,
    TranslatePipe,
  ],
  templateUrl: './agreement-document.component.html',
  styles: `
    .tmq-agreement-text {
      max-width: 38rem;
      overflow-wrap: anywhere;
    }
    .tmq-agreement-text :is(p, ul, ol, table) {
      margin-bottom: var(--kit-space-xs);
    }
    .tmq-agreement-text :is(h1, h2, h3, h4) {
      margin-block: var(--kit-space-m) var(--kit-space-xs);
    }
    .tmq-agreement-text :is(ul, ol) {
      padding-inline-start: 1.25em;
      list-style: revert;
    }
  `,
  // The text brings markup of its own.
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AgreementDocumentComponent {
  private readonly destroyRef = inject(DestroyRef);
  private readonly overlays = inject(Overlays);
  private readonly signing = inject(NationalityAndTaxSigningService);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);
  protected readonly navigation = inject(NationalityAndTaxNavigationService);

  protected readonly text = this.store.selectSignal(selectAgreementText);
  protected readonly hasAgreementError = this.store.selectSignal(selectHasAgreementError);
  protected readonly signingError = this.store.selectSignal(selectSigningError);
  protected readonly isApproving = signal(false);
  /** What the text on screen was made of. */
  private declaration!: Declaration;

  protected async onEnter(): Promise<void> {
    // The browser's "forward" leads here whatever was removed meanwhile.
    if (!(await this.signing.isSelectionValid()))
      return this.store.dispatch(Go.withUrl(NationalityAndTaxPage.SET_NATIONALITY, { replaceUrl: true }));
    const [nationalities, taxCountries] = await Promise.all([
      this.signing.getNationalities(),
      this.signing.getTaxCountries(),
    ]);
    this.declaration = { nationalities, taxCountries };
    this.store.dispatch(getAgreementText(this.declaration));
  }

  protected async approve(): Promise<void> {
    if (this.isApproving()) return;
    this.isApproving.set(true);
    if (await this.sign()) this.finish();
    this.isApproving.set(false);
  }

  private async sign(): Promise<boolean> {
    try {
      const { signId, signRequired } = await this.signing.prepareSignRequest(this.declaration);
      if (!signRequired) return true;
      if (this.destroyRef.destroyed) return false; // he went back by the browser
      const title = this.translate.instant('enrollment.nationality-and-tax.signing.title');
      return (await this.signing.userSigning(title, signId)) === 'completed';
    } catch {
      this.store.dispatch(signingFailed({ signingError: 'failed' }));
      return false;
    }
  }

  /** The receipt tells those who owe the bank a number that it will ask for it. */
  private finish(): void {
    if (this.declaration.taxCountries.some(({ noTin }) => noTin)) return this.navigation.goToReceiptPage();
    const message = this.translate.instant('enrollment.nationality-and-tax.signing.success-toast');
    this.overlays.showToast({ message, messageType: 'success' });
    this.navigation.leave();
  }
}
