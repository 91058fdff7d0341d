import {
  arrowUndoOutline,
  cashOutline,
  chatboxEllipsesOutline,
  diceOutline,
  documentTextOutline,
  downloadOutline,
  helpOutline,
  medkitOutline,
  nutritionOutline,
  pricetagsOutline,
  receiptOutline,
  refreshOutline,
  shieldHalfOutline,
} from 'ionicons/icons';
import { lineDrawing } from '@tx-q7700/kit';

/** The application's own icons. More are in `lists/icons.ts`. */
export const icons: Readonly<Record<string, string>> = {
  update: refreshOutline,
  salary: cashOutline,
  paper: documentTextOutline,
  download: downloadOutline,
  questionmark: helpOutline,
  fees: pricetagsOutline,
  dice: diceOutline,
  tax: receiptOutline,
  apple: nutritionOutline,
  redcross: medkitOutline,
  piggybank: lineDrawing(
    'M4 12.5c0-3.3 3.300-5.500 7.300-5.500 1.200 0 2.300.200 3.300.600L17.500 5.500v3.400c.9.700 1.500 1.500 1.900 2.600h1.100v3.800h-1.700a7 7 0 0 1-1.800 1.900v2.300h-3v-1.300a13 13 0 0 1-5 0v1.300H6v-2.700a6.300 6.300 0 0 1-2-4.300zM9 10c1.400-.4 2.800-.4 4.200 0M16 12h.010',
  ),
  quillmar: lineDrawing('M4.500 20C7 11 12 5 20 4c0 7-4 11.500-12 12.500M8 13.500l5-4.500M11 15h3.500'),
  feedback: chatboxEllipsesOutline,
  halmora: shieldHalfOutline,
  revert: arrowUndoOutline,
};
