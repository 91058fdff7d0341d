import { booleanAttribute, ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import type { ThemeColor } from '../theme';
import type { Size } from './size';

/** A round picture. Without a picture it shows `text`, and without `text` its content, usually an icon. */
@Component({
  selector: 'kit-avatar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    class: 'kit-avatar',
    '[class]': 'size() + (themeColor() ? " kit-color-" + themeColor() : "")',
    '[class.overlay]': 'overlay()',
    '[class.stroke]': 'stroke()',
  },
  template: `
    @if (imageSrc() && imageSrc() !== missing()) {
      <img [src]="imageSrc()" [alt]="altText()" (error)="missing.set(imageSrc())" />
    } @else if (text()) {
      <span [attr.role]="altText() ? 'img' : null" [attr.aria-label]="altText() || null">{{ text() }}</span>
    } @else {
      <ng-content />
    }
    <ng-content select="kit-badge" />
  `,
})
export class KitAvatar {
  readonly imageSrc = input<string>();
  readonly altText = input('');
  readonly text = input<string>();
  readonly size = input<Size>('md');
  readonly themeColor = input<ThemeColor>();
  readonly overlay = input(false, { transform: booleanAttribute });
  readonly stroke = input(false, { transform: booleanAttribute });
  /** The address of a picture that failed to load. */
  protected readonly missing = signal<string | undefined>(undefined);
}
