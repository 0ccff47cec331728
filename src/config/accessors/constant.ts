import { StaticConstDataProxy } from "./StaticConstDataProxy.ts";

/** A number of `st_const_data`. */
export const constant = (key: string) => Number(StaticConstDataProxy.getValueByKey(key));
