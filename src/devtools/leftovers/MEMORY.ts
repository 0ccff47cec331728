/** Hands out places in three arrays of numbers, one after the other. The arrays are made when they are first used. */
export class MEMORY {
  static u8: Uint8Array | null = null;
  static u16: Uint16Array | null = null;
  static u32: Uint32Array | null = null;
  static u8Index = 0;
  static u16Index = 0;
  static u32Index = 0;

  static allocateUint8(n: number) {
    MEMORY.u8 = new Uint8Array(n);
    return MEMORY.u8;
  }
  static allocateUint16(n: number) {
    MEMORY.u16 = new Uint16Array(n);
    return MEMORY.u16;
  }
  static allocateUint32(n: number) {
    MEMORY.u32 = new Uint32Array(n);
    return MEMORY.u32;
  }

  static getUint8() {
    if (!MEMORY.u8) MEMORY.allocateUint8(10);
    return MEMORY.u8Index++;
  }
  static getUint16() {
    if (!MEMORY.u16) MEMORY.allocateUint16(24);
    return MEMORY.u16Index++;
  }
  static getUint32() {
    if (!MEMORY.u32) MEMORY.allocateUint32(10);
    return MEMORY.u32Index++;
  }
}
