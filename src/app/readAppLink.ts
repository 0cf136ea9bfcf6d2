/** The location in a link into the app: "quorvin://tv.example/item/1" leads to "/item/1". */
export function readAppLink(link: string): string {
  const location = link.replace(/^quorvin:\/\/[^/?]*/i, '');
  return location.startsWith('/') ? location : `/${location}`;
}
