import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { KitPage, KitTitle, ModalRef } from '@tx-q7700/kit';

/** The page stands in the settings: it only shows and changes a consent, and never leads on. */
export const isInSettings = (): boolean => inject(ActivatedRoute).snapshot.data['settingsMode'] === true;

/** The frame of every consent's page. At the door of the app there is no way back; in a modal the modal is the frame. */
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
