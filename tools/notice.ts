/** From so many pixels on, somebody notices. Less is the doing of fonts, which round differently. */
export const NOTICED = 2;
