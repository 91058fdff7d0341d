import { expect, it } from 'vitest';
import { bank as kelvorabank } from './banks/kelvorabank';
import { bank as mirenta } from './banks/mirenta';
import { bank as mirentade } from './banks/mirentade';
import { isBank1, isBank51, mockEnvironment, productionEnvironment, stagingEnvironment } from './index';

it('production has no address or setting of the test systems', () => {
  const production = productionEnvironment(mirenta);
  expect({ ...production, bank: undefined }).not.toMatchObject({ name: 'staging' });
  expect(JSON.stringify({ ...production, bank: undefined })).not.toMatch(/test|demo/);
  expect(production).toMatchObject({ inactiveTimeoutMs: 300_000, logoutCooldownTimeMs: 60_000, stubbedData: false });
});

it('mock mode uses the addresses of the test systems, with its own transport key', () => {
  const { resources, ...mock } = mockEnvironment(kelvorabank);
  expect(mock).toMatchObject({ name: 'mock', stubbedData: true, baseUrl: stagingEnvironment(kelvorabank).baseUrl });
  expect(resources.paymentCards).toMatchObject({
    blockUnblockPhone: kelvorabank.resources.paymentCards.blockUnblockPhone,
    stubbedTransportKey: expect.stringMatching(/^[\da-f]{32}$/),
    stubbedEncryptedTransportKey: expect.stringMatching(/^[\da-f]{512}$/),
  });
});

it('identifies a bank by its number', () => {
  expect([mirenta, mirentade, kelvorabank].map(isBank1)).toEqual([true, true, false]);
  expect([mirenta, mirentade, kelvorabank].map(isBank51)).toEqual([false, false, true]);
});

it.each([
  ['https://portal.test.mirenta.example/', stagingEnvironment(mirenta)],
  ['https://portal.test.mirenta.example/', mockEnvironment(mirenta)],
  ['https://portal.mirenta.example/', productionEnvironment(mirenta)],
])('sends customers of the old web bank to %s', (address, { bank }) => {
  const rule = bank.navigationRules.find(({ navigationType }) => navigationType === 'NETBANK');
  expect(rule?.destinationUrl).toBe(address);
});
