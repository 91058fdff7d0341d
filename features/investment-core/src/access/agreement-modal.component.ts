/*
 * Loads one agreement, decides whether its text can be shown well enough to be accepted, and lets
 * the customer accept it or end it. Both changes go through `change`, which places an order and
 * reports success as a boolean. Accepting closes the modal with a result, while ending the
 * agreement keeps it open and loads the new state. `isLoading` and `hasFailed` are shared by
 * loading and changing, so the order in which they are set matters. The caller learns the result
 * through `callback` once the modal has closed.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  type OnInit,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AmountPipe, ApiAcquisitionService, LongDatePipe, Orders } from '@tx-q7700/corvelle-sdk';
import {
  KitButton,
  KitCard,
  KitFooter,
  KitIcon,
  KitItem,
  KitLoadingOverlay,
  KitTitle,
  ModalRef,
  Overlays,
} from '@tx-q7700/kit';
import { finalize, map, type Observable, take } from 'rxjs';
import type { AgreementDetails, AgreementSection } from '../contract';
import { openInBrowser, ToastHelperService } from '../shell';
import { TradeSetupService } from '../gateway';
import { FailedLoadingComponent } from '../kit';
import { agreementTextsOf } from './agreement-texts';

/** The visible content of a section. Empty for the title, and for types that the app doesn't know. */
const contentOf = ({ type, text, items, rows }: AgreementSection) =>
  ({ TITLE: '', BODY_TEXT: text, HEADER: text, INNER_LIST: items?.length, INNER_TABLE: rows?.length })[type];
/** The customer can accept the agreement only if its text, lists and tables can be shown. */
const isReadable = ({ agreementText }: AgreementDetails) =>
  agreementText.some(contentOf) &&
  agreementText.every((section) => !/^INNER_/.test(section.type) || contentOf(section) !== undefined);

