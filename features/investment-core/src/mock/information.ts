/*
 * Answers requests for news, market indices, security search, curated lists, themes, countries and
 * favourite lists. Most content is derived from the shared list of securities, with quotes taken
 * at the session's fixed time, so repeated requests agree with each other. The favourites are the
 * exception: they live in the session, and the handlers for them change that array and its lists
 * in place, so later reads show the change. The helpers defined first build the answers, and the
 * handlers at the end mostly read parameters, pick a page or an entry and answer 404 when an id is
 * unknown.
 */
import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { toPdf } from '@tx-q7700/corvelle-sdk/mock';
import { InvestmentRestUrls } from '../contract/addresses';
import type {
  CountryDetails,
  FavoriteListChanges,
  FavoritesData,
  Inspiration,
  MarketInfo,
  NewsArticle,
  NewsArticleTeaser,
  SecurityIdSearch,
  SecurityListDetails,
  Theme,
} from '../gateway/model';
import {
  countryOf,
  currencies,
  DAY,
  findSecurity,
  type MockSecurity,
  quoteOf,
  round,
  securities,
  summaryOf,
} from './market';
import type { MockSession } from './session';

const { countryDetails, favorites, info, news, search, securityLists, themes } = InvestmentRestUrls;
/**
 * Reported to the client as maxFavoritesOnList together with the lists a security can be on.
 */
const FAVORITES_ON_LIST = 50;
const ARTICLES_ON_PAGE = 12;
const RESULTS_ON_PAGE = 10;

/**
 * The order matters: popular securities, latest and most searched, and the curated lists are all
 * slices of this array, so moving a security changes which of them show it.
 */
const papers = securities.filter(({ isIndex }) => !isIndex);
const indices = securities.filter(({ isIndex }) => isIndex);
/**
 * The id is what the client sends back as countryId. A null securityIndexId marks a country
 * without an index.
 */
const countries = [
  { id: 'dk', countryCode: 'DK', securityIndexId: 'dk-25' },
  { id: 'se', countryCode: 'SE', securityIndexId: 'se-30' },
  { id: 'fi', countryCode: 'FI', securityIndexId: 'fi-25' },
  { id: 'no', countryCode: 'NO', securityIndexId: null },
  { id: 'us', countryCode: 'US', securityIndexId: 'us-500' },
];

