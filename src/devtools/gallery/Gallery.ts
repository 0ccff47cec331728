import {
  Component,
  type EditBox,
  escaped,
  Label,
  type Node,
  type RecyclingList,
  type Skeleton,
  type Slider,
  Sprite,
  type ToggleGroup,
} from "#engine";

/** Shows every building block at work, for those who build screens with them. */
export class Gallery extends Component {
  list!: RecyclingList;
  tabs!: ToggleGroup;
  volume!: Slider;
  percent!: Label;
  nickname!: EditBox;
  greeting!: Label;
  hero!: Skeleton;
  qualities!: Node;
  bought: number[] = [];
  finished: string[] = [];

  override onLoad() {
    this.list.show(500, (row, i) => {
      row.at("bg/reward").get(Sprite).picture = `equip/itemframe_lv${7 - (i % 7)}`;
      row.at("bg/reward/icon").get(Sprite).picture = `treasure/${8001 + (i % 24)}`;
      row.at("bg/lines/title").get(Label).text = `第${i + 1}件宝物`;
      row.at("bg/lines/note").get(Label).text = `今日剩余${(i % 5) + 1}次`;
      row.at("bg/btn").off("touchEnd");
      row.at("bg/btn").on("touchEnd", () => this.bought.push(i));
    });
    this.node.at("sheet/page/buttons/wear/red").active = true;
    this.node.at("sheet/page/buttons/look").on("touchEnd", () => {
      this.qualities.active = true;
    });
    this.qualities.at("bg/close").on("touchEnd", () => {
      this.qualities.active = false;
    });
    this.volume.onSlide = at => this.showVolume(at);
    this.nickname.onDone = name => this.greet(name);
    this.hero.onComplete = name => {
      this.finished.push(name);
      if (name === "jump") this.hero.play("idle1", true);
    };
    this.hero.node.on("touchEnd", () => this.hero.play("jump"));
    this.hero.play("idle1", true);
    this.volume.position = 0.7;
    this.showVolume(0.7);
    this.greet("<color=#ff0000>红龙</color>");
  }

  private showVolume(at: number) {
    this.percent.text = `${Math.round(at * 100)}%`;
  }

  /** Names come from players: they show as typed, whatever they hold. */
  private greet(name: string) {
    this.greeting.text = `欢迎，<color=#ffd23e>${escaped(name)}</color>！`;
  }
}
