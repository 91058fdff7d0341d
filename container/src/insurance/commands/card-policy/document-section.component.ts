/*
 * Renders documents as a card of pressable rows, or no header and card when the list is empty. A
 * document brings a link but no command, so the component builds one for OnClickCommandDirective,
 * and a press then takes the same path as other external links. The title is rendered as markup,
 * the description as plain text.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MarkupPipe } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitIcon, KitItem, KitSectionHeader } from '@tx-q7700/kit';
import { type BancassuranceCommand, BancassuranceCommandType, type InsuranceDocument } from '../../core/contract';
import { OnClickCommandDirective } from '../commands';

/** The partner's documents. Each opens in a new window. */
@Component({
  selector: 'ban-document-section',
  imports: [KitCard, KitIcon, KitItem, KitSectionHeader, MarkupPipe, OnClickCommandDirective, TranslatePipe],
  template: `
    @if (documents().length > 0) {
      <kit-section-header [title]="'bancassurance.policy-details.documents' | translate" />
      <kit-card>
        @for (document of documents(); track document) {
          <kit-item selectable disclosure="link" [banOnClickCommand]="getOpenDocumentLinkCommandConfig(document)">
            <kit-icon slot="start" name="document" />
            <h3 [innerHTML]="document.title | markup"></h3>
            @if (document.description) {
              <p>{{ document.description }}</p>
            }
          </kit-item>
        }
      </kit-card>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--kit-space-xs);
    }
    :host:empty {
      display: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DocumentSectionComponent {
  readonly documents = input<readonly InsuranceDocument[]>([]);

  /**
   * The template gets a new object at each call. That has no effect on a press, because the
   * directive doesn't read its input before then.
   */
  protected getOpenDocumentLinkCommandConfig({
    link,
  }: InsuranceDocument): Pick<BancassuranceCommand, 'type' | 'payload'> {
    // Without a `trackingContext`, opening a document isn't reported as a user action.
    return { type: BancassuranceCommandType.EXTERNAL_LINK, payload: { url: link } };
  }
}
