/** All pictures that are painted by code: here once, so that every screen may use them by their names. */
import "./banners.ts";
import "./circle.ts";
import "./frames.ts";
import "./habitats.ts";
import "./hall.ts";
import "./hangings.ts";
import "./jar.ts";
import "./library.ts";
import "./lights.ts";
import "./shelf.ts";
import "./signs.ts";
import "./steps.ts";
import "./wood.ts";
