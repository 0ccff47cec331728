declare const __TABLES_MD5__: string;
declare const __BATTLE_MD5__: string;

/**
 * What this build's tables and battle rules are, for the server to compare with its own: 32 hexadecimal characters each.
 * The build writes them in; code that runs unbuilt has none to tell.
 */
export const tb_md5 = typeof __TABLES_MD5__ === "string" ? __TABLES_MD5__ : "";
export const battle_md5 = typeof __BATTLE_MD5__ === "string" ? __BATTLE_MD5__ : "";
