/*
 * Lays out the questions of a consent, then its links, the projected answer buttons and the
 * footnotes. The form controls come from the parent's `boxes`, so the ticks made here are what
 * `boxes.approve` later reads. Pressed links, whether in a text or in the list, go through
 * `openLink`.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { LinkingService } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitIcon, KitItem } from '@tx-q7700/kit';
import { ENVIRONMENT } from '../../core/contract';
import { PermissionGroup, type PermissionGroupId, type PermissionView } from '../contract';
import type { ConsentBoxes } from '../elements/consent-boxes';
import { PermissionComponent } from '../elements/permission.component';

/**
 * The questions of a consent with their links and footnotes. The buttons for the answer are placed above the footnotes.
 */
@Component({
  selector: 'tmq-permission-group',
  imports: [KitCard, KitIcon, KitItem, PermissionComponent, ReactiveFormsModule, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    @for (permission of consent().permissions; track permission.id) {
      <tmq-permission
        [permission]="permission"
        [formControl]="boxes().controlOf(permission)"
        [showHeader]="showHeader()"
        [showTitle]="showTitle()"
        (childClick)="openLink($event.attributes['href'])"
      />
    }
    @if (links().length) {
      <kit-card>
        @for (link of links(); track link.nameTranslateKey) {
          <kit-item selectable (click)="openLink(link.url)">
            {{ link.nameTranslateKey | translate }}
            <kit-icon slot="end" name="external-link" />
          </kit-item>
        }
      </kit-card>
    }
    @if (bodyPostfixText(); as text) {
      <p class="kit-muted">{{ text }}</p>
    }
    <ng-content />
    @for (footnote of consent().footnotes; track footnote.id) {
      <tmq-permission [permission]="footnote" (childClick)="openLink($event.attributes['href'])" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PermissionGroupComponent {
  private readonly environment = inject(ENVIRONMENT);
  private readonly linking = inject(LinkingService);

  /**
   * Used only to choose the links. Only the transfer consent has one, the price list, and only if
   * the environment has its address.
   */
  readonly group = input.required<PermissionGroupId>();
  readonly consent = input.required<PermissionView>();
  /**
   * Must be built from the same questions as `consent`. `controlOf` looks up a control by the
   * question's id and has none for a question it doesn't know.
   */
  readonly boxes = input.required<ConsentBoxes>();
  /**
   * This and `showTitle` affect only questions without a checkbox, since a card shows its texts
   * regardless. They are not passed to the footnotes, which keep their headers and titles.
   */
  readonly showHeader = input(true);
  readonly showTitle = input(true);
  readonly bodyPostfixText = input('');

  /** Only links for which the bank has an address. */
  protected readonly links = computed(() =>
    this.group() === PermissionGroup.TRANSFER && this.environment.pricelistUrl
      ? [
          {
            nameTranslateKey: 'enrollment.permissions.transfer.links.pricelist',
            url: this.environment.pricelistUrl,
          },
        ]
      : [],
  );

  /**
   * A question only reports that a link was pressed, so it has to be opened here. An element
   * without `href` gives undefined and is ignored.
   */
  protected openLink(url: string | undefined): void {
    if (url) void this.linking.open(url);
  }
}
