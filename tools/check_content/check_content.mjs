// Checks what authors write in content/: boards, terms, the pictures they name, and the order of progress. What
// the tables say of one another is checked where the game loads them (src/game/data/tables/table_check.cpp).
// Run `node tools/check_content/check_content.mjs`; every complaint names file, row and column.
import { readdirSync, readFileSync, existsSync } from 'node:fs';
import { join, dirname, basename } from 'node:path';
import { fileURLToPath } from 'node:url';

const content = process.argv[2] ?? join(dirname(fileURLToPath(import.meta.url)), '../../content');
const languages = ['en', 'ko'];
const complaints = [];
const complain = (file, row, column, text) => complaints.push(`${file}: ${row}: ${column}: ${text}`);

function readJson(file) {
  try {
    return JSON.parse(readFileSync(join(content, file), 'utf8'));
  } catch (error) {
    complain(file, '-', '-', error.message);
    return {};
  }
}

const jsonFilesIn = (folder) =>
  existsSync(join(content, folder)) ? readdirSync(join(content, folder)).filter((name) => name.endsWith('.json')) : [];
const tables = Object.fromEntries(
  jsonFilesIn('tables').map((name) => [basename(name, '.json'), readJson(`tables/${name}`)]));
const rowsOf = (table) => Object.entries(tables[table] ?? {});
const listOf = (value) => (value === undefined ? [] : [value].flat());

// ---- Progress -----------------------------------------------------------------------------------

// When all wishes of a level are done, those of the level's first group come back (of the second, when the
// first was just finished). A wish that opens a feature must not stand there: the feature would close again.
const wishesThatOpenFeatures = [1000, 1010, 1020, 1030, 1040, 1050, 1130, 1160, 36010, 36590];

function checkReturningWishes() {
  const wishes = rowsOf('NormalQuest').map(([, row]) => row);
  const levels = rowsOf('Level').map(([, row]) => row.Level).filter((level) => level > 1);
  for (const level of levels) {
    const current = wishes.filter((wish) => wish.MinMaxLevel.includes(level));
    const returning = [...new Set(current.map((wish) => wish.Group))].slice(0, 2);
    for (const wish of current)
      if (returning.includes(wish.Group) && wishesThatOpenFeatures.includes(wish.Id))
        complain('tables/NormalQuest.json', wish.Id, 'Group', `comes back at level ${level} and closes what it opened`);
  }
}

// ---- Boards -------------------------------------------------------------------------------------

// The first lessons count on these items, and on no others like them: one more would let a beginner merge away
// what the next wish asks for.
const itemsOfTheLessons = { GardenToolbox_01: 2, GardenToolbox_02: 1, GardenToolbox_03: 1, GardenTool_01: 1 };

function checkLessons() {
  const names = new Map(rowsOf('Item').map(([key, row]) => [Number(key), row.Name]));
  const left = { ...itemsOfTheLessons };
  for (const item of readJson('boards/board_main.json').flat()) {
    const name = names.get(item?.ItemType) ?? '';
    if (!/^(GardenTool|GardenToolbox)_0[123]$|^GardenGloves_01$/.test(name)) continue;
    if (!left[name]) complain('boards/board_main.json', item.CreateTime, 'ItemType', `${name} is one too many for the first lessons`);
    else left[name]--;
  }
  for (const [name, count] of Object.entries(left))
    if (count) complain('boards/board_main.json', '-', 'ItemType', `${count} ${name} are missing for the first lessons`);
}

const openRows = { board_main: 9, board_lemontree: 8, board_flowergarden: 7 };
const typeThatLoadingReplaces = 514;

