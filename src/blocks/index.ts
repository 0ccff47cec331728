export { qualityColours } from "../core/ConstColor.ts";
export { appearInTurn, Breathe, Fit, Float, hasGrown, hasRisen, March, pop, rise, Turn } from "./Alive.ts";
export { Bar, Slider } from "./Bars.tsx";
export { Button, promise, SignButton } from "./Button.tsx";
export { Cell, CellIcon, type Face } from "./Cell.tsx";
export { Entry } from "./Entry.tsx";
export { Figure, flashOnce, showFigure } from "./Figure.tsx";
export { elementSigns, Filter } from "./Filter.tsx";
export {
  Cost,
  type CostTag,
  Growing,
  Ladder,
  Raise,
  type RaiseTag,
  Rising,
  type RisingTag,
  showNextStep,
  showSteps,
  type Worth,
  WorthRow,
  type WorthTag,
} from "./Growth.tsx";
export { Heading } from "./Heading.tsx";
export { Input } from "./Input.tsx";
export { Late, type Later } from "./Late.tsx";
export { List, Nothing, Row, Scroll } from "./List.tsx";
export { Circle, MagicCircle } from "./MagicCircle.tsx";
export { Milestone, MilestoneRow } from "./Milestone.tsx";
export { Mission, Pack } from "./Mission.tsx";
export { Pages } from "./Pages.ts";
export { Perched } from "./Perched.tsx";
export { Box, Icon } from "./Picture.tsx";
export { Portrait } from "./Portrait.tsx";
export { Guarantee, PriceButton } from "./PriceButton.tsx";
export { Prize, Step, Steps } from "./Prize.tsx";
export { centred, share, whole } from "./parts.ts";
export { hall } from "./pictures/hall.ts";
export { Reward } from "./Reward.tsx";
export { changeStage, Podium, Scene, Showcase, Stage, StageScreen, StageWindow, Stand } from "./Scene.tsx";
export { Shine } from "./Shine.tsx";
export {
  Countdown,
  type Dot,
  markLack,
  Owned,
  Price,
  type PriceTag,
  RedDot,
  showPrice,
  TimeLeft,
  Tip,
} from "./Signs.tsx";
export { StarRow, Stars } from "./Stars.tsx";
export { Quantity, Stepper } from "./Stepper.tsx";
export { short } from "./short.ts";
export { mainBars, TabScreen } from "./TabScreen.tsx";
export { Rich, Text } from "./Text.tsx";
export { Note, PageBar, Tab, TabBar, TabSheet, Toggle } from "./Toggle.tsx";
export { bars, colours, type Element, elementColours, looks, sizes } from "./theme.ts";
export { type Place, places, Vista, VistaView } from "./Vista.tsx";
export { Dialog, night, shade, Title, Window } from "./Window.tsx";
