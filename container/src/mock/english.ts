/** What the bank and its partners write to customers who read English, by their Danish text. */
const texts: Readonly<Record<string, string>> = {
  // Insurances
  Indboforsikring: 'Contents insurance',
  Husforsikring: 'House insurance',
  Bilforsikring: 'Car insurance',
  Ulykkesforsikring: 'Accident insurance',
  Hundeforsikring: 'Dog insurance',
  Ejerskifteforsikring: 'Change of ownership insurance',
  Rejseforsikring: 'Travel insurance',
  'Rejseforsikring, Mastercard Guld': 'Travel insurance, Mastercard Gold',
  'Afbestillingsforsikring, Mastercard Guld': 'Cancellation insurance, Mastercard Gold',
  'Hele familien': 'The whole family',
  'Bølle, 4 år': 'Bølle, 4 years old',
  'Følger med dit kort': 'Comes with your card',
  'I Kraft': 'In force',
  'Træder i kraft': 'Not yet in force',
  Tilbud: 'Offer',
  Opsagt: 'Cancelled',
  'Gyldig fra &gt;': 'Valid from &gt;',
  'Gyldig fra': 'Valid from',
  'Gælder til': 'Valid until',
  Forfaldsdato: 'Renewal date',
  'Familiebil 1,5 stationcar': 'Family car 1.5 estate',
  'Pris pr. måned': 'Price per month',
  'Pris pr. år': 'Price per year',
  Selvrisiko: 'Excess',
  'Selvrisiko, ansvar': 'Excess, liability',
  'Selvrisiko, kasko': 'Excess, comprehensive',
  'Kørsel årligt': 'Mileage per year',
  'op til (&lt;)': 'up to (&lt;)',
  'op til': 'up to',
  'kr.': 'DKK',
  'km.': 'km',
  'kr. om året': 'DKK a year',
  dage: 'days',
  'Forsikringen dækker, hvis føreren af bilen kommer til skade ved et uheld.\n\nDen gælder for alle, der kører bilen med din tilladelse, i Danmark og på ferie i Europa.':
    'The insurance covers the driver who is injured in an accident.\n\nIt applies to everybody who drives the car with your permission, in Denmark and on holiday in Europe.',
  'Udvidet førerulykke': 'Extended driver cover',
  Forsikringssum: 'Sum insured',
  Ingen: 'None',
  Dækning: 'Cover',
  Dækningsdetaljer: 'Details of cover',
  'Du har ikke valgt denne dækning. Kontakt os, hvis du vil høre, hvad den koster.':
    'You have not chosen this cover. Contact us to hear what it costs.',
  Kasko: 'Comprehensive cover',
  'Hjælp til at betale for sagen, hvis du bliver uenig med andre om en skade.':
    'Help to pay for the case if you disagree with others about a claim.',
  Retshjælp: 'Legal aid',
  'Dækker ikke': 'Not covered',
  Deldækning: 'Partial cover',
  Skader: 'Damage',
  'Forsikringen betaler, når der sker en skade, op til forsikringssummen.':
    'The insurance pays when something happens, up to the sum insured.',
  Police: 'Policy',
  'Policen er din kontrakt, som bekræfter og kort': 'The policy is your contract, in brief',

  // What the insurance partner writes around them
  'Rabatter og fordele': 'Discounts and benefits',
  'Særlige fordele til kunder i {bank}': 'Special benefits for customers of {bank}',
  'Har du bil-, hus- eller ulykkesforsikring hos {partner}, får du som kunde i {bank} en ekstra dækning.':
    'With car, house or accident insurance from {partner} you get extra cover as a customer of {bank}.',
  'Fordelene fra {bank} koster ikke ekstra.': 'The benefits from {bank} cost nothing extra.',
  'Op til 1 mio. kr., hvis føreren kommer til skade': 'Up to DKK 1 million if the driver is injured',
  'Gælder alle, der kører bilen': 'Applies to everybody who drives the car',
  'Skade forvoldt af dyr': 'Damage by animals',
  'Dækker skader efter mår, mus og rotter': 'Covers damage by martens, mice and rats',
  'Hjælp til at holde dem ude': 'Help to keep them out',
  'Ekstra hjælp': 'Extra help',
  'Psykologhjælp efter en ulykke': 'Psychological help after an accident',
  'Hjælp til rengøring og indkøb': 'Help with cleaning and shopping',
  'Transport til behandling': 'Transport to treatment',
  'Få op til 15% i rabat': 'Get a discount of up to 15%',
  'Saml dine forsikringer hos {partner}, og få op til 15 % i rabat. Du skal have en indboforsikring og mindst én af disse: ulykkes-, bil-, hus- eller fritidshusforsikring.':
    'Gather your insurances at {partner} and get a discount of up to 15%. You need contents insurance and at least one of these: accident, car, house or holiday-home insurance.',
  Kontakt: 'Contact',
  'Kontakt {bank}, hvis du har spørgsmål til en forsikring eller vil have et samlet tilbud.':
    'Contact {bank} with questions about an insurance, or for an offer on all of them.',
  'Lad {partner} kontakte dig om en forsikring eller et tilbud.':
    'Let {partner} contact you about an insurance or an offer.',
  'Kontakt mig': 'Contact me',
  'Læs mere': 'Read more',
  '{partner}s hjemmeside:': 'The website of {partner}:',
  '{bank}s hjemmeside:': 'The website of {bank}:',
  'Beregn et samlet tilbud': 'Calculate an offer on all of them',
  'Forsikringer til private': 'Private insurances',
  'Forsikringer til Erhverv': 'Business insurances',
  'Forsikringer til Landbrug': 'Farm insurances',
  'Tal med {partner} om de forsikringer, du har brug for, og hør om fordelene for kunder i {bank}.':
    'Talk to {partner} about the insurances you need, and hear about the benefits for customers of {bank}.',
  'Book et møde': 'Book a meeting',
  'Bliv kontaktet': 'Be contacted',
  'Kontakt din rådgiver': 'Contact your adviser',
  'Vil du hellere ringes op?': 'Would you rather be called?',
  '{partner} kontakter dig inden for to hverdage.': '{partner} contacts you within two working days.',
  'Se rabatter og fordele': 'See discounts and benefits',
  'Du har ingen forsikringer hos {partner}': 'You have no insurances with {partner}',
  'Mangler du en forsikring her?': 'Is an insurance missing here?',
  'Mangler du en forsikring?': 'Is an insurance missing?',
  'En forsikring kan mangle på listen, fordi': 'An insurance may be missing from the list because',
  'den er købt inden for de seneste dage': 'it was bought within the last few days',
  'den står i en andens navn': 'it is in somebody else’s name',
  'den er tegnet i et andet selskab end {partner}': 'it is with another company than {partner}',
  'Se dine forsikringer her': 'See your insurances here',
  'Giv {bank} og {partner} lov til at dele oplysninger om dine forsikringer.':
    'Allow {bank} and {partner} to share information about your insurances.',
  Vis: 'Show',
  'Ukendt dato': 'Unknown date',
  'Ukendt tidspunkt': 'Unknown time',
  'Detaljerne er på vej': 'The details are on their way',
  'Indtil da finder du dem hos {partner}.': 'Until then you find them at {partner}.',
  Luk: 'Close',
  'Log på': 'Log on',
  'Det dækker forsikringen': 'What the insurance covers',
  'Det dækker forsikringen ikke': 'What the insurance does not cover',
  'Vil du kende prisen, eller er du i tvivl om, hvad du har brug for?':
    'Would you like to know the price, or are you in doubt about what you need?',
  'Kontakt os': 'Contact us',
  Detaljer: 'Details',
  'Log på hos {partner}': 'Log on to {partner}',
  'Akut hjælp': 'Emergency help',
  'Har du brug for hjælp nu?': 'Do you need help now?',
  'Alarmcentralen har åbent døgnet rundt.': 'The emergency line is open around the clock.',
  'Flere oplysninger': 'More information',
  'Anmeld skade': 'Report a claim',
  'Anmeld rejseskade': 'Report a travel claim',
  'Vi kan ikke finde dig hos {partner}': 'We cannot find you at {partner}',
  'Er du lige blevet kunde, kan der gå et par dage, før dine forsikringer vises her.':
    'If you are a new customer, it may take a few days before your insurances are shown here.',
  'Vi kan ikke hente dine forsikringer hos {partner}': 'We cannot get your insurances from {partner}',
  'Prøv igen senere.': 'Try again later.',
  Køretøjer: 'Vehicles',
  Bolig: 'Home',
  Helbred: 'Health',
  Familie: 'Family',
  Øvrige: 'Other',
  'pr. måned': 'per month',
  'pr. år': 'per year',
  engangsbeløb: 'one-time payment',
  'I alt': 'Total',
  'Vi kunne ikke sende din besked. Prøv igen senere.': 'We could not send your message. Try again later.',
  'Tak for din besked': 'Thank you for your message',

  // Travel insurance
  'Få akut hjælp': 'Get emergency help',
  'Anmeld en skade': 'Report a claim',
  'Ring om din forsikring': 'Call about your insurance',
  'Se alle dine forsikringer': 'See all your insurances',
  'Dækker rejser på op til': 'Covers journeys of up to',
  Område: 'Area',
  'Hele verden, undtagen Grønland': 'The whole world, except Greenland',
  'For hver skade på din bagage': 'For each claim on your luggage',
  'Spørgsmål og svar': 'Questions and answers',
  'Finder du ikke svaret her, så @[ring til os]{call}.': 'If you do not find the answer here, @[call us]{call}.',
  'Hvem er dækket?': 'Who is covered?',
  'Forsikringen dækker dig, der har kortet, og dem, du rejser med:':
    'The insurance covers you, who have the card, and those you travel with:',
  'Din ægtefælle eller samlever': 'Your spouse or partner',
  'Jeres børn under 23 år, når de bor hjemme': 'Your children under 23, if they live at home',
  'Hvad gør jeg, hvis jeg bliver syg på rejsen?': 'What do I do if I fall ill on the journey?',
  'Søg læge, hvis det haster.': 'See a doctor if it is urgent.',
  'Ring til @[alarmcentralen]{alarm}, før du bliver indlagt.':
    'Call the @[emergency line]{alarm} before you are admitted to hospital.',
  'Gem alle regninger.': 'Keep all bills.',
  'Sygdom og hjemtransport': 'Illness and transport home',
  Behandling: 'Treatment',
  'Uden grænse': 'Without limit',
  Tandlæge: 'Dentist',
  'Vi betaler for læge, hospital og transport hjem.': 'We pay for doctor, hospital and transport home.',
  Bagage: 'Luggage',
  'Forsinket bagage': 'Delayed luggage',
  'For hver person': 'For each person',
  'Stjålet bagage': 'Stolen luggage',
  'Når bagagen er forsinket': 'When your luggage is delayed',
  'Er den ikke fremme efter 4 timer, kan du købe det nødvendigste.':
    'If it has not arrived after 4 hours, you may buy what you need most.',
  'Når noget er stjålet': 'When something is stolen',
  'Meld tyveriet til politiet på stedet, og gem kvitteringen.':
    'Report the theft to the local police, and keep the receipt.',
  'Anmeld skaden, så snart du er hjemme.': 'Report the claim as soon as you are home.',
  'Er der allerede sket noget? @[Anmeld skaden her]{claim}.':
    'Has something already happened? @[Report the claim here]{claim}.',
  'Det kan du købe til': 'What you can add',
  Afbestilling: 'Cancellation',
  Pris: 'Price',
  'Få pengene tilbage, hvis du bliver syg før rejsen.': 'Get your money back if you fall ill before the journey.',
  'Betingelser &amp; vilkår': 'Terms &amp; conditions',
  'Alt, hvad forsikringen dækker': 'All that the insurance covers',
  Forsikringskort: 'Insurance card',
  'Tag det med på rejsen': 'Take it with you on the journey',

  // Loans and recurring payments
  Uændret: 'Unchanged',
  'Ophører 31.12.': 'Ends 31.12.',

  // Offers on the start page
  'Står dine konti, som du vil have dem?': 'Are your accounts where you want them?',
  'Du kan flytte dem og skjule dem, du sjældent bruger.': 'You can move them, and hide those that you seldom use.',
  'Dine konti i din rækkefølge': 'Your accounts in your own order',
  'Vælg »Rediger konti« over dine konti, og træk dem derhen, hvor du vil have dem.\n\nEn konto, du skjuler, er der stadig, og du kan altid vise den igen.':
    'Choose “Edit accounts” above your accounts, and drag them to where you want them.\n\nAn account that you hide is still there, and you can always show it again.',
  'Se dine konti': 'See your accounts',

  // Goals that customers save up for
  'Middel risiko': 'Medium risk',
  Konfirmation: 'Confirmation',
  'Jorden rundt med hele familien': 'Around the world with the whole family',
};

const PARTNER = /Sorvana|Tryvena/;
const BANK = /Mirenta|(Pellora|Tavosa|Brevika|Fenhaven) Bank|Ulvanta/;

/** Texts that nobody has translated stay Danish. */
export function inEnglish(text: string): string {
  const [partner = '{partner}'] = PARTNER.exec(text) ?? [];
  const [bank = '{bank}'] = BANK.exec(text) ?? [];
  const found = texts[text.replaceAll(partner, '{partner}').replaceAll(bank, '{bank}')];
  return found?.replaceAll('{partner}', partner).replaceAll('{bank}', bank) ?? text;
}
