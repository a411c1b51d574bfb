/*
 * Expands a few compact tables into the device catalogue, the equipment of a station, its
 * accessories and the lists needed for repairs. Codes and many attributes are derived from an
 * entry's position, so the order of the tables matters. The catalogue comes first because the
 * equipment takes its type names from it. Lists that don't depend on a station are built once on
 * loading, while the functions build new objects on each call, so changes to their results aren't
 * kept here.
 */
import type { CatalogueEntry } from '../../src/service/deviceapi/asset'
import type { Accessory, Device } from '../../src/service/deviceapi/equipment'
import type { Budget, RepairMaterial, RepairPlan } from '../../src/service/deviceapi/repair'
import { daysAgo } from '../answers'
import type { Organisation } from './chain'

/** "0" general, "1" a depot, "2" a station. */
export const departmentType = ({ orgType }: Organisation) =>
  ({ 60: '1', 80: '2' })[orgType as string] ?? '0'

/** The device catalogue: two digits more for each level, devices at its leaves. */
const catalogue = `
01 加油设备
0101 加油机
010101 潜油泵加油机
010102 自吸式加油机
0102 油泵
010201 潜油泵
02 储油设备
0201 油罐
020101 双层埋地油罐
020102 卧式油罐
0202 阀门
020201 人孔操作井盖
020202 紧急切断阀
03 油气回收设备
0301 回收装置
030101 三次油气回收装置
04 消防设备
0401 灭火器材
040101 推车式干粉灭火器
040102 手提式干粉灭火器
05 电气设备
0501 供电
050101 配电柜
050102 柴油发电机
06 防雷防静电设备
0601 接地
060101 静电接地报警器
07 计量器具
0701 液位仪
070101 磁致伸缩液位仪
08 安防监控设备
0801 监控
080101 防爆摄像机
09 信息设备
0901 收银
090101 前庭收银终端
10 洗车设备
1001 洗车机
100101 隧道式洗车机
11 暖通设备
1101 空调
110101 柜式空调
12 建筑设施
1201 罩棚
120101 钢结构罩棚`
  .trim()
  .split('\n')
  .map((line) => line.split(' ') as [code: string, name: string])

/**
 * With two digits for each level, six digits mean the third level, where the devices are.
 */
const isLeaf = (code: string) => code.length === 6

export const assets: CatalogueEntry[] = catalogue.map(([code, devAssetsName], index) => ({
  devAssetsCode: `SB${code}`,
  devAssetsName,
  parentCode: code.length > 2 ? `SB${code.slice(0, -2)}` : '',
  dataLevel: code.length / 2,
  markTail: isLeaf(code) ? '是' : '否',
  ...(isLeaf(code) && {
    deviceType: `ZC${code.slice(0, 4)}`,
    deviceName: catalogue.find(([above]) => above === code.slice(0, 4))![1],
    deviceClass: String((index % 3) + 1),
    riskLevel: String((index % 2) + 2),
    useScope: '2',
    sfsb: '是',
    tssb: '否',
    fssbSfbt: '0',
    unitName: '台',
    storeSite: String((index % 4) + 1),
    ifMaintenance: '是',
    ifLubricate: index % 2 ? '否' : '是',
    ifDetection: '是',
  }),
}))

/** What stands at a station. */
const ledger = [
  ['1号加油机', '010101', '加油岛一', 'DN-IV 四枪'],
  ['2号加油机', '010101', '加油岛一', 'DN-IV 四枪'],
  ['3号加油机', '010101', '加油岛二', 'DN-IV 四枪'],
  ['4号加油机', '010102', '加油岛二', 'DN-II 双枪'],
  ['92号汽油罐', '020101', '埋地罐区', 'SF 30m³'],
  ['95号汽油罐', '020101', '埋地罐区', 'SF 30m³'],
  ['0号柴油罐', '020101', '埋地罐区', 'SF 50m³'],
  ['潜油泵', '010201', '埋地罐区', '1.5HP'],
  ['油气回收装置', '030101', '卸油口', 'HS-300'],
  ['配电柜', '050101', '配电间', 'XL-21'],
  ['柴油发电机', '050102', '发电机房', '50kW'],
  ['静电接地报警器', '060101', '卸油口', 'JDB-2'],
  ['液位仪', '070101', '站房', 'VR-350'],
] as const

/**
 * Every station gets the same ledger under its own codes: the first device of S-51-01-001 is
 * S5101001001 with barcode QL001001. Barcodes use just the last three characters of the station
 * code, so these must differ between stations. Capacity and gun count are cut out of the
 * specification: 'SF 30m³' gives '30m³', and one ending in 四枪 gives 4.
 */
