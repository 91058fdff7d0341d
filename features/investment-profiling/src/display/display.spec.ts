/*
 * Tests the display components by what they render and emit, and two helpers, for icons and
 * paragraph texts, by what they return. Before each test, a fresh testing module gets the initial
 * flow state and fakes for telemetry and user actions. Most tests render a component with `show`,
 * change an input or click, wait for `whenStable`, and then read the page again. That wait is
 * needed because the components render asynchronously after a change. Modals are never really
 * opened: `FakeOverlays` records their settings.
 */
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { UntypedFormControl, UntypedFormGroup, Validators } from '@angular/forms';
import { TELEMETRY_STRATEGY } from '@tx-q7700/corvelle-sdk';
import { FakeOverlays } from '@tx-q7700/kit/testing';
import { beforeEach, expect, test, vi } from 'vitest';
import {
  ButtonType,
  FLOW_SLICE,
  HeaderSize,
  initialFlowState,
  ProfilingIcon,
  type Question,
  QuestionTypeEnum,
  USER_ACTION_HANDLER,
} from '../contract';
import { provideProfilingTesting, show } from '../testing';
import { ChapterFooterComponent } from './chapter-footer.component';
import { DetailsCardComponent } from './details-card.component';
import { DoughnutChartComponent } from './doughnut-chart.component';
import { EsgDoughnutFormComponent } from './esg-doughnut-form.component';
import { IconMapService } from './icon-map.service';
import { InfoStateComponent } from './info-state.component';
import { buildParagraphText } from './paragraph-text';
import { ParagraphComponent } from './paragraph.component';
import { QuestionFooterComponent } from './question-footer.component';
import { RiskProfileComponent } from './risk-profile.component';
import { TaxonomyChartComponent } from './taxonomy-chart.component';
import { TaxonomyChartFormComponent } from './taxonomy-chart-form.component';
import { TextDrawerComponent } from './text-drawer.component';
import { TextSectionsComponent } from './text-sections.component';
import { UserActionsComponent } from './user-actions.component';

/**
 * These fakes are shared by all tests, so their recorded calls must be cleared before each one.
 * Otherwise checks such as `toHaveBeenCalledOnce` would also count the calls of earlier tests.
 */
const telemetry = { trackError: vi.fn(), trackUserAction: vi.fn() };
const handler = { handle: vi.fn() };

beforeEach(() => {
  vi.clearAllMocks();
  TestBed.configureTestingModule({
    providers: [
      provideProfilingTesting({ state: { [FLOW_SLICE]: initialFlowState } }),
      { provide: TELEMETRY_STRATEGY, useValue: telemetry },
      { provide: USER_ACTION_HANDLER, useValue: handler },
    ],
  });
});

/**
 * `rest` is spread last, so a test can override the defaults. The control name "goals" comes back
 * in the emitted change of the taxonomy test.
 */
const question = (rest: Partial<Question>): Question => ({
  controlName: 'goals',
  questionType: QuestionTypeEnum.TaxonomyChart,
  ...rest,
});

test('an unknown icon is shown as a cog and reported', () => {
  const icons = TestBed.inject(IconMapService);
  // The cog is the fallback, so a name other than "cog" proves that the key has an icon of its
  // own. An enum member that is added without an icon fails here.
  for (const key of Object.values(ProfilingIcon)) expect(icons.getIcon(key).name).not.toBe('cog');
  expect(icons.iconTypeIsCustom(ProfilingIcon.Sustainability)).toBe(true);
  expect(telemetry.trackError).not.toHaveBeenCalled();

  // The cast imitates a server that sends a key which the enum doesn't know yet.
  expect(icons.getIcon('ROCKET' as ProfilingIcon)).toEqual({ name: 'cog', type: 'kit' });
  expect(telemetry.trackError.mock.lastCall?.[0]).toMatchObject({
    name: 'Icon not found',
    message: 'Could not find icon for ROCKET',
  });
});

