/*
 * Maps the addresses of the news list and of one article to lazily loaded pages; the article page
 * reads `id`.
 */
import type { AppPart } from '@tx-q7700/corvelle-sdk/micro-frontend';

export const news: AppPart = {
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
