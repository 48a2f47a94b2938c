using System.Xml.Linq;

/// <summary>Remembers in a file of the player which things of a kind were looked at, so that new ones can be marked.</summary>
/// <param name="record">The name of the file's content, with that of the list in it.</param>
public sealed class SeenItems(string fileName, string record, string field)
{
    long? owner;
    HashSet<int>? seen;

    /// <summary>What was looked at; none when nothing ever was.</summary>
    public IReadOnlySet<int>? Ids
    {
        get
        {
            // Screens ask for each thing that they list, so the file is read once for each player.
            if (owner == User.Suid)
                return seen;
            seen = FileObjectManager.Instance.LoadData<IdList>(fileName)?.Ids;
            owner = User.Suid;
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
        FileObjectManager.Instance.SaveData(fileName, new IdList(seen, record, field));
    }

    public void Add(IEnumerable<int> ids) => Save([.. Ids ?? new HashSet<int>(), .. ids]);

    public void Forget()
    {
        seen = null;
        owner = User.Suid;
        FileObjectManager.Instance.DeleteFile(fileName);
    }

    sealed record IdList(HashSet<int> Ids, string Record = "", string Field = "") : ILocalData<IdList>
    {
        public XElement Write() => new(Record, new XElement(Field, Ids.Select(static id => new XElement("int", id))));

        /// <summary>Whatever it is called: older files have other names.</summary>
        public static IdList Read(XElement root) => new([.. root.Descendants("int").Select(static id => (int)id)]);
    }
}
