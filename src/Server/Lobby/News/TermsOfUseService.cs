using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>The documents that players are asked to accept. Their texts come from <see cref="HelpPages"/>.</summary>
static class TermsOfUseService
{
    /// <summary>The version of the documents. Increase it when they change, so that all players are asked again.</summary>
    const int Version = 1;

    static readonly (string Ending, bool IsRequired)[] documents = [("_ToS", true), ("_PP", true), ("_News", false)];

    public static ProtocolRes List(RequestContext context, TermsListReq request) => new TermsListRes
    {
        List = [.. documents.Select((document, index) =>
        {
            var (_, page) = context.Services.Pages.Find(request.Language, document.Ending);
            return new Terms
            {
                Kind = index + 1,
                Version = Version,
                Title = page.Title,
                Content = page.PlainText,
                IsRequired = document.IsRequired,
                IsConfirmed = context.Account.Terms.GetValueOrDefault(index + 1) == Version,
            };
        })],
    };

    public static ProtocolRes Accept(RequestContext context, TermsConfirmReq request)
    {
        foreach (var document in (request.Confirms ?? []).OfType<TermsKindVersion>())
        {
            if (document.Kind >= 1 && document.Kind <= documents.Length && document.Version == Version)
                context.Account.Terms[document.Kind] = Version;
        }
        return new TermsConfirmRes();
    }
}
