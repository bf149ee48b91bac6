/** The framed figure of a key; nothing for a key that no figure has. */
export const figBox = (_key: string | undefined): string => '';
