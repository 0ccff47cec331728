import { createServer } from "node:http";
import { createServer as createVite } from "vite";

/** Serves the game: the page and, on the same port, the game server. */
const port = Number(process.env.PORT ?? 8080);
const http = createServer();
const vite = await createVite({ server: { middlewareMode: true, hmr: { server: http } }, appType: "spa" });
http.on("request", vite.middlewares);
http.listen(port, () => console.log(`Quarnel is ready: http://localhost:${port}/`));
