/** Questions drawn at random; the bank's page asks for them. */
export function jvpbDrawRandom(): void {
  location.hash = '#/pubbank';
}
