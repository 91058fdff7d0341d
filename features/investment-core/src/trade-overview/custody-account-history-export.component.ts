import type { HttpResponse } from '@angular/common/http';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { Directory } from '@capacitor/filesystem';
import { IonRadioGroup } from '@ionic/angular';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { FILESYSTEM_PLUGIN, SHARE_PLUGIN, TelemetryService, toBase64 } from '@tx-q7700/corvelle-sdk';
import {
  KitButton,
  KitCard,
  KitEmptyState,
  KitFooter,
  KitOption,
  KitSpinner,
  KitTitle,
  ModalRef,
  Overlays,
} from '@tx-q7700/kit';
import { take } from 'rxjs';
import { EnvironmentService, ToastHelperService } from '../shell';
import {
  fileNameOf,
  HistoryExportFileType,
  toSafeFileName,
  type TradeHistoryPeriod,
  TradeOverviewService,
} from '../gateway';

const CACHE = 'CACHE' as Directory.Cache;
/** How long the file stays available in the browser, because the download may start late. */
const ADDRESS_LIFETIME_MS = 60_000;

/** The names of files that the bank sends without a name. */
const fileNames: Readonly<Record<HistoryExportFileType, string>> = {
  [HistoryExportFileType.excel]: 'trades.xlsx',
  [HistoryExportFileType.csv]: 'trades.csv',
};

const FILE_TYPES: Readonly<Record<HistoryExportFileType, string>> = {
  [HistoryExportFileType.excel]: 'trade-overview.historic-transactions.export.file-types.excel',
  [HistoryExportFileType.csv]: 'trade-overview.historic-transactions.export.file-types.csv',
};

/** Exports the visible part of the history as a file. */
@Component({
  selector: 'cx3-custody-account-history-export',
  imports: [
    IonRadioGroup,
    KitButton,
    KitCard,
    KitEmptyState,
    KitFooter,
    KitOption,
    KitSpinner,
    KitTitle,
    TranslatePipe,
  ],
  host: { class: 'kit-stack' },
  templateUrl: './custody-account-history-export.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustodyAccountHistoryExportComponent {
  private readonly environment = inject(EnvironmentService);
  private readonly filesystem = inject(FILESYSTEM_PLUGIN);
  private readonly lifetime = inject(DestroyRef);
  private readonly modal = inject(ModalRef);
  private readonly overlays = inject(Overlays);
  private readonly overview = inject(TradeOverviewService);
  private readonly share = inject(SHARE_PLUGIN);
  private readonly telemetry = inject(TelemetryService);
  private readonly toasts = inject(ToastHelperService);
  private readonly translate = inject(TranslateService);
  private readonly link = viewChild<ElementRef<HTMLAnchorElement>>('link');

  readonly period = input<TradeHistoryPeriod | null>();
  readonly custodyAccountPublicId = input<string | null>();
  /** Without a security, the file contains the trades of all securities. */
  readonly securityId = input<string | null>();

  protected readonly canGenerateFile = computed(() => !!this.period() && !!this.custodyAccountPublicId());
  protected readonly items = Object.values(HistoryExportFileType).map((id) => ({
    id,
    title: FILE_TYPES[id],
  }));
  protected readonly selectedItem = signal(HistoryExportFileType.excel);
  protected readonly loading = signal(false);
  private fileUri?: string;

  constructor() {
    this.lifetime.onDestroy(() => {
      const { fileUri } = this;
      if (fileUri) setTimeout(() => URL.revokeObjectURL(fileUri), ADDRESS_LIFETIME_MS);
    });
  }

  protected generateFile(): void {
    const [period, publicId, fileType] = [this.period(), this.custodyAccountPublicId(), this.selectedItem()];
    if (!period || !publicId || this.loading()) return;
    const [start, end] = [period.from, period.to].map((day) => String(day.getTime()));
    this.loading.set(true);
    this.overview
      .generateCustodyAccountHistoryExportFile(publicId, start!, end!, this.securityId() || null, fileType)
      .pipe(take(1), takeUntilDestroyed(this.lifetime))
      .subscribe({
        next: (answer) => {
          this.loading.set(false);
          void this.handOn(answer, fileNames[fileType]);
        },
        error: () => {
          this.loading.set(false);
          this.toasts.showToast();
        },
      });
  }

  protected close(): void {
    void this.modal.close();
  }

  private async handOn(answer: HttpResponse<Blob>, usualName: string): Promise<void> {
    if (!answer.body) return;
    const name = toSafeFileName(fileNameOf(answer), usualName);
    try {
      if (this.environment.isPlatform('ios', 'android')) await this.shareFile(answer.body, name);
      else this.downloadFile(answer.body, name);
    } catch (error) {
      this.onHandOnFailed(error as Error);
    }
  }

  private async shareFile(file: Blob, path: string): Promise<void> {
    const data = await toBase64(file);
    const { uri } = await this.filesystem.writeFile({ path, data, directory: CACHE, recursive: true });
    await this.share.share({ url: uri });
  }

  private downloadFile(file: Blob, name: string): void {
    this.fileUri ??= URL.createObjectURL(file);
    const link = this.link()!.nativeElement;
    link.href = this.fileUri;
    link.download = name;
    link.click();
    this.close();
  }

  private onHandOnFailed(error: Error): void {
    if (error.message === 'Share canceled') return;
    // `JSON.stringify` leaves out the message of an error.
    const failure = JSON.stringify({ ...error, message: error.message });
    this.telemetry.trackMessage(`#CustodyAccountHistoryExportComponent failed: ${failure}`);
    const [message, ok] = [
      'trade-overview.historic-transactions.error.default',
      'trade-overview.historic-transactions.error.ok',
    ];
    this.translate
      .get([message, ok])
      .pipe(take(1))
      .subscribe((texts: Record<string, string>) =>
        this.overlays.showAlert({ title: '', message: texts[message], okBtn: texts[ok]! }),
      );
  }
}
