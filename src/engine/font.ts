import file from "@fontsource/zcool-kuaile/files/zcool-kuaile-chinese-simplified-400-normal.woff2?url";

/** The one hand that all texts are written in. */
export const face = "ZCOOL KuaiLe";

/** Must be there before the first text is drawn or measured. */
export async function loadFont() {
  document.fonts.add(await new FontFace(face, `url(${file})`).load());
}
