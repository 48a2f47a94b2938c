global using static InPlay;
