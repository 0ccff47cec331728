import { grid } from "../table.ts";

export interface ProvinceRow {
  province_id: number;
  name: string;
  /** Latin letters, lower case. Two provinces share one spelling: it is no key. */
  english: string;
}

export const st_province = grid<ProvinceRow>()(["province_id", "name", "english"], [
  [ 1, "北京",   "beijing"],
  [ 2, "天津",   "tianjin"],
  [ 3, "河北",   "hebei"],
  [ 4, "山西",   "shanxi"],
  [ 5, "内蒙古", "neimenggu"],
  [ 6, "辽宁",   "liaoning"],
  [ 7, "吉林",   "jilin"],
  [ 8, "黑龙江", "heilongjiang"],
  [ 9, "上海",   "shanghai"],
  [10, "江苏",   "jiangsu"],
  [11, "浙江",   "zhejiang"],
  [12, "安徽",   "anhui"],
  [13, "福建",   "fujian"],
  [14, "江西",   "jiangxi"],
  [15, "山东",   "shandong"],
  [16, "河南",   "henan"],
  [17, "湖北",   "hubei"],
  [18, "湖南",   "hunan"],
  [19, "广东",   "guangdong"],
  [20, "广西",   "guangxi"],
  [21, "海南",   "hainan"],
  [22, "重庆",   "chongqing"],
  [23, "四川",   "sichuan"],
  [24, "贵州",   "guizhou"],
  [25, "云南",   "yunnan"],
  [26, "西藏",   "xizang"],
  [27, "陕西",   "shanxi"],
  [28, "甘肃",   "gansu"],
  [29, "青海",   "qinghai"],
  [30, "宁夏",   "ningxia"],
  [31, "新疆",   "xinjiang"],
  [32, "台湾",   "taiwan"],
  [33, "香港",   "xianggang"],
  [34, "澳门",   "aomen"],
  [35, "其它",   "other"],
]);
