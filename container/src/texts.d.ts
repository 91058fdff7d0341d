/** The container's dictionaries, `da.json` and `en.json`: the texts of all its folders as one. */
declare module 'container-texts/*' {
  const texts: Readonly<Record<string, string>>;
  export default texts;
}
