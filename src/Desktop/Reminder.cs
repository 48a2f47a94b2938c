namespace Desktop;

/// <summary>A word to the player at a later time, whether the game runs then or not.</summary>
/// <param name="Id">A later one with the same number takes its place.</param>
public readonly record struct Reminder(int Id, DateTimeOffset Due, string Title, string Text);
