import type { ConstKey } from "../general/st_const_data.ts";
import { StaticConstDataProxy } from "./StaticConstDataProxy.ts";

/** A number of `st_const_data`. */
export const constant = (key: ConstKey) => Number(StaticConstDataProxy.getValueByKey(key));
