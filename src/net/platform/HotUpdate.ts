import { md5 as digest } from "js-md5";
import { after, storage } from "#engine";
import { log } from "../../core/log.ts";
import { shell } from "../../core/Shell.ts";

export type UpdateEvent =
  | "ERROR_NO_LOCAL_MANIFEST"
  | "ERROR_DOWNLOAD_MANIFEST"
  | "ERROR_PARSE_MANIFEST"
  | "ALREADY_UP_TO_DATE"
  | "NEW_VERSION_FOUND"
  | "UPDATE_PROGRESSION"
  | "UPDATE_FINISHED"
  | "UPDATE_FAILED"
  | "ERROR_UPDATING"
  | "ERROR_DECOMPRESS";

export interface UpdateNews {
  code: UpdateEvent;
  downloadedBytes?: number;
  totalBytes?: number;
  assetId?: string;
  message?: string;
}

export interface ManifestEntry {
  path: string;
  md5: string;
  compressed: boolean;
  size: number;
}

/** The app's downloader: it reads manifests, fetches files and unpacks them. */
export interface AssetsManager {
  /** Where the newest manifest lies, as it is built into the app. */
  readonly home: string;
  /** Where it keeps what it has fetched, below the folder that the app may write to. */
  folder: string;
  /** Of the files that the app has now; none when it can't be read. */
  localManifest(): { version: string; searchPaths: string[] } | undefined;
  /** Every address is asked for here before anything is fetched from it, redirections too. */
  mayFetch: (address: string) => boolean;
  /** Below 0 when the second version is newer. */
  compare: (local: string, remote: string) => number;
  /** Whether a file that was fetched is the one that the manifest promised. */
  verify: (file: Uint8Array, entry: ManifestEntry) => boolean;
  hear: (news: UpdateNews) => void;
  checkUpdate(): void;
  update(): void;
  searchPaths: string[];
}

/** What the update shows and asks of its surroundings. */
interface Surroundings {
  progress(part: number): void;
  /** The files are the newest. */
  ready(): void;
  restart(): void;
  exitGame(): void;
}

const say = (text: string) => shell.showMsgLabel(text);

/** Brings the Android app's files up to date before anybody logs in. */
export class HotUpdate {
  private updating = false;

  constructor(
    private manager: AssetsManager,
    private around: Surroundings,
  ) {
    manager.folder = "zorururuv-remote-asset";
    // The manifest vouches for the files, and only the place that it comes from vouches for the manifest.
    const home = hostOf(manager.home);
    manager.mayFetch = address => home !== undefined && hostOf(address) === home;
    manager.compare = versionCompareHandle;
    manager.verify = isAsPromised;
  }

  getVersion() {
    const manifest = this.manager.localManifest();
    return manifest ? manifest.version || "1.0.24" : "1.0.1";
  }

  checkUpdate() {
    log("checkUpdate");
    if (this.updating) return;
    if (!this.manager.localManifest()) return say("加载本地清单失败… ...");
    this.updating = true;
    this.manager.hear = news => this.checked(news);
    this.manager.checkUpdate();
  }

  private checked({ code, totalBytes = 0 }: UpdateNews) {
    log("Code: ", code);
    if (code === "ERROR_NO_LOCAL_MANIFEST") this.over("没有找到本地清单文件");
    else if (code === "ERROR_DOWNLOAD_MANIFEST" || code === "ERROR_PARSE_MANIFEST") this.over("下载清单文件失败");
    else if (code === "ALREADY_UP_TO_DATE") this.upToDate();
    else if (code === "NEW_VERSION_FOUND") {
      this.over();
      shell.showConfirmPanel(
        `检查到新的热更版本，是否更新？(${Math.ceil(totalBytes / 1024)}kb)`,
        () => this.hotUpdate(),
        () => this.around.exitGame(),
      );
    }
  }

  hotUpdate() {
    if (this.updating) return;
    this.updating = true;
    this.manager.hear = news => this.updated(news);
    this.manager.update();
  }

  private updated({ code, downloadedBytes = 0, totalBytes = 0, assetId, message = "" }: UpdateNews) {
    if (code === "ERROR_NO_LOCAL_MANIFEST") this.over("没有找到本地清单文件，跳过了热更新");
    else if (code === "ERROR_DOWNLOAD_MANIFEST" || code === "ERROR_PARSE_MANIFEST")
      this.over("下载清单文件失败，跳过热更新");
    else if (code === "ALREADY_UP_TO_DATE") this.upToDate();
    else if (code === "UPDATE_FINISHED") this.finish();
    else if (code === "UPDATE_FAILED") this.updating = false;
    else if (code === "ERROR_UPDATING") say(`Asset update error: ${assetId}, ${message}`);
    else if (code === "ERROR_DECOMPRESS") say(message);
    else if (code === "UPDATE_PROGRESSION") {
      if (totalBytes) this.around.progress(downloadedBytes / totalBytes);
      if (message) log("Updated file: ", message);
    }
  }

  private over(text?: string) {
    this.manager.hear = () => {};
    this.updating = false;
    if (text) say(text);
  }

  private upToDate() {
    this.over();
    shell.showMsgLabel("已经更新到最新的远程版本。", "news");
    this.around.ready();
  }

  /** The new files come first from now on; the app reads the stored list at its next start. */
  private finish() {
    this.manager.hear = () => {};
    const fresh = this.manager.localManifest()?.searchPaths ?? [];
    log(JSON.stringify(fresh));
    const paths = [...fresh, ...this.manager.searchPaths];
    storage.set("HotUpdateSearchPaths", JSON.stringify(paths));
    this.manager.searchPaths = paths;
    after(1, () => this.around.restart());
  }
}

/** Of a safe address; others have none. */
function hostOf(address = "") {
  try {
    const { protocol, host } = new URL(address);
    return protocol === "https:" ? host : undefined;
  } catch {} // it is no address
}

/** 1.0.10 is newer than 1.0.9, and 1.0.24.1 than 1.0.24. */
export function versionCompareHandle(local: string, remote: string) {
  log("versionCompareHandle", local, remote);
  const [ours, theirs] = [local, remote].map(version => version.split(".").map(Number)) as [number[], number[]];
  const place = ours.findIndex((part, i) => part !== (theirs[i] ?? 0));
  if (place >= 0) return ours[place] - (theirs[place] ?? 0);
  return theirs.length > ours.length ? -1 : 0;
}

function isAsPromised(file: Uint8Array, { path, md5, compressed }: ManifestEntry) {
  if (digest(file) !== md5) return false;
  log("Verification passed : ", path, compressed ? "" : md5);
  return true;
}
