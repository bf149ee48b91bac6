import type { PrintedPage } from './types';

export const pageLabel = (page: PrintedPage): string => (typeof page === 'number' ? `p${page}` : page);