function checkBoard(name) {
  const file = `boards/${name}.json`;
  const grid = readJson(file);
  if (grid.length !== 7 || grid.some((column) => column.length !== 9))
    return complain(file, '-', '-', 'a board has 7 columns of 9 cells');
  const times = new Map();
  const reached = grid.map((column) => column.map((item) => item?.Visibility !== 1));
  const isOpen = (y) => y < (openRows[name] ?? 9);
  for (let x = 0; x < 7; x++)
    for (let y = 0; y < 9; y++) {
      const item = grid[x][y];
      if (!item) continue;
      const cell = `column ${x} row ${y}`;
      if (!(item.ItemType in tables.Item)) complain(file, cell, 'ItemType', `no item ${item.ItemType}`);
      if (item.Lock && !tables.Item[item.ItemType]?.Merge)
        complain(file, cell, 'ItemType', 'in a web, and nothing merges with it');
      if (item.ItemType === typeThatLoadingReplaces) complain(file, cell, 'ItemType', 'loading turns this item into another');
      if (!isOpen(y)) complain(file, cell, 'ItemType', 'this row is closed');
      if (!item.CreateTime) complain(file, cell, 'CreateTime', 'missing: it is the seed of what the item gives');
      else if (times.has(item.CreateTime)) complain(file, cell, 'CreateTime', `the same as in ${times.get(item.CreateTime)}`);
      times.set(item.CreateTime, cell);
    }
  spread(reached);
  reached.forEach((column, x) => column.forEach((ok, y) => {
    if (!ok) complain(file, `column ${x} row ${y}`, 'Visibility', 'hidden, and no side leads to it');
  }));
}

// A hidden item shows itself when something beside it merges or is cut free.
function spread(reached) {
  for (let again = true; again;) {
    again = false;
    for (let x = 0; x < 7; x++)
      for (let y = 0; y < 9; y++)
        if (!reached[x][y] && [[x - 1, y], [x + 1, y], [x, y - 1], [x, y + 1]].some(([a, b]) => reached[a]?.[b]))
          reached[x][y] = again = true;
  }
}

// ---- Terms --------------------------------------------------------------------------------------

const termColumns = {
  ItemCategory: ['NameKey', 'DescriptionKey'], LocalEvent: ['NameKey', 'DescriptionKey', 'RewardDescriptionKey'],
  CustomQuest: ['Title', 'Desc'], Dialogue: ['DescriptionKey'], Character: ['NameKey'], Shop: ['NameKey'], Shop_InApp: ['NameKey'],
};

function readTerms() {
  const terms = new Map();
  for (const name of jsonFilesIn('terms'))
    for (const [term, texts] of Object.entries(readJson(`terms/${name}`))) {
      const file = `terms/${name}`;
      if (terms.has(term)) complain(file, term, '-', `also in ${terms.get(term)}`);
      terms.set(term, file);
      const places = (text) => [...new Set(text.match(/\{\d[^}]*\}/g) ?? [])].sort().join();
      for (const language of languages) {
        if (!texts[language]) complain(file, term, language, 'no text');
        else if (places(texts[language]) !== places(texts[languages[0]] ?? ''))
          complain(file, term, language, `other placeholders than ${languages[0]}`);
      }
    }
  return terms;
}

function checkTerms() {
  const terms = readTerms();
  const need = (file, row, column, term) => {
    if (term && !terms.has(term)) complain(file, row, column, `no term "${term}"`);
  };
  for (const [table, columns] of Object.entries(termColumns))
    for (const [key, row] of rowsOf(table)) for (const column of columns) need(`tables/${table}.json`, key, column, row[column]);
  for (const [key, row] of rowsOf('Item')) {
    need('tables/Item.json', key, 'Name', `ItemName_${row.Name}`);
    need('tables/Item.json', key, 'Name', `ItemDesc_${row.Name}`);
    if (row.ReachingProduct ?? row.SelfReachingProduct ?? row.DisposableProduct)
      need('tables/Item.json', key, 'Name', `ItemDescCooldown_${row.Name}`);
  }
  for (const [key, row] of rowsOf('Cutscene')) need('tables/Cutscene.json', key, 'textKey', `Dialogue/${row.textKey}`);
  for (const [key, row] of rowsOf('EpisodeList')) need('tables/EpisodeList.json', key, 'title', `Dialogue/${row.title}`);
  for (const [key, row] of rowsOf('Shop_Base'))
    if (key.startsWith('TabNameKey_')) need('tables/Shop_Base.json', key, 'Var_0', row.Var_0);
  checkTermsInUse([...terms.keys()]);
}

// Terms that the code and the screens name. A literal may be the beginning of a term that code completes; the kind of
// a component is none.
const termLiteral =
  /(?<!"type": )"((?:TUTORIAL|Tutorial|Popup|Toast|Dialog|Text|StatusBar|Tooltip|DurationInfo|CurrencyName|Notification|MailBox|TextLoad|UI(?!Item_|Image_|ItemRow_|ItemInfo_Unlock"|ItemInfo_Shop"|Tab_Shop"|View_Shop")[A-Z][A-Za-z]*)_\w+)"(?!:)/g;

