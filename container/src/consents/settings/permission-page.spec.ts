import { TestBed } from '@angular/core/testing';
import { combineReducers, provideStore, Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { expect, test } from 'vitest';
import { ENVIRONMENT, generalKey, MICRO_FRONTENDS, PORTALS } from '../../core/contract';
import { provideGatewayTesting } from '../../core/testing';
import { SetPermissionValidity } from '../contract';
import { enrollmentReducer } from '../permissions.reducer';
import texts from '../texts/da.json';
import { PermissionPageComponent } from './permission-page.component';

test.each([
  [1, 'mirenta', 'Sorvana'],
  [1, 'mirentade', 'Sorvana'],
  [8, 'pellorabank', 'Tryvena'],
  [9, 'tavosabank', 'Tryvena'],
  [13, 'brevikabank', 'Tryvena'],
  [15, 'ulvanta', 'Tryvena'],
  [24, 'fenhaven', 'Tryvena'],
  [42, 'orvl', undefined],
  [51, 'kelvorabank', undefined],
])('who lets the insurer of bank %i (%s) call can take that back', async (bankNumber, bankId, insurancePartner) => {
  TestBed.configureTestingModule({
    providers: [
      provideSdkTesting(),
      provideGatewayTesting(),
      provideKitTesting(),
      provideTranslateService({ lang: 'da' }),
      provideStore({ [generalKey]: combineReducers({ enrollment: enrollmentReducer }) }),
      { provide: ENVIRONMENT, useValue: { bank: { bankNumber, bankId, insurancePartner } } },
      { provide: MICRO_FRONTENDS, useValue: [] },
      { provide: PORTALS, useValue: [] },
    ],
  });
  TestBed.inject(TranslateService).setTranslation('da', texts);
  const fixture = TestBed.createComponent(PermissionPageComponent);
  TestBed.inject(Store).dispatch(
    SetPermissionValidity({ permissionGroup: 'bancassurance-lead-private', isValid: true }),
  );
  await fixture.whenStable();
  const rows = [...(fixture.nativeElement as HTMLElement).querySelectorAll('h3')].map((row) => row.textContent);
  expect(rows.filter((row) => row.includes('Kontakt mig'))).toEqual(
    insurancePartner ? [`${insurancePartner} - Kontakt mig`] : [],
  );
});
