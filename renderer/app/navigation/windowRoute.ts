/** What the address of this window asks for. */
export function readWindowRoute(): { readonly path: string; readonly query: URLSearchParams } {
  const [path = '', query] = window.location.hash.slice(1).split('?');
  return { path, query: new URLSearchParams(query) };
}
