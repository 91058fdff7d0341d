/*
 * Shows investment themes as pressable cards inside the shared slides component. The outer
 * component loops over its themes and hands a card its theme and position. A click makes the card
 * emit that theme object, and the outer component passes it on unchanged to its own parent, so
 * navigation is left to the parent.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { KitCard, KitIcon } from '@tx-q7700/kit';
import { TrackTag } from '../../shell';
import type { InspirationTheme } from '../../gateway';
import { InspirationSlidesComponent } from './inspiration-slides.component';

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
  /**
   * Zero-based position in the loop, used to decide how the image loads. Slides 0 and 1 get no
   * `loading` attribute and load at once; from index 2 on, `slideIndex() > 1` holds and the image
   * is lazy.
   */
  readonly slideIndex = input.required<number>();
  readonly themeClicked = output<InspirationTheme>();
}

/** Themes with the securities that belong to them. */
@Component({
  selector: 'cx3-theme-slides',
  imports: [InspirationSlidesComponent, ThemeSlideItemComponent],
  template: `
    <cx3-inspiration-slides titleKey="home.inspiration.themes.title" [tag]="tag">
      @for (theme of themes(); track theme.id) {
        <cx3-theme-slide-item [theme]="theme" [slideIndex]="$index" (themeClicked)="themeClicked.emit($event)" />
      }
    </cx3-inspiration-slides>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ThemeSlidesComponent {
  readonly themes = input<readonly InspirationTheme[]>([]);
  readonly themeClicked = output<InspirationTheme>();

  protected readonly tag = TrackTag.INSPIRATION_THEMES;
}
