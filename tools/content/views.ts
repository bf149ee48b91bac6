import type { Table } from './area';

/** What each view of the whiteboard pages is about: the app opens a page at the one that fits. */
export async function viewsTable(pages: readonly string[]): Promise<Table> {
  const views = await Promise.all(
    pages.map(async (page) => {
      const { default: declared } = await import(`../../models/pages/${page}.ts`);
      const named = declared.views as { label?: string; about?: string[] }[];
      return [page, named.map(({ label = '', about = [] }) => [...label.split(' · '), ...about])] as const;
    }),
  );
  const value = Object.fromEntries(views.filter(([, named]) => named.length > 1));
  return { module: 'views', name: 'VIEWS', value, type: 'Record<string, string[][]>' };
}
