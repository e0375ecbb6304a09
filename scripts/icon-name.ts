import { fixLegacyIconName } from '../libs/ui/src/icons/fixLegacyIconName';

// Prints the app's name for an icon name from the server: "npm run icon-name -- icon_arrow_back" prints "ArrowBack".
console.log(fixLegacyIconName(process.argv.slice(2).at(-1)));
