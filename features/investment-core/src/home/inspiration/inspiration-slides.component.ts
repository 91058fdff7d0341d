/*
 * Puts a translated heading above a slider and projects the cards that the parent places between
 * its tags. The number of cards in view comes from the slide options, and a slide change is
 * handled here so that it can be reported with its old and new position.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitSectionHeader, KitSlides } from '@tx-q7700/kit';
import { TrackService, type TrackTag, TrackUserAction } from '../../shell';
import { SlideOptionsService, type SlideSize } from './slide-options.service';

/** One section of the inspiration tab: a heading and a row of cards to swipe through. */
@Component({
  selector: 'cx3-inspiration-slides',
  imports: [KitSectionHeader, KitSlides, TranslatePipe],
  template: `
    @let title = titleKey() | translate;
    <kit-section-header [title]="title" />
    <kit-slides
      [attr.aria-label]="title"
      [inView]="inView()"
      showNavigation
      [index]="index"
      (indexChange)="onSlideChange($event)"
    >
      <ng-content />
    </kit-slides>
  `,
  styleUrl: './slides.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InspirationSlidesComponent {
  private readonly options = inject(SlideOptionsService);
  private readonly tracking = inject(TrackService);

  readonly titleKey = input.required<string>();
  readonly size = input<SlideSize>('default');
  /** The tag for the telemetry. Without it, slide changes are not reported. */
  readonly tag = input<TrackTag>();

  /**
   * Follows the size input only. Resizing the window needs no new result, as it already holds the
   * counts for all widths.
   */
  protected readonly inView = computed(() => this.options.getOptions(this.size()));
  protected index = 0;

  protected onSlideChange(index: number): void {
    const tag = this.tag();
    // Here this.index is still the previous slide, so it must be set after the report: a swipe
    // from 0 to 2 reports 0 and 2.
    if (tag) this.tracking.trackSlideChange(TrackUserAction.CX3_CHANGE_SLIDE, this.index, index, { tag });
    this.index = index;
  }
}
