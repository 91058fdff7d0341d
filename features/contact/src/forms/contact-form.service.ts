/*
 * Posts the answers of a form to the feedback or the support path. Each subscription first asks
 * for the device data and only then builds the request, so a failed device call ends the stream
 * before anything is sent. The replay ids are read at that same late moment, not when the form
 * opens.
 */
import { inject, Injectable } from '@angular/core';
import {
  ApiAcquisitionService,
  HttpHeaderService,
  ParameterizedBffClient,
  REPLAY_ID_API_ID,
} from '@tx-q7700/corvelle-sdk';
import { defer, type Observable, switchMap } from 'rxjs';
import type { ContactFormType } from './contact-form';
import { DeviceInformationService } from './device-information.service';

const CONTACT_PATH = 'cvx/general/inbox/contact';

/**
 * Sends a form, together with the device data and replay ids that support needs to find the customer's latest requests.
 */
@Injectable({ providedIn: 'root' })
export class ContactFormService {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly device = inject(DeviceInformationService);
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService);

  /**
   * `contactAllowed` is sent within the answers and also beside them, but beside them only if it
   * is a boolean. The support form has no such question, and spreading `false` adds no property to
   * its request.
   */
  submitForm(formData: Readonly<Record<string, unknown>>, formType: ContactFormType): Observable<unknown> {
    const { contactAllowed } = formData;
    return defer(() => this.device.getDeviceInfo()).pipe(
      switchMap(({ model, operatingSystem, osVersion, platform }) =>
        this.gateway.post(
          `${CONTACT_PATH}/${formType === 'FEEDBACK' ? 'feedback' : 'support'}`,
          {
            contactFormMap: formData,
            deviceInformation: {
              device: model,
              os: operatingSystem,
              osVersion,
              platform,
              replayIds: this.apis.getApiSync(REPLAY_ID_API_ID).getReplayHistory(),
            },
            ...(typeof contactAllowed === 'boolean' && { contactAllowed }),
          },
          { headers: this.headers.getVersionHeader('1.0') },
        ),
      ),
    );
  }
}
