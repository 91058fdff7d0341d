/*
 * Loads a theme by the id in the route and handles what the customer does on its page. The id is a
 * signal, because the same instance can be given another theme; the change then drops the old
 * content and stops a PDF that is still loading. Documents on the gateway are downloaded, cached
 * and shown in the app, while other addresses open in the browser. Most of these actions are
 * tracked, and failures to load a PDF or open an address end in a toast.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { ApiAcquisitionService } from '@tx-q7700/corvelle-sdk';
import {
  KitCard,
  KitItem,
  KitLoadingOverlay,
  KitPage,
  KitPlaceholder,
  KitSectionHeader,
  loadInView,
  type RefreshEvent,
} from '@tx-q7700/kit';
import { finalize, map, type Subscription } from 'rxjs';
import {
  FadeAnimationDirective,
  InvestmentPdfService,
  Loaded,
  NavigationService,
  openInBrowser,
  ToastHelperService,
  TrackService,
  TrackTag,
  TrackUserAction,
} from '../shell';
import { FailedLoadingComponent, VisibleDirective } from '../kit';
import { InfoService, type Theme, type ThemeAsset, type ThemeSecurity } from '../gateway';
import { SearchButtonComponent } from './search-button.component';
import { ThemeSecurityTableComponent } from './theme-security-table.component';
import { ThemeSecurityComponent } from './theme-security.component';
import { ThemeVideoComponent } from './theme-video.component';

/** An investment theme, and the securities that belong to it. */
@Component({
  selector: 'cx3-theme-page',
  imports: [
    FailedLoadingComponent,
    FadeAnimationDirective,
    KitCard,
    KitItem,
    KitLoadingOverlay,
    KitPage,
    KitPlaceholder,
    KitSectionHeader,
    SearchButtonComponent,
    ThemeSecurityComponent,
    ThemeSecurityTableComponent,
    ThemeVideoComponent,
    TranslatePipe,
    VisibleDirective,
  ],
  templateUrl: './theme-page.component.html',
  styleUrl: './sections.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ThemePageComponent {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly info = inject(InfoService);
  private readonly lifetime = inject(DestroyRef);
  private readonly navigation = inject(NavigationService);
  private readonly pdfs = inject(InvestmentPdfService);
  private readonly toasts = inject(ToastHelperService);
  private readonly tracking = inject(TrackService);

  private readonly route = inject(ActivatedRoute);
  // `paramMap` emits later, so the first value comes from the snapshot.
  private readonly themeId = toSignal(this.route.paramMap.pipe(map((params) => params.get('id')!)), {
    initialValue: this.route.snapshot.paramMap.get('id')!,
  });
  protected readonly theme = new Loaded<Theme>();
  /**
   * True from the start of a PDF request until it succeeds, fails or is cancelled.
   */
  protected readonly loadingPdf = signal(false);
  /** Caches the latest document and its address. */
  private pdf?: { url: string; blob: Blob };
  /**
   * Kept so that a change of theme can cancel the download.
   */
  private pdfRequest?: Subscription;

  constructor() {
    // Starts with the present id, so the first call finds no difference and clears nothing.
    let shown = this.themeId();
    loadInView(this.themeId, (id) => {
      if (id !== shown) {
        // Without this, the PDF of the previous theme could open on top of the new one. Cancelling
        // also runs `finalize`, which resets `loadingPdf`.
        this.pdfRequest?.unsubscribe();
        this.theme.clear();
      }
      shown = id;
      this.loadTheme();
    });
  }

  protected loadTheme(event?: RefreshEvent): void {
    this.theme.load(this.info.getTheme(this.themeId()), event);
  }

  /**
   * The click is tracked before the checks, so it counts even if there is no document to open.
   * Without a loaded theme, the id is reported as "UNKNOWN".
   */
  protected openReadMorePdf(): void {
    const { id, pdfName, pdfUrl } = this.theme.value() ?? {};
    this.tracking.track(TrackUserAction.CX3_CLICK_THEME_EXTERNAL_READ_MORE_LINK, {
      data: { themeId: id || 'UNKNOWN' },
    });
    if (!pdfName || !pdfUrl) return;
    // Three ways: an address outside the gateway goes to the browser, the cached document is shown
    // at once, and any other is downloaded first. As the cache is compared by address, it needs no
    // clearing when the theme changes.
    if (!this.info.isOnGateway(pdfUrl)) this.open(pdfUrl);
    else if (this.pdf?.url === pdfUrl) void this.pdfs.showPdf(this.pdf.blob, pdfName);
    else this.loadPdf(pdfUrl, (pdf) => void this.pdfs.showPdf(pdf, pdfName));
  }

  /**
   * Without a link, nothing is tracked, unlike in `openReadMorePdf`.
   */
  protected openAnalysisLink({ name, analysisLink }: ThemeSecurity): void {
    if (!analysisLink) return;
    this.tracking.track(TrackUserAction.CX3_CLICK_THEME_EXTERNAL_ANALYSIS_LINK, {
      data: { securityName: name, themeId: this.theme.value()?.id ?? '' },
    });
    this.open(analysisLink);
  }

  protected openThemeInformationLink(link: string): void {
    this.tracking.track(TrackUserAction.CX3_CLICK_THEME_EXTERNAL_INFORMATION_LINK, {
      data: { themeId: this.theme.value()?.id ?? '' },
    });
    this.open(link);
  }

  protected goToSecurityDetails({ id, name }: ThemeSecurity): void {
    this.navigation.goToSecurityWithId(id, { tag: TrackTag.THEME_SECURITIES, data: { name } });
  }

  /**
   * True if at least one security has a link. A missing or empty list gives false, and so does a
   * list whose links are all empty.
   */
  protected hasAnalysis({ securities }: ThemeAsset): boolean {
    return !!securities?.some(({ analysisLink }) => analysisLink);
  }

  /** Reports a click on the "back" button, which belongs to `kit-page`. */
  protected onPageClick({ target }: Event): void {
    // The click may land on an element inside the button, such as its icon, so the ancestors of
    // the target are searched too.
    if ((target as Element).closest('.kit-back')) this.tracking.track(TrackUserAction.CX3_CLICK_THEME_NAVIGATE_BACK);
  }

  /**
   * `done` runs only after a success, when the document is already in the cache. The request ends
   * with the component, so nothing opens after the customer has left the page for good.
   */
  private loadPdf(url: string, done: (pdf: Blob) => void): void {
    this.loadingPdf.set(true);
    this.pdfRequest = this.info
      .getPdf(url)
      .pipe(
        takeUntilDestroyed(this.lifetime),
        finalize(() => this.loadingPdf.set(false)),
      )
      .subscribe({
        next: (blob) => {
          this.pdf = { url, blob };
          done(blob);
        },
        error: () => this.toasts.showToast(),
      });
  }

  /**
   * `openInBrowser` reports a failure through its promise, which has to be caught here because the
   * callers don't wait for it.
   */
  private open(address: string): void {
    openInBrowser(address, this.apis).catch(() => this.toasts.showToast());
  }
}
