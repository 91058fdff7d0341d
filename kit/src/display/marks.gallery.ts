/*
 * Shows avatars, badges and flags side by side in their sizes, colours and kinds of content. Two
 * lines of the template loop over arrays of the class, one for sizes and one for colours. The
 * other lines are written out, because each example combines different inputs and content,
 * including a badge with no content and an avatar with both a picture path and a text.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { KitIcon } from '../icons';
import type { ThemeColor } from '../theme';
import { AdvisorAvatarComponent } from './advisor-avatar';
import { KitAvatar } from './avatar';
import { KitBadge } from './badge';
import { KitFlag } from './flag';

export const title = 'Avatar, badge, flag';

/**
 * An inline SVG, so the examples with a picture need no request. The `#` of each colour is written
 * as `%23`, because a plain `#` would begin the URL's fragment and cut the image off there.
 */
const picture =
  "data:image/svg+xml,%3Csvg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 40 40'%3E%3Cpath fill='%23f9e2b0' d='M0 0h40v40H0z'/%3E%3Ccircle cx='20' cy='16' r='7' fill='%231c3949'/%3E%3Cpath fill='%231c3949' d='M6 40a14 14 0 0 1 28 0z'/%3E%3C/svg%3E";

/**
 * Angular limits component styles to the elements of their own template by default, so this grid
 * does not change cards elsewhere.
 */
@Component({
  selector: 'kit-marks-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AdvisorAvatarComponent, KitAvatar, KitBadge, KitFlag, KitIcon],
  styles: `
    .kit-card {
      display: grid;
      gap: 20px;
    }
  `,
  template: `
    <div class="kit-card padding">
      <div class="kit-line">
        <span class="tag">Størrelser</span>
        @for (size of sizes; track size) {
          <kit-avatar [size]="size" text="ML" />
        }
      </div>
      <div class="kit-line">
        <span class="tag">Indhold</span>
        <kit-avatar size="lg" [imageSrc]="picture" altText="Mette Lindvig" />
        <kit-avatar size="lg" imageSrc="/missing.png" text="ML" />
        <kit-avatar size="lg" text="ML" themeColor="primary"><kit-badge>3</kit-badge></kit-avatar>
        <kit-avatar size="lg" themeColor="tertiary">
          <kit-icon name="piggybank" />
          <kit-badge themeColor="success" />
        </kit-avatar>
        <kit-avatar size="lg" stroke><kit-icon name="person" /></kit-avatar>
        <kit-avatar size="lg" overlay [imageSrc]="picture" />
      </div>
      <div class="kit-line">
        <span class="tag">Farver</span>
        @for (color of colors; track color) {
          <kit-avatar text="ML" [themeColor]="color" />
        }
      </div>
      <div class="kit-line">
        <span class="tag">Rådgiver</span>
        <tmq-advisor-avatar [imageUrl]="picture" name="mette lindvig" />
        <tmq-advisor-avatar imageUrl="about:blank" name="mette lindvig" />
        <tmq-advisor-avatar isOrganization [imageUrl]="picture" name="Mirenta" />
      </div>
      <div class="kit-line">
        <span class="tag">Mærker</span>
        <kit-badge>3</kit-badge>
        <kit-badge themeColor="primary">12</kit-badge>
        <kit-badge themeColor="warning">!</kit-badge>
        <kit-badge themeColor="success"><kit-icon name="checkmark-selected" /></kit-badge>
        <kit-badge />
        <kit-badge style="--kit-badge-color: var(--kit-chart-4)" />
      </div>
      <div class="kit-line">
        <span class="tag">Etiketter</span>
        <kit-flag>Reserveret</kit-flag>
        <kit-flag themeColor="primary">Ny</kit-flag>
        <kit-flag themeColor="success"><kit-icon name="checkmark-selected" />Betalt</kit-flag>
        <kit-flag themeColor="warning"><kit-icon name="clock" />Venter</kit-flag>
        <kit-flag themeColor="danger"><kit-icon name="close" />Afvist</kit-flag>
        <kit-flag size="sm">Lille</kit-flag>
        <kit-flag size="lg">Stor</kit-flag>
      </div>
    </div>
  `,
})
export default class MarksGallery {
  /**
   * A template can read only members of its class, so the constant of the module is made available
   * here.
   */
  protected readonly picture = picture;
  /**
   * `as const` keeps the literal types, which would otherwise widen to `string`. The values are
   * also the keys of the loop, so each may occur only once.
   */
  protected readonly sizes = ['xs', 'sm', 'md', 'lg', 'xl'] as const;
  /**
   * The type checks each name but does not demand a full list: a colour that is added to
   * `ThemeColor` has to be added here by hand. Each entry becomes one avatar, so these 14 give 14
   * avatars.
   */
  protected readonly colors: ThemeColor[] = [
    'primary',
    'secondary',
    'tertiary',
    'success',
    'warning',
    'danger',
    'medium',
    'light',
    'semi-light',
    'semi-dark',
    'dark',
    'white',
    'black',
    'transparent',
  ];
}
