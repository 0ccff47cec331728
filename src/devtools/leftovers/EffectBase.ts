import { Component } from "#engine";

/** What an effect of the board game may answer to. By itself it shows nothing. */
export class effectBase extends Component {
  start() {}
  setData(_data: unknown) {}
  updatePos(_x: number, _y: number, _end: boolean) {}
}
