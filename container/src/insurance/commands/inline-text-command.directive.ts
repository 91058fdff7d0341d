/*
 * Rewrites the text nodes of its host once and handles presses on the new links with a single
 * listener on the host. `convert` walks the DOM down to the depth limit, `convertText` splits a
 * text at its markers, and `createLink` records the command id of each link. A press looks that id
 * up in the current input.
 */
import { afterNextRender, Directive, DOCUMENT, ElementRef, inject, input } from '@angular/core';
import type { BancassuranceCommand } from '../core/contract';
import { CommandFactory } from './commands';
import { marker } from './markers';

/** Replaces the markers in the element's text by links, after the first render. */
@Directive({ selector: '[banInlineTextCommand]', host: { '(click)': 'run($event)' } })
export class InlineTextCommandDirective {
  private readonly commands = inject(CommandFactory);
  private readonly document = inject(DOCUMENT);
  /**
   * Weak keys let a removed link be collected together with its entry.
   */
  private readonly links = new WeakMap<EventTarget, string>();

  /** The commands that the markers can refer to. */
  readonly banInlineTextCommand = input<readonly BancassuranceCommand[] | null>();
  /** The element itself has depth 0, its text depth 1. */
  readonly maxNestingDepth = input(3);

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => {
      if (this.banInlineTextCommand()?.length) this.convert(host, 0);
    });
  }

  protected run(event: Event): void {
    const id = event.target && this.links.get(event.target);
    if (typeof id !== 'string') return;
    // Comes before the lookup, because the empty `href` would reload the page even if no command
    // has the id.
    event.preventDefault();
    const command = this.banInlineTextCommand()?.find((command) => command.id === id);
    if (command?.type) this.commands.getCommand(command.type, command.payload).execute();
  }

  /**
   * `childNodes` is live, so the loop runs over a copy while texts are being replaced.
   */
  private convert(node: Node, depth: number): void {
    if (depth > this.maxNestingDepth()) return;
    if (node instanceof Text) this.convertText(node);
    else for (const child of [...node.childNodes]) this.convert(child, depth + 1);
  }

  private convertText(node: Text): void {
    // `split` returns plain text, link text and command id in turn.
    const pieces = node.data.split(marker);
    if (pieces.length === 1) return;
    const nodes: (string | Node)[] = [pieces[0]];
    // 'a @[b]{c} d' splits into 'a ', 'b', 'c' and ' d', which gives a text, a link and a text.
    for (let i = 1; i < pieces.length; i += 3) nodes.push(this.createLink(pieces[i], pieces[i + 1]), pieces[i + 2]);
    node.replaceWith(...nodes);
  }

  private createLink(text: string, id: string): HTMLAnchorElement {
    const link = this.document.createElement('a');
    link.href = '';
    link.className = 'kit-link';
    link.textContent = text;
    this.links.set(link, id);
    return link;
  }
}
