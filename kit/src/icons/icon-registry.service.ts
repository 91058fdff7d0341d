import { Injectable, signal } from '@angular/core';

export interface CustomIcon {
  name: string;
  /** Markup, an address, or a data address. */
  svg: string;
}

/** The pictures that an application brings along, for `customName` of `kit-icon`. */
@Injectable({ providedIn: 'root' })
export class IconRegistryService {
  private readonly icons = signal<ReadonlyMap<string, string>>(new Map());

  addIcons(icons: readonly CustomIcon[]): void {
    this.icons.update((known) => new Map([...known, ...icons.map(({ name, svg }) => [name, svg] as const)]));
  }

  getIcon(name: string): string | undefined {
    return this.icons().get(name);
  }
}