test('a group of actions shows the first ones as buttons and the others in a menu', async () => {
  // Only A is disabled, so one list covers both a click that must be ignored and one that must
  // reach the handler.
  const actions = ['A', 'B', 'C'].map((action) => ({ action, btnText: action, disabled: action === 'A' }));
  const page = await show(UserActionsComponent, { actions, wrapInActionGroup: true, modalContext: 'details' });
  // By default one action is visible, so B and C go to the menu. The selector leaves out buttons
  // that are placed in a slot.
  expect(page.texts('button:not([slot])')).toEqual(['A']);
  expect(page.all('kit-menu')).toHaveLength(1);
  await page.click('cy-A');
  expect(handler.handle).not.toHaveBeenCalled();

  page.fixture.componentRef.setInput('visibleActions', 3);
  await page.fixture.whenStable();
  // With room for three actions, the plain selector finds exactly three buttons, so no other
  // button is left on the page.
  expect(page.texts('button')).toEqual(['A', 'B', 'C']);
  await page.click('cy-C');
  // The handler gets the same action that was passed in, together with the modal context as its
  // second argument.
  expect(handler.handle).toHaveBeenCalledExactlyOnceWith(actions[2], 'details');
});

test('texts have the headings that the server asks for', async () => {
  const page = await show(TextSectionsComponent, {
    sections: [
      { title: 'Midt', textSectionConfig: { headerSize: HeaderSize.H2, titlePosition: 'CENTER' }, list: [] },
      { title: 'Uden', list: ['a', { text: 'b' }, { title: 'c' }, {}] },
      { title: 'Ukendt', description: 'Teksten er der', textSectionConfig: { headerSize: 'H9' } },
    ],
  });
  expect(page.all('h2')[0]!.style.textAlign).toBe('center');
  // "Ukendt" is missing because H9 isn't a known size, so its title isn't rendered as a heading.
  expect(page.texts('h1, h2, h3, h4, h5, h6')).toEqual(['Midt', 'Uden']);
  // "Uden" has no config and therefore shows the defaults, H4 and left.
  expect(page.all('h4')[0]!.style.textAlign).toBe('left');
  // The empty list of the first section creates no `ul`. In the second one, `{}` has neither a
  // text nor a title and is skipped, which leaves three bullet points from four entries.
  expect([page.all('ul').length, page.texts('li')]).toEqual([1, ['a', 'b', 'c']]);
  // An unknown heading size must not hide the rest of the section.
  expect(page.texts('section')[2]).toBe('Teksten er der');
});

test('a details card has a header only if it has a title', async () => {
  const items = [{ label: { title: 'Navn', subTitle: 'Under' }, value: { title: 'Værdi', subTitle: 'Vises ikke' } }];
  const page = await show(DetailsCardComponent, { items, flagText: 'Aktiv' });
  // The flag text is set, but the flag belongs to the header and is absent without a title. The
  // value's subtitle isn't shown either.
  expect([page.all('kit-flag').length, page.texts('p')]).toEqual([0, ['Navn', 'Under', 'Værdi']]);
  page.fixture.componentRef.setInput('title', 'Risiko');
  await page.fixture.whenStable();
  expect(page.texts('h2, kit-flag')).toEqual(['Risiko', 'Aktiv']);
});

test('a risk profile shows its position, unless that is switched off', async () => {
  const profile = {
    title: 'Lav',
    profilePosition: { position: 50, min: 0, max: 100 },
    flag: { text: 'Ny', theme: '' },
  };
  // An explicit undefined must count as "not switched off". Only false hides the position.
  const page = await show(RiskProfileComponent, { riskProfile: profile, showProfilePosition: undefined });
  expect([page.all('ion-range').length, page.texts('kit-flag')]).toEqual([1, ['Ny']]);
  page.fixture.componentRef.setInput('showProfilePosition', false);
  // The single profile is still set here. "Lav" appears only once below, so the list replaces the
  // single profile instead of being added to it.
  page.fixture.componentRef.setInput('riskProfilesForm', { riskProfiles: [profile, { title: 'Høj' }] });
  await page.fixture.whenStable();
  expect([page.all('ion-range').length, page.texts('h2')]).toEqual([0, ['Lav', 'Høj']]);
  expect(telemetry.trackError).not.toHaveBeenCalled();
});

