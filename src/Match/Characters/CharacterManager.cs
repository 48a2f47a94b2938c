using Engine;
using SwingvaleTable;

/// <summary>The batters and pitchers of a match.</summary>
public sealed class CharacterManager : SceneSingleton<CharacterManager>
{
    public const string InGame = "_AniCon";
    public const string Lobby = "_AniConLobby";
    public const string Challenge = "_AniConChallenge";

    const int Seats = 3;
    const float PlayOutline = 3;
    const float CutSceneOutline = 4.5f;

    readonly Hitter?[] userHitters = new Hitter?[Seats];
    readonly Pitcher?[] userPitchers = new Pitcher?[Seats];

    public Hitter? MyHitter { get; private set; }

    public Pitcher? MyPitcher { get; private set; }

    public IReadOnlyList<Hitter?> UserHitters => userHitters;

    public IReadOnlyList<Pitcher?> UserPitchers => userPitchers;

    public Hitter? MakeMyHitter() => MyHitter = MakeHitter(Match.MyInfo, CommonString.MyHitter, LayerNumber.Default);

    public Hitter? MakeUserHitter(int seat) => userHitters[seat] =
        MakeHitter(Match.UserInfos[seat], CommonString.OpponentHitter + seat, LayerNumber.Opponent(seat));

    public Pitcher? MakeMyPitcher(PitcherBasic pitcher)
    {
        MyPitcher = CharacterLoader.LoadPitcher(pitcher);
        SetNameAndLayer(MyPitcher, CommonString.MyPitcher, LayerNumber.Default);
        return MyPitcher;
    }

    /// <summary>Creates the pitcher who throws to an opponent. It is a copy of the local player's pitcher.</summary>
    public Pitcher? MakeUserPitcher(int seat)
    {
        userPitchers[seat] = CharacterLoader.LoadPitcher(Match.SelectPitcher!);
        SetNameAndLayer(userPitchers[seat], CommonString.OpponentPitcher, LayerNumber.Opponent(seat));
        return userPitchers[seat];
    }

    /// <summary>Sets a batter's animations for a match, the lobby or the challenge.</summary>
    /// <param name="place">One of <see cref="InGame"/>, <see cref="Lobby"/> and <see cref="Challenge"/>.</param>
    public static void SetAnimator(Hitter hitter, BatterBasic batter, string place)
    {
        if (hitter.Anim.Controller?.Name != batter.BatterResource + place)
            hitter.Anim.Controller = BatterModelFactory.Controller(batter.BatterResource, place);
    }

    /// <summary>Gives the batters thicker outlines, which make them stand out, or normal ones.</summary>
    public void CharacterLight(bool show)
    {
        SetOutline(MyHitter, show);
        foreach (var hitter in userHitters)
            SetOutline(hitter, show);
    }

    public void DestroyPlayers()
    {
        Destroy(MyHitter);
        Destroy(MyPitcher);
        (MyHitter, MyPitcher) = (null, null);
        for (var seat = 0; seat < Seats; seat++)
        {
            Destroy(userHitters[seat]);
            Destroy(userPitchers[seat]);
            userHitters[seat] = null;
            userPitchers[seat] = null;
        }
    }

    static void SetOutline(Hitter? hitter, bool show)
    {
        if (hitter.Alive() && hitter.Owner.Get<ModelRenderer>() is { } figure)
            figure.Outline = show ? CutSceneOutline : PlayOutline;
    }

    static Hitter? MakeHitter(PVPUserInfo player, string name, int layer)
    {
        var card = player.UserSlimData?.BatterCard;
        var hitter = card?.GetBasic() is { } basic ? CharacterLoader.LoadHitter(basic, GetGear(card)) : null;
        SetNameAndLayer(hitter, name, layer);
        return hitter;
    }

    public static IEnumerable<EquipmentBasic> GetGear(UserBatterCard card) =>
        from worn in card.EquipmentCards
        where worn is not null
        let basic = Tables.EquipmentBasicTable.Item(worn.EquipBasicId)
        where basic is not null
        select basic;

    static void SetNameAndLayer(Component? figure, string name, int layer)
    {
        if (figure is null)
            return;
        figure.Owner.Name = name;
        figure.Owner.SetLayerInChildren(layer);
    }

    static void Destroy(Component? figure)
    {
        if (figure.Alive())
            figure.Owner.Destroy();
    }
}
