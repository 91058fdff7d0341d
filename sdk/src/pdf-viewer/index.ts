import { NgModule, type Type } from '@angular/core';
import { PdfViewerComponent } from './pdf-viewer.component';

export { PdfViewerComponent };

@NgModule({ imports: [PdfViewerComponent], exports: [PdfViewerComponent] })
export class PdfViewerCommonModule {
  /** Returns the component to open as a modal. */
  static getComponent(): Type<PdfViewerComponent> {
    return PdfViewerComponent;
  }
}
