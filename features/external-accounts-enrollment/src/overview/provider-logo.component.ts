/*
 * Shows a bank's logo, or its name as a heading if there is no address or the image fails to load.
 * The failed address itself is remembered, not just a flag, so a new address gets its own attempt.
 */
import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';

@Component({
  selector: 'app-provider-logo',
  template: `
    @if (logoUrl() && logoUrl() !== missing()) {
      <img [src]="logoUrl()" [alt]="fallbackName()" (error)="missing.set(logoUrl())" />
    } @else {
      <h3 class="kit-bold">{{ fallbackName() }}</h3>
    }
  `,
  styles: `
    img {
      display: block;
      max-width: 100%;
      height: 2rem;
      object-fit: contain;
      object-position: left;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProviderLogoComponent {
  readonly logoUrl = input<string>();
  readonly fallbackName = input('');
  /** The address of a logo that could not be loaded. */
  protected readonly missing = signal<string | undefined>(undefined);
}