function checkTermsInUse(terms) {
  for (const folder of ['../src/game', 'scenes', 'templates', 'views'])
    for (const path of existsSync(join(content, folder)) ? readdirSync(join(content, folder), { recursive: true }) : []) {
      if (!/\.(cpp|h|json)$/.test(path)) continue;
      const lines = readFileSync(join(content, folder, path), 'utf8').split('\n');
      lines.forEach((line, index) => {
        for (const [, literal] of line.matchAll(termLiteral))
          if (!terms.some((term) => term.startsWith(literal))) complain(`${folder}/${path}`, `line ${index + 1}`, 'term', `no term "${literal}"`);
      });
    }
}

// ---- Pictures -----------------------------------------------------------------------------------

function readSprites() {
  const sprites = new Set();
  const recipes = join(content, 'art');
  if (!existsSync(recipes)) return sprites;
  for (const path of readdirSync(recipes, { recursive: true })) {
    if (path.startsWith('svg') && path.endsWith('.svg')) sprites.add(basename(path, '.svg'));
    else if (path.startsWith('recipes') && path.endsWith('.json'))
      for (const name of Object.keys(readJson(`art/${path}`).sprites ?? {})) sprites.add(name);
  }
  return sprites;
}

function checkPictures() {
  const sprites = readSprites();
  const need = (table, key, column, name) => {
    if (!name || sprites.has(name)) return;
    complain(`tables/${table}.json`, key, column, `no picture "${name}"`);
    sprites.add(name);  // one complaint for each picture is enough
  };
  for (const [key, row] of rowsOf('Item')) need('Item', key, 'Name', row.Name);
  for (const table of ['NormalQuest', 'EventQuestLemonTree']) for (const [key, row] of rowsOf(table)) need(table, key, 'Actor', row.Actor);
  for (const [key, row] of rowsOf('Character')) need('Character', key, 'Illust', `${row.Illust}_1`);
  for (const table of ['Shop', 'Shop_InApp']) for (const [key, row] of rowsOf(table)) need(table, key, 'ItemIcon', row.ItemIcon);
  for (const [key, row] of rowsOf('ChangeableObject'))
    for (const column of ['DefaultImages', 'DefaultAfterImages']) for (const name of listOf(row[column])) need('ChangeableObject', key, column, name);
}

// A slot's pictures are drawn in the room's coordinates; the game puts their middle at the slot's place.
function checkRooms(sprites) {
  for (const [key, row] of rowsOf('Episode')) {
    const room = Math.floor(row.slotID / 100);
    const first = room * 1000 + (row.slotID % 100) * 10;
    const variants = row.slotCategory === 1 ? [] : [first + 1, first + 2, first + 3];
    for (const name of [`EpisodeBG_${room}`, `Img_episode_${room}`, `SlotIcon_${row.slotCategory}`, ...variants.map((id) => `${id}_icon`)])
      if (!sprites.has(name)) complain('tables/Episode.json', key, 'slotID', `no picture "${name}"`);
    for (const id of row.hasDefaultImage ? [first, ...variants] : variants) {
      const file = join(content, `art/svg/episodeatlas_${room}/${id}_img.svg`);
      const box = existsSync(file) && readFileSync(file, 'utf8').match(/viewBox="([^"]*)"/)?.[1].split(' ').map(Number);
      if (!box) complain('tables/Episode.json', key, 'slotID', `no drawing "${id}_img" with a view box`);
      else if (Math.hypot(box[0] + box[2] / 2 - row.iconPos[0], box[1] + box[3] / 2 + row.iconPos[1]) > 1)
        complain('tables/Episode.json', key, 'iconPos', `"${id}_img" is drawn for another place`);
    }
  }
}

checkReturningWishes();
checkLessons();
jsonFilesIn('boards').forEach((name) => checkBoard(basename(name, '.json')));
checkTerms();
checkPictures();
checkRooms(readSprites());

for (const complaint of complaints) console.error(complaint);
console.log(complaints.length ? `${complaints.length} complaints` : 'content: all well');
process.exit(complaints.length ? 1 : 0);
