/*
 * Hands out the whole shared offer table, which loadData must set first.
 */
import { st_push_face } from "../events/st_push_face.ts";

/** The pushed offers. */
export class StaticPushFaceProxy {
  private static data: typeof st_push_face;

  static loadData() {
    this.data = st_push_face;
  }

  static getData() {
    return this.data;
  }
}
