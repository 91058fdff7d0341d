import { Injectable, signal } from '@angular/core';

export interface CustomIcon {
  name: string;
  /** SVG markup, a URL, or a data URL. */
  svg: string;
}

/** The icons that an application registers for `customName` of `kit-icon`. */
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
