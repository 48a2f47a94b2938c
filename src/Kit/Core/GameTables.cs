using Engine;

/// <summary>The tables of the running game. Rules in Shared get their tables as arguments instead.</summary>
public static class GameTables
{
    extension(TableManager tables)
    {
        public static TableManager Instance => App.Current.Service<TableManager>();

        /// <summary>Loads all tables from the game's files, with the texts in the player's language.</summary>
        /// <exception cref="TableException">A file is missing or damaged; the old tables stay.</exception>
        public void LoadGameFiles()
        {
            tables.SysMessageTable.Language = LanguageSettings.GetShortName();
            tables.Load(GameFiles);
        }

        /// <summary>Loads only the texts, for a game whose other files are still to come.</summary>
        public void LoadTexts()
        {
            tables.SysMessageTable.Language = LanguageSettings.GetShortName();
            tables.SysMessageTable.Load(GameFiles);
        }
    }

    static TableSource GameFiles
    {
        get
        {
            var assets = App.Current.Assets;
            return new(path => assets.FindBytes(path + TableSource.FileEnding), GameConfig.Settings.Keys.Tables);
        }
    }
}
