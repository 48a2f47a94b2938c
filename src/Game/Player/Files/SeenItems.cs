using System.Xml.Linq;

/// <summary>Remembers in a file of the player which things of a kind were looked at, so that new ones can be marked.</summary>
public sealed class SeenItems(string fileName)
{
    long? player;
    HashSet<int>? seen;

    /// <summary>What was looked at; none when nothing ever was.</summary>
    public IReadOnlySet<int>? Ids
    {
        get
        {
            // Screens ask for each thing that they list, so the file is read once for each player.
            if (player == UserData.Instance.Suid)
                return seen;
            seen = FileObjectManager.Instance.LoadData<IdList>(fileName)?.Ids;
            player = UserData.Instance.Suid;
            return seen;
        }
    }

    public bool IsNew(int id) => Ids?.Contains(id) != true;

    public void Save(IEnumerable<int> ids)
    {
        HashSet<int> now = [.. ids];
        if (Ids?.SetEquals(now) == true)
            return;
        seen = now;
        FileObjectManager.Instance.SaveData(fileName, new IdList(seen));
    }

    public void Forget()
    {
        seen = null;
        player = UserData.Instance.Suid;
        FileObjectManager.Instance.DeleteFile(fileName);
    }

    sealed record IdList(HashSet<int> Ids) : ILocalData<IdList>
    {
        public XElement Write() => new("Seen", Ids.Select(id => new XElement("int", id)));

        public static IdList Read(XElement root) => new([.. root.Elements("int").Select(id => (int)id)]);
    }
}
