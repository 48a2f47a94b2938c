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
            var assets = App.Current.Assets;
            tables.SysMessageTable.Language = LanguageSettings.GetShortName();
            var key = GameConfig.Settings.Keys.Tables;
            tables.Load(new TableSource(path => assets.FindBytes(path + TableSource.FileEnding), key));
        }
    }
}
