export const Logger = {
  /** The banner that opens the console at start-up. */
  funny(name: string) {
    console.info(`\n   (\\_/)\n   ( •.•)  ${name}\n   / >🌸\n`);
  },
};
