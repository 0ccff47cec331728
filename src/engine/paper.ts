import {
  type Batch,
  type BatchableMeshElement,
  type BatchableQuadElement,
  type Batcher,
  BatcherPipe,
  type Container,
  colorBitGl,
  compileHighShaderGlProgram,
  ExtensionType,
  extensions,
  generateTextureBatchBitGl,
  getBatchSamplersUniformGroup,
  type InstructionSet,
  Matrix,
  type Renderer,
  type RenderPipe,
  roundPixelsBitGl,
  Shader,
  Texture,
  ViewContainer,
} from "pixi.js";
import type { Material } from "./material.ts";
import { need } from "./sheet.ts";

/** What the two kinds of cut-outs have in common: where they stand on their paper and how they are painted. */
abstract class Piece {
  readonly batcherName = "default";
  readonly topology = "triangle-list";
  readonly blendMode = "normal";
  texture = Texture.EMPTY;
  /** From the piece's own pixels to its paper; y grows downward here. */
  readonly place = new Matrix();
  /** Blue, green, red from the highest byte on. */
  tint = 0xffffff;
  alpha = 1;
  grey = 0;
  glow = 0;
  /** Keeps out of what the paper's material does. */
  plain = false;

  /** Corners that the renderer has made room for. */
  room = 0;
  readonly transform = new Matrix();
  color = 0xffffffff;
  /** The renderer keeps one bit of these sixteen; the others carry our effects to the shader. */
  roundPixels = 0;
  _textureId = 0;
  _attributeStart = 0;
  _indexStart = 0;
  _batcher: Batcher = null as never;
  _batch: Batch = null as never;
}

/** A whole picture. */
export class Cut extends Piece implements BatchableQuadElement {
  readonly packAsQuad = true;
  readonly attributeSize = 4;
  readonly indexSize = 6;
  readonly bounds = { minX: 0, minY: 0, maxX: 0, maxY: 0 };
}

/** Parts of a picture, each stretched to a shape of its own. */
export class Scraps extends Piece implements BatchableMeshElement {
  readonly packAsQuad = false;
  readonly attributeOffset = 0;
  readonly indexOffset = 0;
  positions: number[] = [];
  uvs: number[] = [];
  indices: number[] = [];

  get attributeSize() {
    return this.positions.length / 2;
  }
  get indexSize() {
    return this.indices.length;
  }

  clear() {
    this.positions = [];
    this.uvs = [];
    this.indices = [];
  }

  /** A corner of the shape, and the point of the picture that it shows: 0, 0 its top left, 1, 1 its bottom right. */
  corner(x: number, y: number, u: number, v: number) {
    const { x0, y0, x2, y2 } = this.texture.uvs;
    this.positions.push(x, y);
    this.uvs.push(x0 + (x2 - x0) * u, y0 + (y2 - y0) * v);
    return this.positions.length / 2 - 1;
  }

  rect(left: number, top: number, right: number, bottom: number, u0: number, v0: number, u1: number, v1: number) {
    const a = this.corner(left, top, u0, v0);
    this.corner(right, top, u1, v0);
    this.corner(right, bottom, u1, v1);
    this.corner(left, bottom, u0, v1);
    this.indices.push(a, a + 1, a + 2, a, a + 2, a + 3);
  }
}

/** Any number of cut-outs that move as one. All papers are drawn together, with the texts between them. */
export class Paper extends ViewContainer {
  readonly renderPipeId = "paper";
  pieces: (Cut | Scraps)[] = [];
  /** There are other pieces than before. */
  recut = true;
  private painted: Material | null = null;

  readonly batched = true;

  constructor() {
    super({});
  }

  get material() {
    return this.painted;
  }
  set material(material) {
    this.painted?.users.delete(this);
    material?.users.add(this);
    this.painted = material;
    this.changed();
  }

  changed() {
    this.onViewUpdate();
  }

  protected updateBounds() {
    const box = this._bounds;
    box.clear();
    for (const p of this.pieces) {
      box.matrix = p.place;
      if (p.packAsQuad) box.addFrame(p.bounds.minX, p.bounds.minY, p.bounds.maxX, p.bounds.maxY);
      else
        for (let i = 0; i < p.positions.length; i += 2)
          box.addFrame(p.positions[i], p.positions[i + 1], p.positions[i], p.positions[i + 1]);
    }
  }

  override unload() {
    super.unload();
    this.painted?.users.delete(this);
  }
}

const multiply = (a: number, b: number) => {
  if (a === 0xffffff) return b;
  if (b === 0xffffff) return a;
  const high = (((a >> 16) & 255) * ((b >> 16) & 255)) / 255;
  const middle = (((a >> 8) & 255) * ((b >> 8) & 255)) / 255;
  return (high << 16) | (middle << 8) | (((a & 255) * (b & 255)) / 255);
};
const level = (value: number, steps: number) => Math.round(Math.min(1, Math.max(0, value)) * steps);

/** Packed for the shader: see there. */
const effectBits = (grey: number, flash: number, glow: number, dissolve: number) =>
  (level(grey, 7) << 1) | (level(flash, 15) << 4) | (level(glow, 3) << 8) | (level(dissolve, 63) << 10);

/** Hands the pieces of papers to the renderer's common batch. */
class PaperPipe implements RenderPipe<Paper> {
  static extension = { type: [ExtensionType.WebGLPipes], name: "paper" };
  constructor(private renderer: Renderer) {}

