import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitIcon, KitSectionHeader, KitSlides } from '@tx-q7700/kit';
import { TrackService, TrackTag, TrackUserAction } from '../../core';
import type { InspirationTheme } from '../../shared';
import { SlideOptionsService } from './slide-options.service';

@Component({
  selector: 'cx3-theme-slide-item',
  imports: [KitCard, KitIcon],
  template: `
    <kit-card hasPadding pressable (click)="themeClicked.emit(theme())">
      @if (theme().image; as image) {
        <img alt="" [src]="image" [attr.loading]="slideIndex() > 1 ? 'lazy' : null" />
      }
      <div class="row">
        <h3>{{ theme().title }}</h3>
        <kit-icon name="arrow-more" />
      </div>
    </kit-card>
  `,
  styleUrl: './slide-card.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ThemeSlideItemComponent {
  readonly theme = input.required<InspirationTheme>();
  readonly slideIndex = input.required<number>();
  readonly themeClicked = output<InspirationTheme>();
}

/** What moves several companies at once. */
@Component({
  selector: 'cx3-theme-slides',
  imports: [KitSectionHeader, KitSlides, ThemeSlideItemComponent, TranslatePipe],
  template: `
    @let title = 'home.inspiration.themes.title' | translate;
    <kit-section-header [title]="title" />
    <kit-slides
      [attr.aria-label]="title"
      [inView]="inView"
      showNavigation
      [index]="index"
      (indexChange)="onSlideChange($event)"
    >
      @for (theme of themes(); track theme.id) {
        <cx3-theme-slide-item [theme]="theme" [slideIndex]="$index" (themeClicked)="themeClicked.emit($event)" />
      }
    </kit-slides>
  `,
  styleUrl: './slides.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ThemeSlidesComponent {
  private readonly tracking = inject(TrackService);

  readonly themes = input<readonly InspirationTheme[]>([]);
  readonly themeClicked = output<InspirationTheme>();

  protected readonly inView = inject(SlideOptionsService).getOptions('default');
  protected index = 0;

  protected onSlideChange(index: number): void {
    this.tracking.trackSlideChange(TrackUserAction.CX3_CHANGE_SLIDE, this.index, index, {
      tag: TrackTag.INSPIRATION_THEMES,
    });
    this.index = index;
  }
}
