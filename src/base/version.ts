/** The version of the app's pages and scripts; a web-layer update is offered only when it is newer. */
export const APP_VER = '0.01.31';
