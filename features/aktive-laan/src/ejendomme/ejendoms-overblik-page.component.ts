/*
 * Loads the loans and keeps the latest answer in `result`, from which the page is drawn. The
 * constructor hands `load` to `loadInView` together with the developer toggle, and `load` does
 * nothing until that toggle has a value. Each answer replaces `result`, and a render with a new
 * result measures the page again, as does a resize. The measured width decides `collapseColumns`.
 */
import { AsyncPipe } from '@angular/common';
import { afterRenderEffect, ChangeDetectionStrategy, Component, ElementRef, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { FeatureTogglingService, IfFeatureEnabledDirective } from '@tx-q7700/corvelle-sdk';
import { KitEmptyState, KitFailed, KitPage, KitSpinner, loadInView } from '@tx-q7700/kit';
import { map, Subscription } from 'rxjs';
import { VantorFeedbackComponent } from '../feedback/vantor-feedback.component';
import { AktiveLaanService, type EjendommeMedLaanMedIndlaesningInfo, failure } from '../laan/aktive-laan.service';
import { ExamplesService } from '../laan/examples.service';
import { EjendomMedLaanCardComponent } from './ejendom-med-laan-card.component';

/** In pixels. On wider pages, each figure of a loan has its own column. */
const PRETTY_LARGE_SCREEN_WIDTH = 640;

/** The customer's loans, grouped by the property that secures them. */
@Component({
  selector: 'app-ejendoms-overblik-page',
  imports: [
    AsyncPipe,
    EjendomMedLaanCardComponent,
    IfFeatureEnabledDirective,
    KitEmptyState,
    KitFailed,
    KitPage,
    KitSpinner,
    TranslatePipe,
    VantorFeedbackComponent,
  ],
  templateUrl: './ejendoms-overblik-page.component.html',
  styles: `
    app-vantor-feedback {
      margin-block-start: 3lh;
    }
  `,
  host: { '(window:resize)': 'onResize()', '(window:orientationchange)': 'onResize()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EjendomsOverblikPageComponent {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly loans = inject(AktiveLaanService);

  /**
   * Undefined until the toggle service has emitted its first value.
   */
  private readonly isDeveloper = toSignal(
    inject(FeatureTogglingService).isFeatureEnabled('vantor.active-loans.developer'),
  );
  /**
   * An already closed subscription, so `load` can unsubscribe the first time without a check.
   */
  private request = Subscription.EMPTY;
  protected readonly result = signal<EjendommeMedLaanMedIndlaesningInfo | undefined>(undefined);
  /**
   * Falls back to an empty string if the list has no first example.
   */
  protected readonly uiGwExamples$ = inject(ExamplesService)
    .getExamples()
    .pipe(map(([first]) => first?.text ?? ''));
  protected readonly collapseColumns = signal(false);
  protected readonly failure = failure;

  constructor() {
    loadInView(this.isDeveloper, () => this.load());
    afterRenderEffect(() => {
      // Read only to make the effect depend on it: the width is then measured after the new result
      // is in the DOM.
      this.result();
      this.updateCollapseColumns();
    });
  }

  protected load(): void {
    // `known` is the result still on screen. If it loaded well, a failed reload emits nothing and
    // leaves it there. On the first load, or after a failure, the service shows its alert and
    // emits a failed result.
    const [isDeveloper, known] = [this.isDeveloper(), this.result()];
    if (isDeveloper === undefined) return;
    // Keeps a late older answer from overwriting a newer one, and its failure from showing an
    // alert. The older request itself goes on, because the service subscribes to it separately.
    this.request.unsubscribe();
    this.request = this.loans
      .getEjendommeMedLaan(isDeveloper, known && !known.hasFailed)
      .subscribe((result) => this.result.set(result));
  }

  protected onResize(): void {
    this.updateCollapseColumns();
  }

  protected updateCollapseColumns(): void {
    // Measures the component rather than the window. A width of 639 collapses the columns, 640
    // does not.
    const { width } = this.element.getBoundingClientRect();
    // The width is 0 while another page covers this one: keep the last value.
    if (width) this.collapseColumns.set(width < PRETTY_LARGE_SCREEN_WIDTH);
  }
}
