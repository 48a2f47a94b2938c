using System.Xml.Linq;
using Tamrik;

/// <summary>The till's orders that the game hasn't handed out yet. It outlives the game; each player has their own.</summary>
sealed record TillBook(List<TillOrder> Orders) : ILocalData<TillBook>
{
    const string File = "till";

    public static TillBook Load() => FileObjectManager.Instance.LoadData<TillBook>(File) ?? new([]);

    public TillBook With(TillOrder order) => new([.. Without(order.Purchase).Orders, order]);

    public TillBook Without(StorePurchase purchase) => new(Orders.FindAll(order => order.Purchase.OrderId != purchase.OrderId));

    public bool Save() => FileObjectManager.Instance.SaveData(File, this, isPrecious: true);

    public XElement Write() => new("Till", Orders.Select(order => new XElement(
        "Order", new XAttribute("Id", order.Purchase.OrderId), new XAttribute("Product", order.Purchase.ProductId),
        new XAttribute("Paid", order.IsPaid))));

    public static TillBook Read(XElement root) => new([.. root.Elements("Order").Select(order => new TillOrder(
        new((long)order.Attribute("Id")!, (string)order.Attribute("Product")!), (bool)order.Attribute("Paid")!))]);
}

sealed record TillOrder(StorePurchase Purchase, bool IsPaid);
