import { StaticPushFaceProxy } from "../config/accessors/StaticPushFaceProxy.ts";
import { storage } from "../engine/storage.ts"; // not the whole engine: tools read records without one
import { CData } from "./CData.ts";
import { offerEnd } from "./rules/offers.ts";

/** An offer that is due. */
export interface DueOffer {
  id: number;
  /** It hasn't been seen yet: the battle tab shows it by itself. */
  isShow: boolean;
  end_at: number;
}

const keyOf = (id: number) => `push_face_${id}`;
const SEEN = "show";

/** The offers that are good for a short time now. New ones come only with `refreshData`. */
export class PushFaceHelper {
  static readonly instance = new PushFaceHelper();
  private data: DueOffer[] = [];

  refreshData() {
    this.data = Object.values(StaticPushFaceProxy.getData()).flatMap(offer => {
      const { config_id: id } = offer;
      const end_at = offerEnd(CData.playerInfo, offer);
      return end_at ? [{ id, isShow: storage.get(keyOf(id)) !== SEEN, end_at }] : [];
    });
  }

  /** What was bought is gone at once, and for good. */
  getData() {
    const { shops } = CData.playerInfo;
    return this.data.filter(({ id }) => !(StaticPushFaceProxy.getData()[id].shop_config_id in shops));
  }

  /** The player sees them: the battle tab needn't show them any more. */
  markSeen() {
    for (const { id } of this.data) storage.set(keyOf(id), SEEN);
    this.refreshData();
  }
}
