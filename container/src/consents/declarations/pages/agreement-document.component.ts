import { ChangeDetectionStrategy, Component, inject, signal, ViewEncapsulation } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { isRefused, Orders } from '@tx-q7700/corvelle-sdk';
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

/** Shows the agreement that is made from the declaration, and lets the customer sign it. */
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
  // The styles must also apply to the bank's own HTML.
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AgreementDocumentComponent {
  private readonly orders = inject(Orders);
  private readonly overlays = inject(Overlays);
  private readonly signing = inject(NationalityAndTaxSigningService);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);
  protected readonly navigation = inject(NationalityAndTaxNavigationService);

  protected readonly text = this.store.selectSignal(selectAgreementText);
  protected readonly hasAgreementError = this.store.selectSignal(selectHasAgreementError);
  protected readonly signingError = this.store.selectSignal(selectSigningError);
  protected readonly isApproving = signal(false);
  /** The declaration from which the text on the screen was made. */
  private declaration!: Declaration;

  protected async onEnter(): Promise<void> {
    // The browser's "forward" can open this page after the countries have been removed.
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
    this.isApproving.set(true);
    const { declaration } = this;
    const name = this.translate.instant('enrollment.nationality-and-tax.signing.order') as string;
    const { outcome, error, wasShownElsewhere, wasBinding } = await this.orders.place(
      { name, about: 'declaration', change: declaration },
      async ({ prepare, sign }) => {
        const { signId, signRequired } = await prepare(this.signing.prepareSignRequest(declaration));
        const title = this.translate.instant('enrollment.nationality-and-tax.signing.title') as string;
        if (signRequired !== false) await sign({ title, signId });
      },
    );
    this.isApproving.set(false);
    if (outcome === 'refused' || outcome === 'unknown') {
      // If no signature is needed, the bank accepts the declaration at once. If its answer is lost, the declaration may
      // have been accepted.
      const isRefusal = outcome === 'refused' && (wasBinding || isRefused(error));
      this.store.dispatch(signingFailed({ signingError: isRefusal ? 'failed' : 'outcome-unknown' }));
    }
    if (outcome === 'done' && !wasShownElsewhere) this.finish();
  }

  /** If a taxpayer number is missing, the receipt tells the customer that the bank will ask for it. */
  private finish(): void {
    if (this.declaration.taxCountries.some(({ noTin }) => noTin)) return this.navigation.goToReceiptPage();
    const message = this.translate.instant('enrollment.nationality-and-tax.signing.success-toast');
    this.overlays.showToast({ message, messageType: 'success' });
    this.navigation.leave();
  }
}
