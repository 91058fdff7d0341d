/*
 * Draws an optional back button and a forward button, which call `back()` and `forward()` on the
 * navigation instance. `kitNext` gets `true` only after `forwardEnabled$` has emitted `false`;
 * before the first value, `async` yields null and `kitNext` gets `false`. The repeated class in
 * the styles raises their specificity above that of simpler button rules.
 */
import { ChangeDetectionStrategy, Component, inject, input, LOCALE_ID } from '@angular/core';
import { AsyncPipe } from '@angular/common';
import { KitButton, KitFooter, KitIcon, KitNext } from '@tx-q7700/kit';
import type { PageElementModel } from '../models';
import type { NavigationElementInstance } from './navigation-element-instance';

interface WizardFooterModel extends PageElementModel {
  hideBackButton?: boolean;
  /**
   * If it is missing or empty, the button gets `forwardName` as its accessible name. Otherwise the
   * aria-label is left out, so that the visible text names the button.
   */
  forwardText?: string;
  /**
   * Only an explicit `false` removes the arrow; a missing field shows it.
   */
  forwardArrow?: boolean;
}

/** Footer with the buttons "back" and "next". "Next" is enabled when the page is valid. */
@Component({
  selector: 'cvx-wizard-footer',
  imports: [AsyncPipe, KitButton, KitFooter, KitIcon, KitNext],
  template: `
    <kit-footer>
      @if (!model().hideBackButton) {
        <button
          kitButton
          class="back kit-back"
          size="lg"
          attentionLevel="3"
          iconOnly
          [attr.aria-label]="backName"
          (click)="instance().back()"
        >
          <kit-icon name="arrow-back" />
        </button>
      }
      <button
        kitButton
        class="forward"
        size="lg"
        [attr.aria-label]="model().forwardText ? null : forwardName"
        [kitNext]="(instance().forwardEnabled$ | async) === false"
        (next)="instance().forward()"
      >
        {{ model().forwardText }}
        @if (model().forwardArrow !== false) {
          <kit-icon name="arrow-more" />
        }
      </button>
    </kit-footer>
  `,
  styles: `
    .back.kit-button.kit-button {
      flex: none;
    }
    /* Stays in one row with the back button, even with large text. */
    .forward.kit-button.kit-button {
      flex: 1 1 0;
      padding-inline: 8px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WizardFooterComponent {
  readonly model = input.required<WizardFooterModel>();
  readonly instance = input.required<NavigationElementInstance>();
  /**
   * Matches by prefix, so `da` and `da-DK` both give Danish names and other locales get English
   * ones. It has to be declared before the two names, because fields are initialized in order.
   */
  private readonly isDanish = inject(LOCALE_ID).startsWith('da');
  protected readonly backName = this.isDanish ? 'Tilbage' : 'Back';
  /** Accessible name of the button if it only shows an arrow. */
  protected readonly forwardName = this.isDanish ? 'Næste' : 'Next';
}