test('a missing risk profile is reported without an error on the page', async () => {
  const page = await show(RiskProfileComponent, {});
  expect(page.all('kit-card')).toHaveLength(0);
  // The component renders no card and reports the problem through telemetry, so a gap in the
  // server's data doesn't break the page.
  expect(telemetry.trackError).toHaveBeenCalledOnce();
});

test('the text of a topic disappears when the topics change', async () => {
  const entries = ['Miljø', 'Mennesker'].map((label) => ({ label, color: '#000000', selectedText: `Om ${label}` }));
  const page = await show(EsgDoughnutFormComponent, { form: { entries } });
  page.all('button')[1]!.click();
  await page.fixture.whenStable();
  expect(page.texts('p')).toEqual(['Om Mennesker']);
  // The entries are the same but the form and its array are new. The new reference alone must
  // reset the selection, because a remembered choice could belong to a topic that is gone.
  page.fixture.componentRef.setInput('form', { entries: [...entries] });
  await page.fixture.whenStable();
  // The paragraph itself remains and is only emptied.
  expect(page.texts('p')).toEqual(['']);
});

test('a click on a slice emits its index, and a click outside the ring emits undefined', async () => {
  const { instance, fixture } = await show(DoughnutChartComponent, {
    data: ['a', 'b', 'c', 'd'].map((label) => ({ label, color: '#000000' })),
  });
  const clicked: unknown[] = [];
  instance.elementClicked.subscribe((index) => clicked.push(index));
  // Reads the inputs of the inner chart component, since a canvas has no elements to query. It is
  // a function because each call returns a snapshot, which is out of date after the next click.
  const chart = () => {
    const { data, options } = fixture.debugElement.children[0]!.componentInstance as {
      data(): { datasets: { data: number[]; offset: number[] }[] };
      options(): { onClick(event: object, slices: object[]): void; layout: { padding: { top: number } } };
    };
    return { ...data().datasets[0]!, ...options() };
  };
  // Four entries share the ring equally, so each gets 1 / 4 = 0.25. The padding is 6 while no
  // slice is selected.
  expect([chart().data, chart().layout.padding.top]).toEqual([[0.25, 0.25, 0.25, 0.25], 6]);
  // Calls the chart's click callback directly with the slice that was hit. Slice 1 moves out by
  // 12, and the padding drops to 0.
  chart().onClick({}, [{ index: 1 }]);
  await fixture.whenStable();
  expect([chart().offset, chart().layout.padding.top]).toEqual([[0, 12, 0, 0], 0]);
  // An empty list of slices stands for a click beside the ring. It clears the offsets and emits
  // undefined, so the parent can drop its selection too.
  chart().onClick({}, []);
  await fixture.whenStable();
  expect(chart().offset).toEqual([0, 0, 0, 0]);
  expect(clicked).toEqual([1, undefined]);
});

test('a paragraph contains the answers of its page', () => {
  // The four controls cover a number with a currency, a plain text, an empty answer and an invalid
  // one: 5 is below the minimum of 100.
  const form = new UntypedFormGroup({
    amount: new UntypedFormControl('2500'),
    name: new UntypedFormControl('Frie midler'),
    years: new UntypedFormControl(null),
    monthly: new UntypedFormControl('5', Validators.min(100)),
  });
  const values = [
    { name: 'amount', controlName: 'amount', showCurrency: true },
    { name: 'name', controlName: 'name' },
    { name: 'years', controlName: 'years' },
    { name: 'monthly', controlName: 'monthly', showCurrency: true },
  ];
  // The placeholders are in another order than `values`, and one has spaces inside its braces.
  // Both must still be matched by name.
  const text = '{{name}}: {{ amount }} og {{monthly}} i {{years}} år, {{unknown}}';
  // The formatter is a stub that only marks where a currency was requested. The empty and the
  // invalid answer both become a dash, so the rejected 5 never appears in the text. A placeholder
  // without an entry in `values` stays as it is.
  expect(
    buildParagraphText({ text, values }, form, (value, hasCurrency) => `${value}${hasCurrency ? ' kr.' : ''}`),
  ).toBe('Frie midler: 2500 kr. og – i – år, {{unknown}}');
});

