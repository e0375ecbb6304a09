import { fixLegacyIconName } from '../libs/ui/src/icons/fixLegacyIconName';

// Prints what the app makes of an icon name that a server sends: "npm run icon-name -- icon_arrow_back".
console.log(fixLegacyIconName(process.argv.slice(2).at(-1)));
