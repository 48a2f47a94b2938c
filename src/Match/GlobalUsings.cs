global using static MatchShortcuts;