test('a paragraph with an unknown format is empty, and the error is reported', async () => {
  // The spy must be in place before the component renders. Its empty mock replaces the real
  // handler, so the expected error is counted but not printed.
  const report = vi.spyOn(TestBed.inject(ErrorHandler), 'handleError').mockReturnValue();
  const page = await show(ParagraphComponent, { paragraph: { body: 'Tekst' }, form: new UntypedFormGroup({}) });
  expect([page.texts('p'), report.mock.calls.length]).toEqual([[''], 1]);
});

test('the selected share is drawn at once, and its id is emitted', async () => {
  const taxonomyChartForm = {
    totalInvestmentLegend: 'Alt',
    siLegend: 'Bæredygtigt',
    taxonomyLegend: 'Miljømål',
    selectedSIPercentage: 25,
    choices: [
      { id: '50', text: 'Halvdelen af dem', percentage: 25 },
      { id: '100', text: 'Dem alle sammen', percentage: 99 },
    ],
  };
  const page = await show(TaxonomyChartFormComponent, {
    pageForm: question({ taxonomyChartForm, defaultValue: '50' }),
  });
  // The circles are read from the page on every call, so the same function serves before and after
  // the choice.
  const radii = () => page.all('circle').map((circle) => Number(circle.getAttribute('r')));
  // The areas are in proportion to the shares, so a radius is multiplied by the root of its share:
  // 90 * sqrt(0.25) = 45, and then 45 * sqrt(0.25) = 22.5. The default "50" is an id. Its share
  // comes from `percentage`, which is 25.
  expect(radii()).toEqual([90, 45, 22.5]);
  // Only the first space of the label becomes a line break.
  expect(page.texts('ion-radio')[1]).toBe('Dem\nalle sammen');

  const changes: unknown[] = [];
  page.instance.valueChange.subscribe((change) => changes.push(change));
  // Ionic reports a choice with its own event, so the test dispatches `ionChange` instead of
  // clicking a radio button.
  page
    .all('ion-radio-group')[0]!
    .dispatchEvent(new CustomEvent('ionChange', { detail: { value: '100' }, bubbles: true }));
  await page.fixture.whenStable();
  expect(changes).toEqual([{ controlName: 'goals', value: '100' }]);
  // 99 percent of the inner circle gives 45 * sqrt(0.99), about 44.77. The fraction isn't exact,
  // so it is compared approximately.
  expect(radii()[2]).toBeCloseTo(45 * Math.sqrt(0.99));
});

test('the circle of the taxonomy is empty before the customer has chosen', async () => {
  // No share of the taxonomy is passed, which is the situation before an answer exists. The radius
  // must then be 0 and not NaN.
  const page = await show(TaxonomyChartComponent, { mainCircleRadius: 90, siPercentage: 30 });
  expect(page.all('.taxonomy')[0]!.getAttribute('r')).toBe('0');
});

test('the button for more information opens a drawer and is reported', async () => {
  const textDrawerForm = { title: 'Mere', sections: [], drawerControl: { text: 'Læs mere' } };
  const page = await show(TextDrawerComponent, { pageForm: question({ textDrawerForm }) });
  page.all('button')[0]!.click();
  expect(TestBed.inject(FakeOverlays).modals[0]!.config).toMatchObject({
    componentProps: { title: 'Mere', sections: [] },
    flavor: 'drawer',
    customHeight: '650px',
  });
  // The drawer is recorded right after the click, but the report may come later, so the check is
  // repeated until it passes. The flow state has no module here, and the expected page tag is
  // "unknown-page-tag".
  await vi.waitFor(() =>
    expect(telemetry.trackUserAction).toHaveBeenCalledWith(
      expect.objectContaining({ type: 'inp_open_text_drawer', inpPageTag: 'unknown-page-tag' }),
    ),
  );
});

