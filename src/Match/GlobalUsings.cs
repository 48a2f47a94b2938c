global using static MatchAccessor;
