/*
 * Shows the colours, text classes and notices of the theme on one page. A single list of names
 * drives the colour tiles: the template turns each name into CSS variables for the tile, and
 * themeValue looks up the same variable so that its value can be printed there. The rest is fixed
 * markup.
 */
import { ChangeDetectionStrategy, Component, DOCUMENT, inject } from '@angular/core';
import { KitIcon } from '../icons';
import type { ThemeColor } from './theme-color';
import { themeValue } from './theme-value';

export const title = 'Colours, texts, notices';

/**
 * A tile for "primary" uses --kit-primary as its background and --kit-primary-contrast for its
 * text, so each listed name needs both variables. Angular scopes the styles to this component, so
 * the grid set for .kit-card doesn't reach cards elsewhere.
 */
@Component({
  selector: 'kit-theme-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitIcon],
  styles: `
    :host {
      display: grid;
      gap: 16px;
    }
    ul.colors {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(7.5rem, 1fr));
      gap: 8px;
    }
    ul.colors > li {
      padding: 12px;
      border-radius: var(--kit-radius-control);
      font-size: var(--kit-font-size-sm);
    }
    .kit-card,
    .notices {
      display: grid;
      gap: 12px;
    }
  `,
  template: `
    <ul class="colors">
      @for (color of colors; track color) {
        <li [style.background]="'var(--kit-' + color + ')'" [style.color]="'var(--kit-' + color + '-contrast)'">
          {{ color }}<br />{{ value(color) }}
        </li>
      }
    </ul>
    <div class="kit-columns">
      <div class="kit-card padding">
        <p class="kit-balance">18.642<small>,75</small><small class="unit kit-muted">kr.</small></p>
        <p class="kit-text-xl kit-bold">kit-text-xl kit-bold</p>
        <p class="kit-text-lg">kit-text-lg</p>
        <p class="kit-text-md">kit-text-md</p>
        <p>Almindelig tekst med <a class="kit-link" href="/gallery">et link</a></p>
        <p class="kit-text-sml">kit-text-sml</p>
        <p class="kit-text-xs">kit-text-xs</p>
        <hr class="kit-divider kit-divider-margin" />
        <ul class="kit-list">
          <li>Et punkt i en tekst</li>
          <li>Og et til</li>
        </ul>
      </div>
      <div class="notices">
        <div class="kit-notice">
          <kit-icon name="information" />
          <p>Renten ændrer sig den 1. januar.</p>
        </div>
        <div class="kit-notice success">
          <kit-icon name="verify" />
          <p>Kontoen er klar til brug.</p>
        </div>
        <div class="kit-notice warning">
          <kit-icon name="warning" />
          <p>Kortet udløber om 14 dage.</p>
        </div>
        <div class="kit-notice danger">
          <kit-icon name="user-blocked" />
          <p>Kortet er spærret.</p>
        </div>
      </div>
    </div>
  `,
})
export default class ThemeGallery {
  /**
   * The variables are read from the root element of this document.
   */
  private readonly document = inject(DOCUMENT);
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
  ];

  /**
   * Runs at each check of the template. For a variable that isn't set, the line below the name
   * stays empty.
   */
  protected value(color: ThemeColor): string {
    return themeValue(this.document, color);
  }
}
