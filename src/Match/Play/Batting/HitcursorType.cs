/// <summary>The appearance of the aiming cursor. <c>Off</c> marks a miss and <c>Cri</c> a critical hit.</summary>
public enum HitcursorType { On = 0, Off = 1, Big = 2, Cri = 3, Disable = 4 }