test('an info state shows all buttons from the server, whatever their property is called', async () => {
  const buttons = [
    { text: 'Videre', type: ButtonType.Primary, navigationTrigger: 'FORWARD' },
    { text: 'Senere', type: ButtonType.Secondary, navigationTrigger: 'CLOSE' },
  ];
  // The buttons are sent as `ways` instead of `buttons`, so the component has to find them without
  // relying on the property's name.
  const page = await show(InfoStateComponent, { infoStateForm: { type: 'WARNING', title: 'Vent', ways: buttons } });
  expect(page.all('kit-avatar.kit-color-warning')).toHaveLength(1);
  // Primary maps to level 1 and secondary to level 3, in the order in which the server sent them.
  expect(page.all('button').map(({ className }) => /level-\d/.exec(className)?.[0])).toEqual(['level-1', 'level-3']);
  const triggers: unknown[] = [];
  page.instance.navigation.subscribe((trigger) => triggers.push(trigger));
  page.all('button')[1]!.click();
  expect(triggers).toEqual(['CLOSE']);
});

// The first two rows show that missing buttons and an empty text both lead to the default buttons,
// even if an icon is set. In the third, `showBtn: false` removes the back button, and the
// secondary style turns the next button from level 1 into level 3.
test.each([
  [undefined, ['level-3 Back', 'level-1 Next']],
  [{ previousPageNavigationButton: { text: '', icon: ProfilingIcon.Edit } }, ['level-3 Back', 'level-1 Next']],
  [
    {
      previousPageNavigationButton: { showBtn: false },
      nextPageNavigationButton: { text: 'Gem', attentionLevel: ButtonType.Secondary },
    },
    ['level-3 Gem'],
  ],
])('the footer with the buttons %o shows %o', async (pageNavigationButtons, expected) => {
  const page = await show(QuestionFooterComponent, { pageNavigationButtons });
  const names = { previous: 'Back', next: 'Next' };
  // Reduces a button to its level and a name. A default button is recognized by the last part of
  // its `aria-label`, such as "previous", and a button without a label by its text. An unexpected
  // label is kept whole, so a failure shows it.
  const shown = page.all('button').map(({ className, ariaLabel, textContent }) => {
    const key = ariaLabel?.split('.').at(-1) as keyof typeof names | undefined;
    return `${/level-\d/.exec(className)?.[0]} ${key ? (names[key] ?? ariaLabel) : textContent.trim()}`;
  });
  expect(shown).toEqual(expected);
});

test('the summary of the chapters is higher if it has several profiles', async () => {
  const profile = { title: 'Lav' };
  // Only the number of profiles matters for the height, so the same profile is repeated.
  const drawer = (count: number) => ({ flowAnswers: { profiles: Array.from({ length: count }, () => profile) } });
  const page = await show(ChapterFooterComponent, { summary: { openDrawerText: 'Se', drawer: drawer(2) } });
  // `isLoading` isn't passed, and its default of true keeps the button disabled.
  expect((page.get('chapter-footer-button') as HTMLButtonElement).disabled).toBe(true);
  page.fixture.componentRef.setInput('isLoading', false);
  await page.fixture.whenStable();
  await page.click('chapter-footer-button');
  page.fixture.componentRef.setInput('summary', { openDrawerText: 'Se', drawer: drawer(1) });
  await page.fixture.whenStable();
  await page.click('chapter-footer-button');
  const { modals } = TestBed.inject(FakeOverlays);
  // The fake overlays keep both modals in the order of the clicks: two profiles first, then one.
  expect(modals.map(({ config }) => config.customHeight)).toEqual(['1100px', '750px']);
});
