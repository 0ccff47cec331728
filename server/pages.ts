import { type RequestListener, type ServerResponse, STATUS_CODES } from "node:http";
import staticFiles from "express-static-gzip";

/** Hands out the built page: compressed as the build has left it, and for good what has a fingerprint in its address. */
export function pages(folder: string): RequestListener {
  const files = staticFiles(folder, {
    enableBrotli: true,
    orderPreference: ["br"],
    serveStatic: {
      cacheControl: false,
      fallthrough: false,
      redirect: false,
      setHeaders: (response: ServerResponse) =>
        response.setHeader(
          "Cache-Control",
          isForGood.test(response.req.url!) ? "public, max-age=31536000, immutable" : "no-cache",
        ),
    },
  });
  return (request, response) => {
    // no browser asks on before the answer is there, and each question that waits would hold a file open
    if (!response.socket) return request.destroy();
    // the library reads it where another one would have left it
    Object.defineProperty(request, "path", { get: () => request.url!.split("?")[0] });
    files(request, response, ({ status, headers }: { status: number; headers?: object }) => {
      if (response.headersSent) return response.destroy(); // a file that can't be read to its end
      for (const name of response.getHeaderNames()) response.removeHeader(name); // they tell of the file
      response.writeHead(status, { ...headers, "Content-Type": "text/plain" }).end(STATUS_CODES[status]);
    });
  };
}

/** Scripts have it in their names, pictures and sounds behind them: see addressOf in src/engine/files.ts. */
const isForGood = /^\/(assets\/|(atlas|sound)\/.+\?)/;
