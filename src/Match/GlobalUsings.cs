global using static CurrentMatchAccessor;
