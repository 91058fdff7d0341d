import { WebPlugin } from '@capacitor/core';

/** Browsers show documents without the phone's viewer. */
export class PDFViewerWeb extends WebPlugin {
  async showPDF() {
    return { value: '' };
  }

  async closePDF() {}
}
