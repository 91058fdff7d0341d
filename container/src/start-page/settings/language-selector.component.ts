/*
 * Lists the available languages by flag code and marks the current one. A press on another row
 * moves the mark at once and hands the flag code to the opener's callback. Codes are converted to
 * flags when the list is built, and the opener has to convert the choice back.
 */
import { flagOf } from '@tx-q7700/corvelle-sdk';
import { ChangeDetectionStrategy, Component, inject, input, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitAvatar, KitCard, KitIcon, KitItem, KitTitle } from '@tx-q7700/kit';
import { LanguageService } from '../../core';

export const LANGUAGE_TEXTS: Readonly<Record<string, string>> = {
  dk: 'settings.menu.language.dk',
  gb: 'settings.menu.language.gb',
};

/** Lets the customer choose a language. The codes here are those of the flags, not of the languages. */
@Component({
  selector: 'tmq-language-selector',
  imports: [KitAvatar, KitCard, KitIcon, KitItem, KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ 'settings.menu.language.select-title' | translate }}</kit-title>
    <kit-card>
      @for (code of languages; track code) {
        @let isSelected = code === current();
        <kit-item selectable [selected]="isSelected" (click)="setSelectedLanguage(code)">
          <kit-avatar slot="start" size="sm" [imageSrc]="flagOf(code)" />
          <span [class.kit-bold]="isSelected">{{ texts[code] | translate }}</span>
          @if (isSelected) {
            <kit-icon slot="end" name="checkmark-selected" themeColor="primary" />
          }
        </kit-item>
      }
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LanguageSelectorComponent {
  private readonly service = inject(LanguageService);

  readonly selectedLanguage = input<string>();
  /**
   * The choice is reported by this callback and not as the result of the modal, which this
   * component doesn't close.
   */
  readonly selectCallback = input.required<(choice: { selected: string }) => void>();

  protected readonly texts = LANGUAGE_TEXTS;
  protected readonly flagOf = flagOf;
  protected readonly languages = this.service
    .getAvailableLanguages()
    .map((code) => this.service.migrateLanguage.to(code));
  /**
   * Follows the input but can also be set here, so the mark moves without waiting for the opener
   * to pass a new value.
   */
  protected readonly current = linkedSignal(this.selectedLanguage);

  protected setSelectedLanguage(code: string): void {
    // Pressing the marked row must not reach the callback, because the settings page would save
    // the language again and reload.
    if (code === this.current()) return;
    this.current.set(code);
    this.selectCallback()({ selected: code });
  }
}
