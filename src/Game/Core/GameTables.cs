using Engine;

/// <summary>The tables of the running game. Rules in Shared get their tables as arguments instead.</summary>
public static class GameTables
{
    extension(TableManager)
    {
        public static TableManager Instance => App.Current.Service<TableManager>();
    }
}
