import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { KitPage, KitTitle, ModalRef } from '@tx-q7700/kit';

/**
 * Whether the page is part of the settings. There it only shows and changes a consent, and doesn't continue to another
 * page.
 */
export const isInSettings = (): boolean => inject(ActivatedRoute).snapshot.data['settingsMode'] === true;

/**
 * The layout of all pages with a consent. During the login there is no back button. In a modal only the title and the
 * content are shown.
 */
@Component({
  selector: 'tmq-consent-page',
  imports: [KitPage, KitTitle, NgTemplateOutlet],
  template: `
    <ng-template #content><ng-content /></ng-template>
    @if (isModal) {
      <kit-title>{{ title() }}</kit-title>
      <div class="kit-stack"><ng-container [ngTemplateOutlet]="content" /></div>
    } @else {
      <kit-page [flow]="!settingsMode()" [title]="title()" (enter)="enter.emit()" (leave)="leave.emit()">
        <ng-container [ngTemplateOutlet]="content" />
      </kit-page>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConsentPageComponent {
  readonly title = input.required<string>();
  readonly settingsMode = input.required<boolean>();
  readonly enter = output();
  readonly leave = output();

  protected readonly isModal = inject(ModalRef, { optional: true }) !== null;
}