/** Shows an agreement that the customer can accept. Opened from the settings, he can also end it. */
@Component({
  selector: 'cx3-agreement-modal',
  imports: [
    FailedLoadingComponent,
    AmountPipe,
    KitButton,
    KitCard,
    KitFooter,
    KitIcon,
    KitItem,
    KitLoadingOverlay,
    KitTitle,
    LongDatePipe,
    TranslatePipe,
  ],
  templateUrl: './agreement-modal.component.html',
  styles: `
    .text {
      display: grid;
      gap: var(--kit-space-s);
    }
    .text h3 {
      margin-block-start: var(--kit-space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AgreementModalComponent implements OnInit {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly lifetime = inject(DestroyRef);
  private readonly modal = inject<ModalRef<{ agreementAccepted: boolean }>>(ModalRef);
  private readonly orders = inject(Orders);
  private readonly overlays = inject(Overlays);
  private readonly toasts = inject(ToastHelperService);
  private readonly tradeSetup = inject(TradeSetupService);
  private readonly translate = inject(TranslateService);

  readonly agreementType = input.required<string>();
  readonly settingsMode = input(false);
  /** Called once after the modal has closed. True if the customer has accepted. */
  readonly callback = input<(isAccepted: boolean) => void>();

  protected readonly agreement = signal<AgreementDetails | undefined>(undefined);
  protected readonly isLoading = signal(false);
  protected readonly hasFailed = signal(false);
  protected readonly texts = computed(() => agreementTextsOf(this.agreementType()));
  /**
   * Needs a loaded agreement that isn't signed yet and has passed the check in `load`. Before the
   * first answer the agreement is undefined, so accepting isn't possible then.
   */
  protected readonly canAccept = computed(
    () => !this.hasFailed() && this.agreement() && !this.agreement()?.agreementSigned,
  );

  constructor() {
    // Inputs aren't set yet in the constructor, but `callback` is read only when the modal closes.
    // Closing without a result, as `decline` does, gives `false`.
    void this.modal.closed.then((result) => this.callback()?.(!!result?.agreementAccepted));
  }

  ngOnInit(): void {
    // Loading can't start in the constructor, because reading the required input `agreementType`
    // before it is set throws an error.
    this.load();
  }

  protected load(): void {
    // Clears an earlier failure, so a retry starts afresh. The previous agreement stays in its
    // signal until a new answer replaces it.
    this.hasFailed.set(false);
    this.isLoading.set(true);
    this.tradeSetup
      .getAgreementDetails(this.agreementType())
      .pipe(
        take(1),
        finalize(() => this.isLoading.set(false)),
        takeUntilDestroyed(this.lifetime),
      )
      .subscribe({
        next: (agreement) => {
          this.agreement.set(agreement);
          // A signed agreement is shown even if parts of it are unreadable, since there is nothing
          // left to accept. An unsigned one with a body text and an `INNER_LIST` without `items`
          // fails: the list's content is undefined. With an empty `items` array the content is 0,
          // which passes as long as another section has visible content.
          this.hasFailed.set(!agreement.agreementSigned && !isReadable(agreement));
        },
        error: () => this.hasFailed.set(true),
      });
  }

  protected async accept(): Promise<void> {
    const isAccepted = await this.change(true, this.tradeSetup.approveAgreement(this.agreementType()));
    // The modal closes with a result only after a confirmed change. Otherwise it stays open, and
    // `change` has already started a reload.
    if (isAccepted) await this.modal.close({ agreementAccepted: true });
  }

  protected decline(): void {
    void this.modal.close();
  }

  protected async removeAccept(): Promise<void> {
    const text = (key: string) => this.translate.instant(key) as string;
    const isConfirmed = await this.overlays.showAlert({
      title: text('investment.agreement.modal.remove-alert.title'),
      message: text('investment.agreement.modal.remove-alert.message'),
      okBtn: { text: text('investment.agreement.modal.remove-alert.confirm'), isDestructive: true },
      cancelBtn: text('investment.agreement.modal.remove-alert.cancel'),
    });
    // Nothing has been sent at this point, so cancelling leaves the agreement as it was.
    if (!isConfirmed) return;
    if (!(await this.change(false, this.tradeSetup.unsubscribeAgreement(this.agreementType())))) return;
    this.toasts.showToast('investment.agreement.modal.removed', 'success');
    // Fetches the agreement again so that the open modal shows it as no longer signed.
    this.load();
  }

  protected openPricesLink(link: string): void {
    openInBrowser(link, this.apis).catch(() => this.toasts.showToast());
  }

  /**
   * Resolves to true only for the outcome `done`. In other cases it informs the customer if
   * needed, reloads the agreement and resolves to false, so callers need no error handling of
   * their own for these outcomes.
   */
  private async change(isSigned: boolean, request: Observable<unknown>): Promise<boolean> {
    const agreement = this.agreementType();
    const name = isSigned ? 'investment.agreement.modal.accept-name' : 'investment.agreement.modal.remove-name';
    this.isLoading.set(true);
    const { outcome, wasShownElsewhere } = await this.orders.place(
      {
        name: this.translate.instant(name) as string,
        about: `agreement ${agreement}`,
        change: isSigned,
        // Compares the stored state with the wanted one, so the same check serves both directions.
        // When ending an agreement, `isSigned` is false and an answer with `agreementSigned` false
        // counts as done.
        checkIfDone: () =>
          this.tradeSetup
            .getAgreementDetails(agreement)
            .pipe(map(({ agreementSigned }) => agreementSigned === isSigned)),
      },
      ({ send }) => send(request),
    );
    // Must come before `load`, which switches the loading state on again for its own request.
    this.isLoading.set(false);
    if (outcome === 'done') return true;
    // Avoids telling the customer twice when the outcome was already shown elsewhere. An unknown
    // outcome gets its own text, because the change may have gone through.
    if (!wasShownElsewhere)
      this.toasts.showToast(outcome === 'unknown' ? 'investment.agreement.modal.unknown' : undefined);
    // After a failed or unknown outcome the shown agreement may be out of date, so the actual
    // state is fetched again.
    this.load();
    return false;
  }
}
