import type { InvestmentFeature } from '../contract';

export const news: InvestmentFeature = {
  routes: [
    {
      path: 'news/articles',
      loadComponent: () => import('./news-articles-page.component').then((m) => m.NewsArticlesPageComponent),
    },
    {
      path: 'news/articles/:id',
      loadComponent: () => import('./news-article-page.component').then((m) => m.NewsArticlePageComponent),
    },
  ],
};
