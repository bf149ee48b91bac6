import { icon } from '../shell/markup';

export const ICO_MATH = icon('<path d="M6 4h12v16H7.5A1.5 1.5 0 0 1 6 18.5zM6 17.5h12M9.5 8h5"/>');
export const ICO_FIND = icon('<circle cx="10.5" cy="10.5" r="6"/><path d="m15 15 5 5"/>');
export const ICO_EN = icon('<path d="M6 3.5h8l4 4v13H6zM14 3.5v4h4M9 12.5h6M9 16h6"/>');
export const ICO_LIFE = icon('<path d="M4 11.5 12 4.5l8 7M6 10v9.5h12V10M10 19.5v-5h4v5"/>');
export const ICO_MORE = icon('<path d="M12 5v14M5 12h14"/>');
