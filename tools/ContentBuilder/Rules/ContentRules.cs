/// <summary>Something that must hold for the content, because play or a screen breaks without it.</summary>
interface IContentRule
{
    void Check(Content content);
}

static class ContentRules
{
    static readonly IContentRule[] all =
    [
    ];

    public static void Check(Workshop workshop, Content content)
    {
        foreach (var rule in all)
        {
            rule.Check(content);
        }
    }
}
