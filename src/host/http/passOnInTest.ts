import { type RequestListener, request } from 'node:http';

/** For tests only: stands before a server, and gives its answers. */
export const passOnInTest =
  (address: string): RequestListener =>
  (asked, response) => {
    const { method, headers, url } = asked;
    const passed = request(address + url, { method, headers }, answer =>
      answer.pipe(response.writeHead(answer.statusCode!, answer.headers)),
    );
    asked.pipe(passed);
  };
