import { CORRESPONDENCE_MODAL_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { type ContactFeature, serve } from '../feature';
import { CorrespondenceModalApiService } from './correspondence-modal-api.service';

export const api: ContactFeature = { apis: [serve(CORRESPONDENCE_MODAL_API, CorrespondenceModalApiService)] };
