import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  LOCALE_ID,
  type OnInit,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import {
  AmountPipe,
  ApiAcquisitionService,
  CopenhagenDateFormatter,
  DateFormats,
  isRefused,
} from '@tx-q7700/corvelle-sdk';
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
import { catchError, finalize, type Observable, take, tap, throwError } from 'rxjs';
import type { AgreementDetails, AgreementType } from '../contract';
import { openInBrowser, ToastHelperService, TradeSetupService } from '../core';
import { FailedLoadingComponent } from '../kit';

/** An agreement to read and accept; in settings also to end. */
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
  private readonly overlays = inject(Overlays);
  private readonly toasts = inject(ToastHelperService);
  private readonly tradeSetup = inject(TradeSetupService);
  private readonly translate = inject(TranslateService);

  readonly agreementType = input.required<AgreementType>();
  readonly settingsMode = input(false);
  /** Told once, when the modal has closed: whether the customer has accepted. */
  readonly callback = input<(isAccepted: boolean) => void>();

  protected readonly dates = new CopenhagenDateFormatter(inject(LOCALE_ID));
  protected readonly dateFormat = DateFormats.MEDIUM_DATE_FORMAT;
  protected readonly agreement = signal<AgreementDetails | undefined>(undefined);
  protected readonly isLoading = signal(false);
  protected readonly hasFailed = signal(false);
  protected readonly textKey = computed(() => `investment.agreement.${this.agreementType().toLowerCase()}`);
  protected readonly canAccept = computed(() => this.agreement() && !this.agreement()?.agreementSigned);
  private isSaving = false;

  constructor() {
    // What is on its way to the bank can't be taken back by closing.
    this.modal.canDismiss = () => !this.isSaving;
    void this.modal.closed.then((result) => this.callback()?.(!!result?.agreementAccepted));
  }

  ngOnInit(): void {
    this.load();
  }

  protected load(): void {
    this.hasFailed.set(false);
    this.isLoading.set(true);
    this.tradeSetup
      .getAgreementDetails(this.agreementType())
      .pipe(
        take(1),
        finalize(() => this.isLoading.set(false)),
        takeUntilDestroyed(this.lifetime),
      )
      .subscribe({ next: (agreement) => this.agreement.set(agreement), error: () => this.hasFailed.set(true) });
  }

  protected accept(): void {
    const request = this.tradeSetup.approveAgreement(this.agreementType());
    this.save(request, true, () => void this.modal.close({ agreementAccepted: true }));
  }

  protected decline(): void {
    void this.modal.close();
  }

  protected async removeAccept(): Promise<void> {
    const text = (name: string) => this.translate.instant(`investment.agreement.modal.${name}`) as string;
    const isConfirmed = await this.overlays.showAlert({
      title: text('remove-alert.title'),
      message: text('remove-alert.message'),
      okBtn: { text: text('remove-alert.confirm'), isDestructive: true },
      cancelBtn: text('remove-alert.cancel'),
    });
    if (!isConfirmed) return;
    this.save(this.tradeSetup.unsubscribeAgreement(this.agreementType()), false, () => {
      this.toasts.showToast('investment.agreement.modal.removed', 'success');
      this.load();
    });
  }

  protected openPricesLink(link: string): void {
    openInBrowser(link, this.apis).catch(() => this.toasts.showToast());
  }

  private save(request: Observable<unknown>, isSigned: boolean, done: () => void): void {
    if (this.isSaving) return;
    this.isSaving = true;
    this.isLoading.set(true);
    request
      .pipe(
        take(1),
        catchError((error: unknown) => this.checkUnlessRefused(error, isSigned)),
        finalize(() => {
          this.isSaving = false;
        }),
      )
      .subscribe({
        next: done,
        error: () => {
          this.toasts.showToast();
          this.load();
        },
      });
  }

  /** It may be signed, or no longer, also when the answer was lost. */
  private checkUnlessRefused(error: unknown, isSigned: boolean): Observable<unknown> {
    if (isRefused(error)) return throwError(() => error);
    return this.tradeSetup.getAgreementDetails(this.agreementType()).pipe(
      take(1),
      tap(({ agreementSigned }) => {
        if (agreementSigned !== isSigned) throw error;
      }),
    );
  }
}
