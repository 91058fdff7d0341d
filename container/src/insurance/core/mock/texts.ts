/*
 * Builds the Danish sample texts about insurances, with the names of the partner and the bank
 * filled in. Two functions return complete text trees, one for the benefits and discounts and one
 * for the rest of the insurance pages. Both take the partner first and the bank second. As both
 * arguments are strings, the compiler doesn't notice if they are swapped. The names are inserted
 * as they are, and only the headings of the website links change them, through `genitive`.
 */
import type { BenefitsText, InsuranceText } from '../contract';

/**
 * Forms the Danish genitive from the last letter: a name that ends in s, x or z gets an
 * apostrophe, and other names get an s without one. So `abs` becomes `abs'`, and `abc` becomes
 * `abcs`. The `$` ties the test to the end of the name, so an s further forward has no effect.
 */
const genitive = (name: string) => (/[sxz]$/.test(name) ? `${name}'` : `${name}s`);

/**
 * Under `readMore`, `insuranceProvider` holds the heading for the insurance partner's website,
 * while the key `partner` holds the one for the bank's website. Keep this in mind when filling in
 * names there. The icons are the same strings as the product types CAR, HOUSE and INCIDENT in the
 * sample policies. The discount of 15% is written out in both the title and the text, so the two
 * must be changed together.
 */
export const benefitsTextsMock = (partner: string, bank: string): BenefitsText => ({
  title: 'Rabatter og fordele',
  benefits: {
    header: `Særlige fordele til kunder i ${bank}`,
    subheader: `Har du bil-, hus- eller ulykkesforsikring hos ${partner}, får du som kunde i ${bank} en ekstra dækning.`,
    comment: `Fordelene fra ${bank} koster ikke ekstra.`,
    items: [
      {
        icon: 'CAR',
        title: 'Bilforsikring',
        header: 'Udvidet førerulykke',
        bullets: ['Op til 1 mio. kr., hvis føreren kommer til skade', 'Gælder alle, der kører bilen'],
      },
      {
        icon: 'HOUSE',
        title: 'Husforsikring',
        header: 'Skade forvoldt af dyr',
        bullets: ['Dækker skader efter mår, mus og rotter', 'Hjælp til at holde dem ude'],
      },
      {
        icon: 'INCIDENT',
        title: 'Ulykkesforsikring',
        header: 'Ekstra hjælp',
        bullets: ['Psykologhjælp efter en ulykke', 'Hjælp til rengøring og indkøb', 'Transport til behandling'],
      },
    ],
  },
  discount: {
    title: 'Få op til 15% i rabat',
    text: `Saml dine forsikringer hos ${partner}, og få op til 15 % i rabat. Du skal have en indboforsikring og mindst én af disse: ulykkes-, bil-, hus- eller fritidshusforsikring.`,
  },
  bankContact: {
    title: 'Kontakt',
    description: `Kontakt ${bank}, hvis du har spørgsmål til en forsikring eller vil have et samlet tilbud.`,
  },
  contact: {
    title: 'Kontakt',
    description: `Lad ${partner} kontakte dig om en forsikring eller et tilbud.`,
    button: 'Kontakt mig',
  },
  readMore: {
    title: 'Læs mere',
    insuranceProvider: {
      title: `${genitive(partner)} hjemmeside:`,
      insuranceCalculatorUrlText: 'Beregn et samlet tilbud',
      privateInsuranceUrlText: 'Forsikringer til private',
      insuranceQuotesCalculatorUrlText: 'Beregn et samlet tilbud',
    },
    partner: {
      title: `${genitive(bank)} hjemmeside:`,
      businessInsuranceUrlText: 'Forsikringer til Erhverv',
      agricultureInsuranceUrlText: 'Forsikringer til Landbrug',
    },
  },
});

