using System.Numerics;
using Engine;
using Swingvale;
using SwingvaleGame;
using SwingvaleTable;
using MissionState = LobbyOpeningMissionUI.MissionState;

/// <summary>
/// The card of an opening mission, or of the reward box behind the last one. Shows the task, the reward and the one button that
/// can be used now.
/// </summary>
public sealed class LobbyOpeningMissionItemUI : Component
{
    /// <summary>
    /// The layout of a card in one of its states: the size of the frame, and the distances of its parts from the upper edge.
    /// </summary>
    readonly record struct Room(Vector2 Size, float Picture, float Title)
    {
        public float Number { get; init; }
        public float Info { get; init; }
        public float Reward { get; init; }

        /// <summary>Sum of the left and right margins of the text.</summary>
        public required float Margins { get; init; }

        /// <summary>Distance of the button from the lower edge.</summary>
        public float Button { get; init; } = 86;

        public float PictureSize { get; init; } = 1;
        public float ButtonSize { get; init; } = 1;
    }

    static readonly Room usual = new(new(204, 420), Picture: 108, Title: 194) { Reward = 264, Margins = 28 };

    static readonly Room present =
        new(new(250, 560), Picture: 122, Title: 202) { Number = 8, Info = 290, Reward = 384, Margins = 44, PictureSize = 0.86f };

    /// <summary>For short texts, which leave more space for the picture.</summary>
    static readonly Room presentInShort = present with { Picture = 146, Title = 248, Info = 312, PictureSize = 1.24f };

    static readonly Room closedBox = new(new(304, 560), Picture: 150, Title: 280) { Info = 330, Margins = 60 };

    static readonly Room openBox =
        new(new(352, 580), Picture: 200, Title: 384) { Margins = 60, Button = 104, PictureSize = 1.3f, ButtonSize = 1.4f };

    Openingmission mission = null!;

    public required Image Back { get; init; }
    public required Widget Seam { get; init; }
    public required Image Number { get; init; }
    public required Image Picture { get; init; }

    /// <summary>The glow behind a box that can be opened.</summary>
    public required Widget Glow { get; init; }

    public required Label TitleLbl { get; init; }
    public required Label Info { get; init; }
    public required Widget Reward { get; init; }
    public required Image RewardType { get; init; }
    public required Label RewardCount { get; init; }
    public required Button StartBtn { get; init; }
    public required Button ClearBtn { get; init; }
    public required Widget ClearMark { get; init; }
    public required Widget Padlock { get; init; }

    /// <summary>
    /// One mark per mission, lit when the mission's reward was collected. Empty for mission cards, because only the box shows
    /// them.
    /// </summary>
    public required Image[] GaugeItems { get; init; }
    public required Label GaugeCount { get; init; }

    /// <summary>Called after a collected reward was shown, or when the request for it has failed.</summary>
    public Action Claimed { get; set; } = static () => { };

    public MissionState State { get; private set; }

    public Vector2 FullSize => Place.Size;

    Room Place => IsOpening ? openBox : IsBox ? closedBox : IsLarge ? present : usual;

    bool IsBox => GaugeItems.Length > 0;

    /// <summary>Whether this is the box and it can be opened.</summary>
    bool IsOpening => IsBox && State == MissionState.Cleared;

    bool IsLarge => State is MissionState.Ing or MissionState.Cleared;

    /// <param name="rewarded">Number of missions whose reward was collected. Only the box shows it.</param>
    public void Setting(Openingmission row, MissionState state, int rewarded, bool isAnimated)
    {
        var isNew = State != state;
        (mission, State) = (row, state);
        TitleLbl.Show((SysMessageType)row.NameId);
        Info.Show((SysMessageType)row.InfoId);
        Info.SetActive(IsLarge && !IsOpening); // finished and locked missions need no description
        Reward.SetActive(!IsBox);
        Glow.SetActive(IsOpening);
        RewardType.SpriteName = MissionLooks.PrizeOf(row);
        RewardCount.Show(row.RewardItemCount);
        StartBtn.SetActive(!IsBox && state == MissionState.Ing);
        ClearBtn.SetActive(state == MissionState.Cleared);
        Picture.Get<Touchable>()!.Enabled = ClearBtn.ActiveSelf;
        ClearBtn.SetUnavailable(false);
        ClearMark.SetActive(state == MissionState.Rewarded);
        Padlock.SetActive(state == MissionState.Locked);
        ShowBalls(rewarded, isShown: IsBox && state == MissionState.Ing);
        Dress();
        if (isAnimated && isNew && state == MissionState.Rewarded)
            ClearMark.Pop();
    }

