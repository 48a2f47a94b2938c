using Engine;

/// <summary>Loads the tables with the game's data, such as texts, cards and prices.</summary>
public static class GameDataTables
{
    extension(TableManager tables)
    {
        public static TableManager Instance => App.Current.Service<TableManager>();

        /// <summary>Loads all tables from the game's files, with the texts in the player's language.</summary>
        /// <exception cref="TableException">Thrown if a file is missing or damaged. The old tables are then kept.</exception>
        public void LoadGameFiles()
        {
            tables.SysMessageTable.Language = LanguageSettings.GetShortName();
            tables.Load(GameFiles);
            tables.AddNewTexts();
        }

        /// <summary>Loads only the texts, before the other files have been downloaded.</summary>
        public void LoadTexts()
        {
            tables.SysMessageTable.Language = LanguageSettings.GetShortName();
            tables.SysMessageTable.Load(GameFiles);
            tables.AddNewTexts();
        }

        /// <summary>Adds texts that are missing in the downloaded files, which may be older than the game.</summary>
        void AddNewTexts()
        {
            if (App.Current.Assets.Source is ResourceManager { Assetbundles.Count: > 0 } files)
                tables.SysMessageTable.AddMissing(Source(files.LoadInternalResource));
        }
    }

    static TableFileReader GameFiles => Source(App.Current.Assets.FindBytes);

    static TableFileReader Source(Func<string, byte[]?> read) =>
        new(path => read(path + TableFileReader.FileExtension), GameConfig.Settings.Keys.Tables);
}