  addRenderable(paper: Paper, instructions: InstructionSet) {
    this.paint(paper);
    paper.recut = false;
    for (const piece of paper.pieces) {
      need(piece.texture.source);
      piece.room = piece.attributeSize;
      this.renderer.renderPipes.batch.addToBatch(piece, instructions);
    }
  }

  updateRenderable(paper: Paper) {
    this.paint(paper);
    for (const piece of paper.pieces) piece._batcher.updateElement(piece);
  }

  /** True when everything must be sorted into batches anew. */
  validateRenderable(paper: Paper) {
    return (
      paper.recut ||
      paper.pieces.some(
        piece => piece.room !== piece.attributeSize || !piece._batcher.checkAndUpdateTexture(piece, piece.texture),
      )
    );
  }

  private paint(paper: Paper) {
    const { material, groupTransform: t } = paper;
    const { groupAlpha, groupColor } = paper as Container as unknown as { groupAlpha: number; groupColor: number };
    const [red, green, blue, strength] = material?.fixColor ?? [1, 1, 1, 0];
    const fixed = strength ? (level(blue, 255) << 16) | (level(green, 255) << 8) | level(red, 255) : 0xffffff;
    const effects = material ? effectBits(strength, material.flash, material.glow, material.dissolveThreshold) : 0;
    for (const piece of paper.pieces) {
      const { place: p, transform: to } = piece;
      to.a = p.a * t.a + p.b * t.c;
      to.b = p.a * t.b + p.b * t.d;
      to.c = p.c * t.a + p.d * t.c;
      to.d = p.c * t.b + p.d * t.d;
      to.tx = p.tx * t.a + p.ty * t.c + t.tx;
      to.ty = p.tx * t.b + p.ty * t.d + t.ty;
      const colour = multiply(multiply(groupColor, piece.tint), piece.plain ? 0xffffff : fixed);
      const opacity = level(groupAlpha * piece.alpha, 255);
      if (!opacity) to.set(0, 0, 0, 0, 0, 0); // or the graphics card would paint it all the same
      piece.color = (colour | (opacity << 24)) >>> 0;
      // Grey and glow of the piece itself and those of the material: the stronger counts, and both are one or nothing.
      piece.roundPixels =
        (piece.plain ? 0 : effects) | (piece.grey || piece.glow ? effectBits(piece.grey, 0, piece.glow, 0) : 0);
    }
  }

  destroyRenderable() {}
  destroy() {}
}

/**
 * What every picture on the screen can do, at no cost: turn grey, flash white, glow, fall to scraps.
 * What glows covers a third of what it would: added to grass alone, gold turns green and violet white.
 * Phones reckon with three digits unless told `highp`: all specks would be 0, and what falls to scraps gone at once.
 */
const effects = {
  name: "effects",
  vertex: {
    header: "out vec4 vEffects;",
    main: `
      float bits = floor(aTextureIdAndRound.x / 2.);
      vEffects.x = mod(bits, 8.) / 7.;
      bits = floor(bits / 8.);
      vEffects.y = mod(bits, 16.) / 15.;
      bits = floor(bits / 16.);
      vEffects.z = mod(bits, 4.) / 3.;
      vEffects.w = floor(bits / 4.) / 63.;`,
  },
  fragment: {
    header: `
      #ifndef GL_FRAGMENT_PRECISION_HIGH
      #define highp
      #endif
      in vec4 vEffects;
      float speck(highp vec2 p) { return fract(sin(dot(p, vec2(12.9898, 78.233))) * 43758.5453); }
      float scraps(vec2 p) {
        vec2 cell = floor(p);
        vec2 f = fract(p);
        f = f * f * (3. - 2. * f);
        return mix(mix(speck(cell), speck(cell + vec2(1., 0.)), f.x),
                   mix(speck(cell + vec2(0., 1.)), speck(cell + 1.), f.x), f.y);
      }`,
    end: `
      if (vEffects != vec4(0.)) {
        vec3 shades = dot(outColor.rgb, vec3(.3, .59, .11)) * vColor.rgb;
        finalColor.rgb = mix(finalColor.rgb, shades, vEffects.x);
        finalColor.rgb = mix(finalColor.rgb, vec3(finalColor.a), vEffects.y);
        if (vEffects.w > 0.) {
          float edge = scraps(vUV * 130.) * .98 + .01 - vEffects.w;
          finalColor *= step(0., edge) * step(vEffects.w, .999);
          finalColor.rgb = mix(finalColor.rgb, vec3(1., .8, .4) * finalColor.a, step(edge, .06));
        }
        finalColor.a *= 1. - vEffects.z * .67;
      }`,
  },
};

/** The renderer's own batches, drawn with the effects above. */
class EffectsBatcherPipe extends BatcherPipe {
  private own: Shader | null = null;

  override buildStart(instructions: InstructionSet) {
    super.buildStart(instructions);
    const { maxBatchableTextures } = this.renderer.limits;
    this.own ??= new Shader({
      glProgram: compileHighShaderGlProgram({
        name: "paper",
        bits: [colorBitGl, generateTextureBatchBitGl(maxBatchableTextures), roundPixelsBitGl, effects],
      }),
      resources: { batchSamplers: getBatchSamplersUniformGroup(maxBatchableTextures) },
    });
    const { default: common } = (this as unknown as { _activeBatches: Record<string, Batcher> })._activeBatches;
    common.shader = this.own;
  }
}

extensions.remove(BatcherPipe);
extensions.add(EffectsBatcherPipe, PaperPipe);
