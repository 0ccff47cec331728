import { type RequestListener, STATUS_CODES } from "node:http";
import staticFiles from "express-static-gzip";
import { fingerprints } from "../tools/fingerprint.ts";

/** Hands out the built page: compressed as the build has left it, and for good what has a fingerprint in its address. */
export function pages(folder: string): RequestListener {
  const marks = fingerprints(folder);
  // Scripts have it in their names, all else behind them; a page from before an update still asks with an old one.
  const isForGood = (address: string) => {
    const [file = "", mark] = address.slice(1).split("?");
    return file.startsWith("assets/") || (mark !== undefined && marks[file] === mark);
  };
  const files = staticFiles(folder, {
    enableBrotli: true,
    orderPreference: ["br"],
    serveStatic: { cacheControl: false, fallthrough: false, redirect: false },
  });
  return (request, response) => {
    // the library reads it where another one would have left it
    Object.defineProperty(request, "path", { get: () => request.url!.split("?")[0] });
    response.setHeader("Cache-Control", isForGood(request.url!) ? "public, max-age=31536000, immutable" : "no-cache");
    files(request, response, ({ status, headers }: { status: number; headers?: object }) => {
      if (response.headersSent) return response.destroy(); // a file that can't be read to its end
      for (const name of response.getHeaderNames()) response.removeHeader(name); // they tell of the file
      response.writeHead(status, { ...headers, "Content-Type": "text/plain" }).end(STATUS_CODES[status]);
    });
  };
}
