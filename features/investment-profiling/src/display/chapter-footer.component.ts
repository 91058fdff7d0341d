/*
 * Renders nothing until a summary arrives. Then a footer button hands the summary's drawer to a
 * modal, whose component receives the drawer's properties as inputs.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { KitButton, KitFooter, Overlays } from '@tx-q7700/kit';
import type { ChapterSummary } from '../contract';
import { ChapterSummaryDrawerComponent } from './chapter-summary-drawer.component';

/** A button that opens the summary of all chapters. */
@Component({
  selector: 'tmq-oip-chapter-footer',
  imports: [KitButton, KitFooter],
  template: `
    @if (summary(); as summary) {
      <kit-footer>
        <button kitButton size="lg" id="chapter-footer-button" [disabled]="isLoading()" (click)="open(summary)">
          {{ summary.openDrawerText }}
        </button>
      </kit-footer>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChapterFooterComponent {
  private readonly overlays = inject(Overlays);

  readonly summary = input<ChapterSummary | null>();
  /**
   * Starts as true, so the button stays disabled until the parent binds false.
   */
  readonly isLoading = input(true, { transform: booleanAttribute });

  protected open({ drawer }: ChapterSummary): void {
    // Two or more profiles give a height of 1100px. One profile, an empty list or a missing list
    // gives 750px.
    this.overlays.showModal({
      component: ChapterSummaryDrawerComponent,
      componentProps: drawer,
      flavor: 'modal',
      size: 'medium',
      customHeight: (drawer.flowAnswers?.profiles?.length ?? 0) > 1 ? '1100px' : '750px',
    });
  }
}
