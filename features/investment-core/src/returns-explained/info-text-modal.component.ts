/*
 * Looks up a text by its key and renders its blocks as paragraphs, links or lists. The `text`
 * template draws a single part and is shared by list items and standalone blocks. Plain parts are
 * shown literally, whereas the other kinds are inserted as HTML, so their translations can contain
 * markup.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitTitle } from '@tx-q7700/kit';
import type { InvestmentModalKey } from '../contract';
import { InvestmentModalsService } from '../shell';
import { type InformationBlock, informationTexts } from './information-texts';

/** Explains a figure or a section of the overview. */
@Component({
  selector: 'cx3-info-text-modal',
  imports: [KitTitle, NgTemplateOutlet, TranslatePipe],
  template: `
    @if (information(); as information) {
      <kit-title>{{ information.title | translate }}</kit-title>
      @for (block of information.blocks; track block) {
        @if (itemsOf(block); as items) {
          <ul class="kit-list">
            @for (item of items; track item) {
              <li>
                @for (part of item; track part) {
                  <ng-container [ngTemplateOutlet]="text" [ngTemplateOutletContext]="{ $implicit: part }" />
                }
              </li>
            }
          </ul>
        } @else {
          <ng-container [ngTemplateOutlet]="text" [ngTemplateOutletContext]="{ $implicit: block }" />
        }
      }
      <ng-template #text let-part>
        @switch (part.kind) {
          @case ('plain') {
            <p>{{ part.key | translate }}</p>
          }
          @case ('link') {
            <p>
              <button
                type="button"
                class="kit-link"
                [innerHTML]="part.key | translate"
                (click)="openModal('TIME_WAITED_RETURN_ON_INVESTMENT')"
              ></button>
            </p>
          }
          @default {
            <p [class.second]="part.kind === 'second'" [innerHTML]="part.key | translate"></p>
          }
        }
      </ng-template>
    }
  `,
  styles: `
    p {
      margin-block: 0 var(--kit-space-s);
    }
    li p {
      margin: 0;
    }
    ul {
      margin-block-end: var(--kit-space-m);
    }
    .second {
      margin-block-start: var(--kit-space-m);
      font-weight: var(--kit-font-weight-bold);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InfoTextModalComponent {
  private readonly modals = inject(InvestmentModalsService);

  readonly key = input.required<string>();
  protected readonly information = computed(() => informationTexts[this.key()]);

  protected itemsOf(block: InformationBlock) {
    return Array.isArray(block) ? block : undefined;
  }

  /**
   * Called by link parts. The template passes a fixed key, so every link opens the same modal
   * whatever its text says.
   */
  protected openModal(key: InvestmentModalKey): void {
    this.modals.showModal(key);
  }
}
