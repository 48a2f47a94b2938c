using System.Xml.Linq;

/// <summary>Stores which items of one kind the player has already seen, so that new ones can be marked.</summary>
/// <param name="record">The name of the root element in the file.</param>
/// <param name="field">The name of the element that contains the IDs.</param>
public sealed class SeenItems(string fileName, string record, string field)
{
    long? owner;
    HashSet<int>? seen;

    /// <summary>The IDs of the items that the player has seen, or null if none were ever stored.</summary>
    public IReadOnlySet<int>? Ids
    {
        get
        {
            // The file is read only once per player, because screens check each item that they list.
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

    public void Clear()
    {
        seen = null;
        owner = User.Suid;
        FileObjectManager.Instance.DeleteFile(fileName);
    }

    sealed record IdList(HashSet<int> Ids, string Record = "", string Field = "") : ILocalData<IdList>
    {
        public XElement Write() => new(Record, new XElement(Field, Ids.Select(static id => new XElement("int", id))));

        /// <summary>Reads the IDs from any element, because older files use other names.</summary>
        public static IdList Read(XElement root) => new([.. root.Descendants("int").Select(static id => (int)id)]);
    }
}
