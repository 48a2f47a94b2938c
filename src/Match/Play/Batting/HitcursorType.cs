/// <summary>The appearance of the aiming cursor.</summary>
public enum HitcursorType { On = 0, Off = 1, Big = 2, Cri = 3, Disable = 4 }
