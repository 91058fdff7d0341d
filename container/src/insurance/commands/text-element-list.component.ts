/*
 * Turns the partner's flat sequence of text elements into headings, paragraphs and HTML lists.
 * When the `textElements` input changes, `nodes` is computed again: it maps each element's type to
 * a kind and gathers neighbouring list items into one node. The template then picks the markup by
 * the node's kind and hands the commands of paragraphs and list items to the inline text
 * directive.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { BancassuranceTextType, type TextElement } from '../core/contract';
import { InlineTextCommandDirective } from './inline-text-command.directive';

enum TextNodeTypes {
  HEADER = 'HEADER',
  PARAGRAPH = 'PARAGRAPH',
  UNORDERED_LIST = 'UNORDERED_LIST',
  ORDERED_LIST = 'ORDERED_LIST',
}

/** A single element, or all items of a list. */
interface TextNode {
  /**
   * Undefined for a type that `KINDS` doesn't know. No case in the template matches it, so nothing
   * is drawn for such an element.
   */
  readonly kind?: TextNodeTypes;
  readonly elements: TextElement[];
}

const KINDS = new Map<string, TextNodeTypes>([
  [BancassuranceTextType.HEADER, TextNodeTypes.HEADER],
  [BancassuranceTextType.PARAGRAPH, TextNodeTypes.PARAGRAPH],
  [BancassuranceTextType.LISTITEM, TextNodeTypes.UNORDERED_LIST],
  [BancassuranceTextType.ORDERED_LIST_ITEM, TextNodeTypes.ORDERED_LIST],
]);
const LISTS: readonly (TextNodeTypes | undefined)[] = [TextNodeTypes.UNORDERED_LIST, TextNodeTypes.ORDERED_LIST];

/** Headings, paragraphs and lists from the partner. */
@Component({
  selector: 'ban-text-element-list',
  imports: [InlineTextCommandDirective],
  template: `
    @for (node of nodes(); track node) {
      @let first = node.elements[0];
      @switch (node.kind) {
        @case (Kind.HEADER) {
          <h4 aria-level="3">{{ first.text }}</h4>
        }
        @case (Kind.PARAGRAPH) {
          <p [banInlineTextCommand]="first.commands">{{ first.text }}</p>
        }
        @case (Kind.UNORDERED_LIST) {
          <ul class="kit-list">
            @for (item of node.elements; track item) {
              <li [banInlineTextCommand]="item.commands">{{ item.text }}</li>
            }
          </ul>
        }
        @case (Kind.ORDERED_LIST) {
          <ol class="kit-list">
            @for (item of node.elements; track item) {
              <li [banInlineTextCommand]="item.commands">{{ item.text }}</li>
            }
          </ol>
        }
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--kit-space-xs);
    }
    h4:not(:first-child) {
      margin-top: var(--kit-space-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TextElementListComponent {
  readonly textElements = input<readonly TextElement[]>([]);

  protected readonly Kind = TextNodeTypes;
  /**
   * Two bullet items, a paragraph and another bullet item give three nodes with 2, 1 and 1
   * elements, so the last item starts a new list.
   */
  protected readonly nodes = computed(() => {
    const nodes: TextNode[] = [];
    for (const element of this.textElements()) {
      const kind = KINDS.get(element.type);
      const previous = nodes.at(-1);
      // Only list kinds are joined. Two paragraphs in a row stay two nodes, because the template
      // draws just the first element of a paragraph. The push changes an array created in this
      // run, not the input.
      if (previous?.kind === kind && LISTS.includes(kind)) previous?.elements.push(element);
      else nodes.push({ kind, elements: [element] });
    }
    return nodes;
  });
}