/**
 * The nesting matters, because the texts are looked up by path: the contact drawer asks for
 * `bancassurance.contactDrawer.feature.lead.title`, and the date service for
 * `bancassurance.formatErrors.date`. A renamed key must be renamed in those strings too. The keys
 * of `groups` and `item` are the product groups and payment frequencies of the policies in lower
 * case, so ONE_TIME corresponds to `one_time`. The items of `drawerBullets` each finish the
 * sentence that `drawerBody` begins, so they start with a small letter and have no full stop.
 */
export const insuranceTextsMock = (partner: string, bank: string): InsuranceText => ({
  bancassurance: {
    contactCard: {
      subtitle: `Tal med ${partner} om de forsikringer, du har brug for, og hør om fordelene for kunder i ${bank}.`,
      buttons: { meeting: 'Book et møde', lead: 'Bliv kontaktet', contactAdvisor: 'Kontakt din rådgiver' },
    },
    contactDrawer: {
      feature: {
        lead: {
          title: 'Vil du hellere ringes op?',
          subtitle: `${partner} kontakter dig inden for to hverdage.`,
          button: 'Kontakt mig',
        },
      },
    },
    emptyStates: {
      benefits: { button: 'Se rabatter og fordele' },
      noInsurancePolicies: {
        cardTitle: `Du har ingen forsikringer hos ${partner}`,
        cardBody: 'Mangler du en forsikring her?',
        drawerTitle: 'Mangler du en forsikring?',
        drawerBody: 'En forsikring kan mangle på listen, fordi',
        drawerBullets: [
          'den er købt inden for de seneste dage',
          'den står i en andens navn',
          `den er tegnet i et andet selskab end ${partner}`,
        ],
      },
      showInsurances: {
        title: 'Se dine forsikringer her',
        details: `Giv ${bank} og ${partner} lov til at dele oplysninger om dine forsikringer.`,
        button: 'Vis',
      },
    },
    formatErrors: { date: 'Ukendt dato', time: 'Ukendt tidspunkt' },
    insuranceDetails: {
      comingSoon: {
        title: 'Detaljerne er på vej',
        message: `Indtil da finder du dem hos ${partner}.`,
        close: 'Luk',
        ok: 'Log på',
      },
      coverage: {
        covered: { title: 'Det dækker forsikringen' },
        notCovered: {
          title: 'Det dækker forsikringen ikke',
          priceAndGuidance: 'Vil du kende prisen, eller er du i tvivl om, hvad du har brug for?',
          button: 'Kontakt os',
        },
      },
      details: { header: 'Detaljer' },
      documents: { description: `Log på hos ${partner}` },
      emergencyHelpDrawer: {
        header: 'Akut hjælp',
        title: 'Har du brug for hjælp nu?',
        subtitle: 'Alarmcentralen har åbent døgnet rundt.',
      },
      moreDetails: { header: 'Flere oplysninger' },
    },
    insuranceOverview: {
      buttons: {
        contact: 'Kontakt',
        reportClaim: 'Anmeld skade',
        mastercardReportClaim: 'Anmeld rejseskade',
      },
      error: {
        customerNotFound: {
          title: `Vi kan ikke finde dig hos ${partner}`,
          subTitle: 'Er du lige blevet kunde, kan der gå et par dage, før dine forsikringer vises her.',
        },
        primaryInsurance: {
          title: `Vi kan ikke hente dine forsikringer hos ${partner}`,
          subTitle: 'Prøv igen senere.',
        },
      },
      groups: { vehicles: 'Køretøjer', building: 'Bolig', health: 'Helbred', family: 'Familie', other: 'Øvrige' },
      item: { monthly: 'pr. måned', yearly: 'pr. år', one_time: 'engangsbeløb' },
      total: 'I alt',
      totalPaymentFrequency: 'pr. år',
    },
    leads: {
      close: 'Luk',
      error: { description: 'Vi kunne ikke sende din besked. Prøv igen senere.' },
      receipt: { title: 'Tak for din besked', subTitle: `${partner} kontakter dig inden for to hverdage.` },
    },
  },
});
