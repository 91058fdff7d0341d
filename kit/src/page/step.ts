import {
  DestroyRef,
  Directive,
  effect,
  inject,
  input,
  TemplateRef,
  ViewContainerRef,
  type ViewRef,
} from '@angular/core';
import { KitPage } from './page';

/**
 * The content of one step of a flow whose steps share an address: `<form *kitStep="2">`. It is made when the customer
 * first comes to it, and keeps what was typed while he goes back and forward.
 */
@Directive({ selector: '[kitStep]' })
export class KitStep {
  readonly step = input.required<number>({ alias: 'kitStep' });

  constructor() {
    const page = inject(KitPage);
    const place = inject(ViewContainerRef);
    const template = inject<TemplateRef<unknown>>(TemplateRef);
    let view: ViewRef | undefined;
    effect((onCleanup) => {
      if (page.step() !== this.step()) return;
      if (view) place.insert(view);
      else view = place.createEmbeddedView(template);
      onCleanup(() => void place.detach());
    });
    // Out of the page a view is nobody's.
    inject(DestroyRef).onDestroy(() => view?.destroy());
  }
}
