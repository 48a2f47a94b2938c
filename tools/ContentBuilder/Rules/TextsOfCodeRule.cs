/// <summary>
/// Code asks for texts by the members of <see cref="SysMessageType"/>: each has its text under the same number and name.
/// </summary>
sealed class TextsOfCodeRule : IContentRule
{
    public void Check(Content content)
    {
        foreach (var type in Enum.GetValues<SysMessageType>())
        {
            if (type is SysMessageType.None or SysMessageType.End)
            {
                continue;
            }
            if (content.Texts.Find((int)type) is not { } text)
            {
                content.Report(new Place("texts/game/common.json", 1), $"Code asks for \"{(int)type} {type}\", which no file of "
                    + "texts/game has: add the text.");
            }
            else if (text.Name != $"{type}")
            {
                content.Report(text.Place, $"Code calls text {text.Number} {type}: give it that name.");
            }
        }
    }
}
