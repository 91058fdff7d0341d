import { DOCUMENT, inject, Injectable } from '@angular/core';

/** Loads another service's script or style sheet into the page, each address once. */
@Injectable({ providedIn: 'root' })
export class ExternalResourceLoader {
  private readonly document = inject(DOCUMENT);
  private readonly loadedResources = new Map<string, Promise<void>>();

  loadExternalResource(url: string, type: 'JS' | 'CSS'): Promise<void> {
    if (!url) throw new Error('No resource URL provided');
    const known = this.loadedResources.get(url);
    if (known) return known;
    const loading = this.load(url, type);
    this.loadedResources.set(url, loading);
    return loading;
  }

  private load(url: string, type: string): Promise<void> {
    const failure = `Could not load external resource from ${url}`;
    const element = this.createElement(url, type);
    if (!element) return Promise.reject(failure);
    return new Promise((resolve, reject) => {
      element.onload = () => resolve();
      element.onerror = () => reject(failure);
      this.document.head.append(element);
    });
  }

  private createElement(url: string, type: string): HTMLElement | undefined {
    if (type === 'JS') {
      const script = this.document.createElement('script');
      return Object.assign(script, { type: 'text/javascript', charset: 'UTF-8', src: url });
    }
    if (type === 'CSS') return Object.assign(this.document.createElement('link'), { rel: 'stylesheet', href: url });
    return undefined;
  }
}
