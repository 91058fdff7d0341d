/*
 * Shows a heading, an optional description, a list of foldable groups and optional remarks. The
 * input passes through a computed signal that drops sections without content, and the template
 * draws only what is left. The style decides whether the list is wrapped in a card. Description
 * and remarks share the section's commands.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { KitCard, KitSectionHeader } from '@tx-q7700/kit';
import type { TextGroupSection } from '../../core/contract';
import { AccordionItemListComponent } from '../accordion-item-list.component';
import { InlineTextCommandDirective } from '../inline-text-command.directive';

/** A section of the partner's texts in foldable groups. */
@Component({
  selector: 'ban-accordion-section',
  imports: [AccordionItemListComponent, InlineTextCommandDirective, KitCard, KitSectionHeader],
  template: `
    @if (section(); as section) {
      <kit-section-header [title]="section.title" />
      @if (section.description) {
        <p class="kit-text-sml" [banInlineTextCommand]="section.commands">{{ section.description }}</p>
      }
      @switch (accordionStyle()) {
        @case ('card') {
          <kit-card><ban-accordion-item-list [textGroups]="section.textGroups" /></kit-card>
        }
        @case ('flat') {
          <ban-accordion-item-list [textGroups]="section.textGroups" />
        }
      }
      @if (section.remarks) {
        <p [banInlineTextCommand]="section.commands">{{ section.remarks }}</p>
      }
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
    /* Without a card, the rows start below their heading. */
    :host > ban-accordion-item-list {
      --kit-inset: 0px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccordionSectionComponent {
  readonly textGroupSection = input<TextGroupSection>();
  readonly accordionStyle = input<'card' | 'flat'>('card');

  /** Undefined for a section that has only a title; it is not shown. */
  protected readonly section = computed(() => {
    const section = this.textGroupSection();
    // `||` is needed because an empty text and a length of 0 must count as missing. A section with
    // a title and `textGroups: []` gives undefined, so the host stays empty and its `:empty` style
    // hides it. A remark alone is enough to show the section.
    return section?.description || section?.textGroups.length || section?.remarks ? section : undefined;
  });
}
