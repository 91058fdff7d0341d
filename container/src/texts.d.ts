/** The container's `da.json` and `en.json`, with the texts of all its folders. */
declare module 'container-texts/*' {
  const texts: Readonly<Record<string, string>>;
  export default texts;
}
