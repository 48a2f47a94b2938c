using Engine;
using Swingvale;

/// <summary>A large card with its name on a ribbon.</summary>
public sealed class UserCardItemBigUI : Component
{
    static readonly string[] ribbons = ["sky", "stone", "mint", "sky", "tangerine", "sun"];

    public required LargeCardView Card { get; init; }

    public required Label CardName { get; init; }

    public void Setting(UserCardData data) => Show(data.GetPicture(), data.CardType, data.Grade, data.GetName(), "");

    /// <summary>Shows an item that the player has received, with its amount.</summary>
    public void Setting(ItemData data)
    {
        var type = (CardType)data.ItemType;
        Show(
            Common.GetItemResource(data.ItemType, data.BesBasicId), type,
            CardInfo.Of(Tables, type, data.BesBasicId).Grade,
            Common.GetItemName(data.ItemType, data.BesBasicId),
            Common.GetItemCount(data.ItemType, data.Count));
    }

    void Show(string picture, CardType type, GradeType grade, string name, string count)
    {
        var hasGrade = grade != GradeType.None;
        Card.Set(picture, (int)(hasGrade ? grade : GradeType.Major), count, isPortrait: type == CardType.Batter);
        if (!hasGrade)
            Card.Stars.Set(0);
        CardName.Text = name;
        var ribbon = (Image)CardName.Parent!;
        ribbon.SetActive(name.Length > 0);
        ribbon.SpriteName = "ribbon_" + ribbons[(int)grade];
    }
}

public static class LargeCardLayout
{
    extension(SceneObject parent)
    {
        public UserCardItemBigUI UserCardBig(string name, float x, float y)
        {
            var root = parent.Group(name, x, y);
            return root.Attach(new UserCardItemBigUI
            {
                Card = root.LargeCard("Card", 0, 0),
                CardName = root.Ribbon("Name", 0, -236, 460),
            });
        }
    }
}
