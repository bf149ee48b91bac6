/** Still figures, which lectures and wordings of textbooks name. */
export { stills as FIGS } from '../lecture/figures/stills';
