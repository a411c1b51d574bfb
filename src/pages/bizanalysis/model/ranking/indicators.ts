/** What sales of a station's staff are counted in. `dot` is the colour in one employee's list. */
export const indicators = [
  { group: '油品', indexName: '油总销量（升）', color: '#457AE6', dot: '#3fb1e3' },
  { group: '油品', indexName: '汽油销量（升）', color: '#FF8890', dot: '#6be6c1' },
  { group: '油品', indexName: '92#销量（升）', color: '#F9D649', dot: '#626c91' },
  { group: '油品', indexName: '95#销量（升）', color: '#80DCB5', dot: '#d0648a' },
  { group: '油品', indexName: '98#销量（升）', color: '#75D1F6', dot: '#a0a7e6' },
  { group: '油品', indexName: '柴油销量（升）', color: '#FFB288', dot: '#c4ebad' },
  { group: '非油', indexName: '非油销售额（元）', color: '#F88A5C', dot: '#96dee8' },
  { group: '非油', indexName: '非油总毛利（元）', color: '#F87DD7', dot: '#edafda' },
  { group: '天然气', indexName: 'CNG（立方米）', color: '#A0E380', dot: '#feb980' },
  { group: '天然气', indexName: 'LNG（千克）', color: '#64DBA4', dot: '#5ab1ef' },
] as const
