import {
  DestroyRef,
  Directive,
  inject,
  input,
  type OnInit,
  reflectComponentType,
  type Type,
  ViewContainerRef,
} from '@angular/core';
import type { DashboardCard } from '../contract';

export interface OverviewCardItem {
  readonly component: () => Promise<Type<unknown>>;
  readonly data: DashboardCard;
}

/** Makes a configured card in its place. */
@Directive({ selector: '[tmqComponentLoader]' })
export class ComponentLoaderDirective implements OnInit {
  private readonly destroyRef = inject(DestroyRef);
  private readonly place = inject(ViewContainerRef);
  readonly configuration = input.required<OverviewCardItem>();

  async ngOnInit(): Promise<void> {
    this.place.clear();
    const { component, data } = this.configuration();
    // A card that cannot be fetched leaves its place empty.
    const type = await component().catch(() => undefined);
    if (!type || this.destroyRef.destroyed) return;
    const card = this.place.createComponent(type);
    if (reflectComponentType(type)?.inputs.some(({ propName }) => propName === 'card')) card.setInput('card', data);
    card.changeDetectorRef.markForCheck();
  }
}