/** Answers about news, markets, the search and the customer's favourites. */
export function informationHandlers(session: MockSession): ReturnType<MockHandlers> {
  // now is read once here, so quotes, news times and the theme date hold still for as long as
  // these handlers live.
  const { address, rest, now, t } = session;
  // The article handler finds related securities by looking for the first word of their names in
  // these texts, so rewording a headline can change that selection.
  const headlines = [
    t(
      'Nordvind Energi får ordre på havvind ud for Bornholm',
      'Nordvind Energi wins an order for offshore wind at Bornholm',
    ),
    t('Klintholm Pharma løfter forventningerne til året', 'Klintholm Pharma raises its expectations for the year'),
    t('Renten falder: sådan rammer det obligationer', 'Interest rates fall: what it means for bonds'),
    t('Havbred Logistik køber nye skibe til kysttrafikken', 'Havbred Logistik buys new ships for the coast'),
    t('Stille dag på de nordiske børser', 'A quiet day on the Nordic exchanges'),
    t('Östersund Verkstad overrasker i tredje kvartal', 'Östersund Verkstad surprises in the third quarter'),
    t('Forbrugerne er mere optimistiske end længe', 'Consumers are more optimistic than they have been for long'),
  ];
  // size is how many securities are taken from the start of papers. Both lists start at the same
  // place, so the five of the second are also among the eight of the first.
  const lists = [
    {
      id: 'most-traded',
      title: t('Mest handlede', 'Most traded'),
      subtitle: t('Det handler vores kunder mest', 'What our customers trade most'),
      size: 8,
    },
    {
      id: 'dividend',
      title: t('Højt udbytte', 'High dividends'),
      subtitle: t('Selskaber, der betaler deres ejere', 'Companies that pay their owners'),
      size: 5,
    },
  ];
  // securityIds must be ids that findSecurity knows; others drop out of the theme without an
  // error.
  const topics = [
    {
      id: 'green',
      title: t('Grøn omstilling', 'Green transition'),
      securityIds: ['nordvind', 'granholm', 'saimaa'],
    },
    { id: 'health', title: t('Sundhed og medicin', 'Health and medicine'), securityIds: ['klintholm', 'solvik'] },
    { id: 'space', title: t('Teknologi i rummet', 'Technology in space'), securityIds: ['halden'] },
  ];
  const queryOf = (request: Request) => new URL(request.url).searchParams;
  // An unknown id becomes an empty array, which flatMap removes. The result keeps the order of the
  // ids but can be shorter than the input.
  const summaries = (ids: readonly string[]) =>
    ids.flatMap((id) => findSecurity(id) ?? []).map((security) => summaryOf(security, now));
  const notFound = () => new Response(null, { status: 404 });

  // One article every six hours, newest first: the first is 1.2 hours old and the last nearly ten
  // days. The seven headlines repeat, so news-7 has the text of news-0. Paging and topNews rely on
  // this order.
  const articles = Array.from({ length: 40 }, (_, no): NewsArticleTeaser => ({
    newsId: `news-${no}`,
    headline: headlines[no % headlines.length]!,
    publishTime: now - (no + 0.2) * (DAY / 4),
  }));

  const favoritesOf = (listId?: string | null): FavoritesData => {
    // Without a listId the session's selected list is used, and an id that matches nothing, such
    // as that of a deleted list, gives the first list. With no lists at all, list is undefined.
    const list =
      session.favorites.find(({ id }) => id === (listId || session.selectedFavoriteList())) ?? session.favorites[0];
    // The selected flag follows the list that was actually found, not the id asked for, so the
    // options and the shown list agree after a fallback. sortOrder is the position among the
    // securities found, so it has no gaps.
    return {
      favoriteOptions: session.favorites.map(({ id, name }) => ({
        idOfFavoriteList: id,
        nameOfFavoriteList: name,
        selected: id === list?.id,
      })),
      selectedFavoriteList: list && {
        id: list.id,
        name: list.name,
        favorites: summaries(list.ids).map((summary, sortOrder) => ({
          ...summary,
          sortOrder,
          marketIndex: !!findSecurity(summary.id)!.isIndex,
        })),
      },
    };
  };
  const findList = (id: string | undefined) => session.favorites.find((list) => list.id === id);

  const marketInfo = (selectedId: string | null): MarketInfo => {
    // Only a missing id falls back to the first index. An unknown id is kept, and then no index
    // gets winners or losers.
    const selectedMarketIndexId = selectedId ?? indices[0]!.id;
    // The exchange rates are given for 100 units of each currency, so a rate of 6.5 is shown as
    // 650.
    return {
      selectedMarketIndexId,
      marketIndexDetailList: indices.map((security) => {
        const { quote, quoteTimestamp, deltaQuotePercent } = quoteOf(security, now);
        // Members are the papers of the index's country, without the new ones, sorted from the
        // largest rise to the largest fall. The filter has already made a new array, so sorting
        // leaves papers as it is.
        const members = papers
          .filter(({ countryCode, isNew }) => countryCode === security.countryCode && !isNew)
          .map((each) => summaryOf(each, now))
          .sort((a, b) => b.deltaQuotePercent! - a.deltaQuotePercent!);
        const isSelected = security.id === selectedMarketIndexId;
        // Only the selected index carries winners and losers; the others have null. Losers are
        // reversed before the cut so that the largest falls come first: changes of 3, 1, 0, -1 and
        // -4 give the winners 3, 1 and the losers -4, -1. An unchanged paper is in neither.
        return {
          id: security.id,
          name: security.name,
          shortName: security.id.toUpperCase().replace('-', ''),
          exchangeCountry: security.countryCode,
          quote,
          quoteTimestamp,
          deltaQuotePercent,
          indexSecuritiesWinners: isSelected ? members.filter((each) => each.deltaQuotePercent! > 0).slice(0, 5) : null,
          indexSecuritiesLosers: isSelected
            ? members
                .filter((each) => each.deltaQuotePercent! < 0)
                .reverse()
                .slice(0, 5)
            : null,
        };
      }),
      topNews: articles.slice(0, 3),
      exchange: currencies.map(({ country, countryCode, currencyCode, rate }) => ({
        country: t(country, countryOf(countryCode, t)),
        countryCode,
        currency: { amount: round(rate * 100), currencyCode },
        rateEffectiveAt: now,
      })),
      financialNewsUrl: 'https://example.com/nyheder',
    };
  };

  // favoritesOf is called without an id, so the page shows the session's selected list.
  const inspiration = (): Inspiration => ({
    ...favoritesOf(),
    themes: topics.map(({ id, title }) => ({ id, title })),
    countries: countries.map(({ id, countryCode }) => ({ id, name: countryOf(countryCode, t), countryCode })),
    popularSecurities: papers.slice(0, 5).map((security) => summaryOf(security, now)),
    securityListCards: lists.map(({ id, title, subtitle }) => ({ id, title, subtitle })),
    productCards: [
      {
        title: t('Kom godt i gang med at investere', 'Get started with investing'),
        link: 'https://example.com/investering',
        linkType: 'external',
      },
      {
        title: t('Overfør penge til dit depot', 'Transfer money to your custody account'),
        link: 'micro.transfer',
        linkType: 'internalCVX',
      },
    ],
  });

  // Bid and offer lie 0.2 percent on either side of the quote: 200 gives 199.60 and 200.40. The
  // securities of a theme must therefore have a quote. pdfUrl is written out here while its
  // handler builds on themes.details, so the two paths must be changed together.
  const theme = ({ id, title, securityIds }: (typeof topics)[number]): Theme => ({
    id,
    title,
    time: new Date(now - 12 * DAY).toLocaleDateString(t('da', 'en-GB'), { dateStyle: 'long' }),
    subTitle: t('Hvad driver udviklingen?', 'What drives it?'),
    text: t(
      'Flere selskaber tjener på den samme udvikling. Her kan du læse, hvad der ligger bag, og hvem der er med.',
      'Several companies earn on the same development. Here you can read what lies behind it, and who takes part.',
    ),
    disclaimer: t('Teksten er ikke en anbefaling om at købe eller sælge.', 'The text is no advice to buy or sell.'),
    pdfName: `${title}.pdf`,
    pdfUrl: address(`cvx/investment/themes/${id}/article.pdf`),
    assets: [
      {
        header: t('Selskaber', 'Companies'),
        text: t(
          'Selskaber, der får en stor del af deres omsætning fra området.',
          'Companies with a large part of their sales in this field.',
        ),
        securities: summaries(securityIds).map((summary) => ({
          ...summary,
          bidPrice: { ...summary.quote!, amount: round(summary.quote!.amount * 0.998) },
          offerPrice: { ...summary.quote!, amount: round(summary.quote!.amount * 1.002) },
          analysisLink: `https://example.com/analyse/${summary.id}`,
        })),
      },
    ],
    informationLink: 'https://example.com/temaer',
  });

  const toResult = ({ id, name, isin, currencyCode }: MockSecurity) => ({ id, name, isin, currencyCode });
  // Name and ISIN are joined into one text, so part of either will match, whatever the case. The
  // paper type filters only when it is given and is not "all"; it must equal the security's type
  // in lower case.
  const searched = (query: string, paperType: string | null) =>
    papers.filter(
      ({ name, isin, type }) =>
        `${name} ${isin}`.toLowerCase().includes(query.trim().toLowerCase()) &&
        (!paperType || paperType === 'all' || paperType === type.toLowerCase()),
    );

  return [
    rest.get(address(info.market), ({ request }) => Response.json(marketInfo(queryOf(request).get('marketIndexId')))),
    rest.get(address(info.inspiration), () => Response.json(inspiration())),
    rest.get(address(info.indices), () => Response.json(indices.map(({ id, name }) => ({ id, name })))),

    rest.get(address(search.start), () => {
      // The ids of paperTypes come back as the paperType of a search, so apart from "all" they
      // have to match the lower-case security types.
      const start: SecurityIdSearch = {
        latestSearches: papers.slice(3, 6).map(toResult),
        mostSearched: papers.slice(0, 8).map(toResult),
        paperTypes: [
          { id: 'all', text: t('Alle', 'All') },
          { id: 'share', text: t('Aktier', 'Shares') },
          { id: 'fund', text: t('Foreninger', 'Funds') },
          { id: 'bond', text: t('Obligationer', 'Bonds') },
        ],
      };
      return Response.json(start);
    }),
    rest.get(address(search.results), ({ request }) => {
      const query = queryOf(request);
      const found = searched(query.get('query') ?? '', query.get('paperType'));
      // A missing page becomes 0, since Number(null) is 0. With 23 hits, page 1 starts at 10 and
      // reports a next page, while page 2 holds the last three.
      const start = Number(query.get('page')) * RESULTS_ON_PAGE;
      return Response.json({
        results: found.slice(start, start + RESULTS_ON_PAGE).map(toResult),
        hasNextPage: found.length > start + RESULTS_ON_PAGE,
      });
    }),

    rest.get(address(securityLists.details), ({ params }) => {
      const list = lists.find(({ id }) => id === params['id']);
      if (!list) return notFound();
      const details: SecurityListDetails = {
        title: list.title,
        subtitle: list.subtitle,
        securitiesTypeName: t('Aktier', 'Shares'),
        aboutText: t(
          'Listen bygger på handler den seneste måned og opdateres hver nat.',
          'The list is based on trades of the latest month, and updated every night.',
        ),
        listOfSecurityDetails: papers.slice(0, list.size).map((security) => summaryOf(security, now)),
      };
      return Response.json(details);
    }),
    rest.get(address(countryDetails), ({ request }) => {
      const country = countries.find(({ id }) => id === queryOf(request).get('countryId'));
      if (!country) return notFound();
      // Unlike the members of an index in marketInfo, new papers are included here.
      const details: CountryDetails = {
        name: countryOf(country.countryCode, t),
        countrySecurities: papers
          .filter(({ countryCode }) => countryCode === country.countryCode)
          .map((security) => summaryOf(security, now)),
        securityIndexId: country.securityIndexId,
      };
      return Response.json(details);
    }),
    rest.get(`${address(themes.details)}/article.pdf`, () => {
      // The same small PDF is returned for any theme id, without looking the theme up.
      return new Response(new Blob([toPdf('Tema')], { type: 'application/pdf' }));
    }),
    rest.get(address(themes.details), ({ params }) => {
      const topic = topics.find(({ id }) => id === params['id']);
      return topic ? Response.json(theme(topic)) : notFound();
    }),

    rest.get(address(news.articles), ({ request }) => {
      const start = Number(queryOf(request).get('page')) * ARTICLES_ON_PAGE;
      const page = articles.slice(start, start + ARTICLES_ON_PAGE);
      // Midnight in the local time zone, which setHours returns as milliseconds, so articles of
      // one day share a value to group by.
      const dayOf = ({ publishTime }: NewsArticleTeaser) => new Date(publishTime as number).setHours(0, 0, 0, 0);
      // The Set keeps the order of first appearance, so the newest day comes first. Grouping is
      // done within the page: a day that crosses a page border appears on both pages, each with
      // its own articles.
      return Response.json({
        articleGroups: [...new Set(page.map(dayOf))].map((publishDate) => ({
          publishDate,
          articles: page.filter((article) => dayOf(article) === publishDate),
        })),
        hasNextPage: articles.length > start + ARTICLES_ON_PAGE,
      });
    }),
    rest.get(address(news.article), ({ params }) => {
      const teaser = articles.find(({ newsId }) => newsId === params['newsId']);
      if (!teaser) return notFound();
      // Compares the first word of each name, with case: a security called "Nordvind Energi"
      // belongs to a headline containing "Nordvind". Papers without a name are passed over.
      const about = papers.filter(({ name }) => name && teaser.headline.includes(name.split(' ')[0]!));
      const article: NewsArticle = {
        title: teaser.headline,
        custom: { publishTime: teaser.publishTime, author: 'Asger Lund' },
        text: t(
          '<p>Kursen reagerede med det samme, da nyheden kom ud fredag formiddag.</p><p>Læs mere i <a href="https://example.com/regnskab">regnskabet</a>.</p>',
          '<p>The price reacted at once when the news came out on Friday morning.</p><p>Read more in <a href="https://example.com/regnskab">the accounts</a>.</p>',
        ),
        securities: about.map((security) => summaryOf(security, now)),
      };
      return Response.json(article);
    }),

    rest.get(address(favorites.security), ({ params }) =>
      Response.json({
        maxFavoritesOnList: FAVORITES_ON_LIST,
        favoriteLists: session.favorites.map(({ id, name, ids }) => ({
          idOfFavoriteList: id,
          nameOfFavoriteList: name,
          selected: ids.includes(params['id']!),
          favoritesCount: ids.length,
        })),
      }),
    ),
    rest.put(address(favorites.security), async ({ request, params }) => {
      // The body is the complete set of lists the security should be on, not a change to it: a
      // list left out of it loses the security.
      const listIds = (await request.json()) as string[];
      const securityId = params['id']!;
      for (const list of session.favorites) {
        // Checked before either change, so a list that is already right is left alone and the
        // security is not added twice. Additions go to the end of the list.
        const isOn = list.ids.includes(securityId);
        if (isOn && !listIds.includes(list.id)) list.ids = list.ids.filter((id) => id !== securityId);
        if (!isOn && listIds.includes(list.id)) list.ids.push(securityId);
      }
      return Response.json({});
    }),
    rest.get(address(favorites.all), ({ request }) => Response.json(favoritesOf(queryOf(request).get('listId')))),
    rest.post(address(favorites.all), async ({ request }) => {
      const { name } = (await request.json()) as { name: string };
      // Uses the clock and not the session's now, which is fixed and would give each new list the
      // same id.
      const newFavoriteListId = `list-${Date.now()}`;
      session.favorites.push({ id: newFavoriteListId, name, ids: [] });
      return Response.json({ newFavoriteListId });
    }),
    rest.put(address(favorites.list), async ({ request, params }) => {
      const changes = (await request.json()) as FavoriteListChanges;
      const list = findList(params['listId']);
      if (!list) return notFound();
      // Writes into the existing object, so the list keeps its id and its place in the session.
      // The ids are replaced as a whole, which is also how a new order of the favourites is saved.
      Object.assign(list, { name: changes.name, ids: changes.favorites });
      return Response.json({});
    }),
    rest.delete(address(favorites.list), ({ params }) => {
      const list = findList(params['listId']);
      if (!list) return notFound();
      // Removes the list from the session's own array, which the other handlers read too. If it
      // was the selected one, favoritesOf falls back to the first that remains.
      session.favorites.splice(session.favorites.indexOf(list), 1);
      return Response.json({});
    }),
    rest.delete(address(favorites.item), ({ params }) => {
      const list = findList(params['listId']);
      if (!list) return notFound();
      // A security that is not on the list changes nothing and still gets a normal answer; only an
      // unknown list gives 404.
      list.ids = list.ids.filter((id) => id !== params['id']);
      return Response.json({});
    }),
  ];
}
