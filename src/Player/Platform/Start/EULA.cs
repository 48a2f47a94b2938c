using SwingvaleGame;

namespace Tamrik;

/// <summary>Asks the player to accept the terms of use, if a required document hasn't been accepted yet.</summary>
public static class EULA
{
    /// <summary>The kind of document that asks whether the player wants notifications.</summary>
    const int Notifications = 3;

    public sealed record Document(string Title, string Content, bool IsRequired, bool IsAccepted);

    /// <param name="onConfirm">Must be called with the player's decision on each document, in the same order.</param>
    public delegate void OnOpenEULADialog(IReadOnlyList<Document> documents, Action<IReadOnlyList<bool>> onConfirm);

    /// <param name="isSuccess">Whether the player can continue. False if the server has refused or hasn't responded.</param>
    public delegate void OnFinishedDelegate(bool isSuccess);

    public static void CheckEULA(OnOpenEULADialog openDialog, OnFinishedDelegate onFinished)
    {
        var client = WebClient.GetInstance();
        client.RequestTermsList((error, list) =>
        {
            if (list is not null)
                SaveData.Instance.RestorePush(list.Exists(static terms => terms is { Kind: Notifications, IsConfirmed: true }));
            if (error != WebClient.ErrorCode.SUCCESS || list is null || IsNotRequiredEULA(list))
                onFinished(error == WebClient.ErrorCode.SUCCESS);
            else
                openDialog([.. list.Select(Describe)], accepted => Confirm(client, list, accepted, onFinished));
        });
    }

    /// <summary>Returns whether the player has already accepted all the required documents.</summary>
    public static bool IsNotRequiredEULA(IReadOnlyCollection<Terms> list) =>
        list.All(terms => !terms.IsRequired || terms.IsConfirmed);

    static void Confirm(WebClient client, List<Terms> list, IReadOnlyList<bool> accepted, OnFinishedDelegate onFinished)
    {
        foreach (var (terms, isAccepted) in list.Zip(accepted))
        {
            if (terms.Kind == Notifications)
                SaveData.Instance.Push = isAccepted;
        }
        var confirms = list.Zip(accepted).Where(pair => pair.Second)
            .Select(pair => new TermsKindVersion { Kind = pair.First.Kind, Version = pair.First.Version })
            .OrderBy(terms => terms.Kind).ToList();
        client.RequestTermsConfirm(confirms, (_, result) =>
        {
            if (result)
                Global.Instance.RequestKeyCount("TermsConfirmed");
            onFinished(result);
        });
    }

    static Document Describe(Terms terms) => new(terms.Title ?? "", terms.Content ?? "", terms.IsRequired, terms.IsConfirmed);
}