    public void MoveTo(float x, float time) => Owner.MoveTo(x, Owner.LocalPosition.Y, time).With(Ease.QuadOut);

    protected override void OnCreated()
    {
        StartBtn.Clicked = GoIngame;
        ClearBtn.Clicked = OnClickReward;
        Picture.GetOrAdd<Touchable>().Clicked = ClearBtn.Touch.Clicked; // many players click the picture instead of the button
    }

    /// <summary>Applies the colours and the layout of the current state.</summary>
    void Dress()
    {
        Back.SpriteName =
            IsBox ? "panel_night" : IsLarge ? "panel_white" : State == MissionState.Locked ? "tile_stone" : "tile_cream";
        Seam.SetActive(IsBox || IsLarge);
        Number.SpriteName = IsLarge ? "round_coral" : "round_stone";
        var room = Place;
        TitleLbl.Width = Info.Width = room.Size.X - room.Margins;
        if (room == present && Info.LineCount <= 2)
            room = presentInShort;
        var top = room.Size.Y / 2;
        Back.Size = room.Size;
        Number.LocalPosition = new Vector3(0, top - room.Number, 0);
        Number.LocalScale = new Vector3(IsLarge ? 1.2f : 1);
        Picture.LocalPosition = Glow.LocalPosition = new Vector3(0, top - room.Picture, 0);
        Picture.LocalScale = new Vector3(room.PictureSize);
        TitleLbl.LocalPosition = new Vector3(0, top - room.Title, 0);
        var moreTitle = IsBox ? TitleLbl.LineCount * 16 : 0;
        Info.LocalPosition = new Vector3(0, top - room.Info - moreTitle, 0);
        Reward.LocalPosition = new Vector3(0, top - room.Reward, 0);
        StartBtn.LocalPosition = ClearBtn.LocalPosition = new Vector3(0, room.Button - top, 0);
        ClearBtn.LocalScale = new Vector3(room.ButtonSize);
        ClearMark.LocalPosition = new Vector3(0, 74 - top, 0);
        Padlock.LocalPosition = new Vector3(0, 62 - top, 0);
    }

    void ShowBalls(int rewarded, bool isShown)
    {
        for (var i = 0; i < GaugeItems.Length; i++)
        {
            GaugeItems[i].SetActive(isShown);
            GaugeItems[i].Color = i < rewarded ? Color.White : Palette.StoneShade;
        }
        GaugeCount.SetActive(isShown);
        GaugeCount.Text = $"{rewarded}/{GaugeItems.Length}";
    }

    void GoIngame() => this.Ask(
        new OpeningMissionGameStartReq { OpMissionType = mission.OpmissionType },
        answer => LocalMatch.BeginMission(mission, answer));

    void OnClickReward()
    {
        ClearBtn.SetUnavailable(true); // prevents a second click
        this.Ask(
            new OpeningMissionRewardReq { Id = mission.OpmissionType }, OpeningMissionReward,
            failed: () =>
            {
                ClearBtn.SetUnavailable(false);
                Claimed();
            });
    }

    void OpeningMissionReward(OpeningMissionRewardRes answer)
    {
        Currency.Burst(CoinBurst.Small, Owner.Position);
        RewardReveal.Open(User.GetShownItems(answer.Rewards?.Items), RewardContainer.Box(mission.BoxId), next: () =>
        {
            LobbyController.Current?.TopUI.GoldGemAni();
            Claimed();
        });
    }
}