export const equipmentOf = ({ code, name }: Organisation): (Device & { barCode: string })[] =>
  ledger.map(([equipmentName, type, location, specification], index) => {
    // The number is the place in the ledger, so new devices belong at the end; elsewhere they
    // would shift the codes of those after them.
    const number = String(index + 1).padStart(3, '0')
    // Each type in the ledger must be a code of the catalogue, otherwise reading the name below
    // throws.
    const asset = catalogue.find(([own]) => own === type)!
    return {
      equipmentCode: `${code.replaceAll('-', '')}${number}`,
      equipmentName,
      equipmentTypeName: asset[1],
      barCode: `QL${code.slice(-3)}${number}`,
      businessStatus: index === 3 ? '1' : '0',
      assetType: '1',
      assetCode: `ZC${type}${number}`,
      assetName: asset[1],
      deviceClass: index < 8 ? 'A' : 'B',
      deptName: name,
      selfNumber: `${index + 1}#`,
      specification,
      machineTankNumber: `${index + 1}号`,
      tankCapacity: specification.startsWith('SF') ? specification.slice(3) : '',
      gunNumber: { 四枪: 4, 双枪: 2 }[specification.slice(-2)] ?? '',
      location,
      keeper: '周晓彤',
      manufacturer: '川南油气装备有限公司',
      originalValue: 42000 + 3100 * index,
      nowValue: 27300 + 1900 * index,
    }
  })

/**
 * Works from the code alone without looking the device up, so any code gets the same four parts,
 * numbered F1 to F4.
 */
export const accessoriesOf = (equipmentCode: string): Accessory[] =>
  ['加油枪', '拉断阀', '流量计', '显示屏'].map((accessoryName, index) => ({
    accessoryCode: `${equipmentCode}F${index + 1}`,
    accessoryName,
    equipmentCode,
    selfNumber: `F${index + 1}`,
    model: `QJ-${index + 1}0`,
    account: index === 0 ? 4 : 1,
    manufacturer: '川南油气装备有限公司',
    unitCode: '个',
    manufactureDate: '2023-06-18',
    keeper: '周晓彤',
  }))

/**
 * Ids run from 1 to 12 by position; append new faults to keep the existing ids.
 */
export const faults =
  '加油机不出油,加油机计量不准,加油枪漏油,显示屏无显示,潜油泵异响,油罐渗漏报警,液位仪无数据,油气回收压力异常,配电柜跳闸,发电机无法启动,照明不亮,接地电阻超标'
    .split(',')
    .map((gzName, index) => ({ id: index + 1, gzName }))

/**
 * Both lists of suppliers count from 0001, and the prefix in kind keeps their numbers apart:
 * ZJ0001 and CB0001.
 */
const supplier = (supplierDeptName: string, index: number, type: string, kind: string) => ({
  supplierNumber: `${kind}${String(index + 1).padStart(4, '0')}`,
  supplierDeptName,
  supplierTypeName: type,
})

export const ownWorkshops = ['成都自建维修站', '绵阳自建维修站', '德阳自建维修站'].map(
  (name, index) => supplier(name, index, '自建站', 'ZJ'),
)

export const suppliers = '锦江,川西,金沙,岷山,青衣,嘉陵,沱江,峨眉,剑门,巴山,涪城'
  .split(',')
  .map((name, index) => supplier(`${name}油气设备维修有限公司`, index, '承包商', 'CB'))

/**
 * The total always fits price and quantity: the third material costs 190, comes three times and
 * makes 570.
 */
export const materials: RepairMaterial[] = '计量主板,液晶显示屏,密封圈,加油枪,拉断阀'
  .split(',')
  .map((materialName, index) => ({
    materialCode: `WL${1001 + index}`,
    materialName,
    unit: '个',
    price: 120 + 35 * index,
    quantity: index + 1,
    totalPrice: (120 + 35 * index) * (index + 1),
  }))

/**
 * Ids are 901 to 904. The factor 2 leaves room for exactly two types per item; a third type would
 * collide with the next item. Unused, occupied and used amounts add up to the total of 480000, so
 * change them together.
 */
export const budgets: Budget[] = ['设备维修费', '隐患治理专项'].flatMap((budgetItem, index) =>
  ['1', '2'].map((budgetType) => ({
    id: 900 + 2 * index + Number(budgetType),
    deptCode: 'S-51-01',
    deptName: '成都分公司',
    budgetYear: new Date().getFullYear(),
    budgetType,
    budgetItem,
    budgetTotal: 480000,
    nousedBudgetTotal: 331500,
    occupyBudgetTotal: 62000,
    usedBudgetTotal: 86500,
  })),
)

/**
 * Plans start 2 to 32 days ahead, three days apart, and were applied for 5 to 15 days ago. Only
 * the name depends on the station, so plan codes repeat from one station to the next.
 */
export const plansOf = ({ name }: Organisation): RepairPlan[] =>
  Array.from({ length: 11 }, (_, index) => ({
    planCode: `WXJH${new Date().getFullYear()}${String(index + 1).padStart(4, '0')}`,
    deptName: name,
    assetsNature: '1',
    planType: index % 3 ? '02' : '01',
    planCategory: index % 4 ? '01' : '02',
    startDate: daysAgo(-3 * index - 2).slice(0, 10),
    planRepairTime: `${(index % 4) + 1}天`,
    applyUser: '陈国梁',
    applyTime: daysAgo(index + 5, '10:20:00'),
  }))
