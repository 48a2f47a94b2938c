public enum HitterState { Stand_01 = 0, Swing_Ready = 1, Swing = 2, No_Swing_Return = 3 }
