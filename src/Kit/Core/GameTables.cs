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
            tables.AddNewTexts();
        }

        /// <summary>Loads only the texts, for a game whose other files are still to come.</summary>
        public void LoadTexts()
        {
            tables.SysMessageTable.Language = LanguageSettings.GetShortName();
            tables.SysMessageTable.Load(GameFiles);
            tables.AddNewTexts();
        }

        /// <summary>A game begins with the patches of its last run: they may not know the words of a new program.</summary>
        void AddNewTexts()
        {
            if (App.Current.Assets.Source is ResourceManager { Assetbundles.Count: > 0 } files)
                tables.SysMessageTable.AddMissing(Source(files.LoadInternalResource));
        }
    }

    static TableSource GameFiles => Source(App.Current.Assets.FindBytes);

    static TableSource Source(Func<string, byte[]?> read) =>
        new(path => read(path + TableSource.FileEnding), GameConfig.Settings.Keys.Tables);
}
