using System.Numerics;
using Engine;
using Swingvale;
using SwingvaleGame;
using SwingvaleTable;
using MissionState = LobbyOpeningMissionUI.MissionState;

/// <summary>The card of a mission for new players, or of the reward for completing all missions.</summary>
public sealed class LobbyOpeningMissionItemUI : Component
{
    /// <summary>The size of a card, and the distances of its parts from the upper edge.</summary>
    readonly record struct CardLayout(Vector2 Size, float Picture, float Title)
    {
        public float Number { get; init; }
        public float Info { get; init; }
        public float Reward { get; init; }

        public required float Margins { get; init; }

        /// <summary>Distance of the button from the lower edge.</summary>
        public float Button { get; init; } = 86;

        public float PictureScale { get; init; } = 1;
        public float ButtonScale { get; init; } = 1;
    }

    static readonly CardLayout small = new(new(204, 420), Picture: 108, Title: 194) { Reward = 264, Margins = 28 };

    static readonly CardLayout current =
        new(new(250, 560), Picture: 122, Title: 202) { Number = 8, Info = 290, Reward = 384, Margins = 44, PictureScale = 0.86f };

    /// <summary>The layout of the current mission's card if the text is short.</summary>
    static readonly CardLayout currentShort = current with { Picture = 146, Title = 248, Info = 312, PictureScale = 1.24f };

    static readonly CardLayout closedBox = new(new(304, 560), Picture: 150, Title: 280) { Info = 330, Margins = 60 };

    static readonly CardLayout openBox =
        new(new(352, 580), Picture: 200, Title: 384) { Margins = 60, Button = 104, PictureScale = 1.3f, ButtonScale = 1.4f };

    Openingmission mission = null!;

    public required Image Back { get; init; }
    public required Widget Seam { get; init; }
    public required Image Number { get; init; }
    public required Image Picture { get; init; }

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

    /// <summary>One mark for each mission, bright if its reward was collected. Only the reward box's card has marks.</summary>
    public required Image[] GaugeItems { get; init; }
    public required Label GaugeCount { get; init; }

    /// <summary>Called after a collected reward was shown, or when the request for it has failed.</summary>
    public Action Claimed { get; set; } = static () => { };

    public MissionState State { get; private set; }

    public Vector2 FullSize => Layout.Size;

    CardLayout Layout => IsOpening ? openBox : IsBox ? closedBox : IsLarge ? current : small;

    bool IsBox => GaugeItems.Length > 0;

    /// <summary>Whether this card belongs to the reward box and the box can be opened.</summary>
    bool IsOpening => IsBox && State == MissionState.Cleared;

    bool IsLarge => State is MissionState.Ing or MissionState.Cleared;

    /// <param name="rewarded">Number of missions whose reward was collected.</param>
    public void Setting(Openingmission row, MissionState state, int rewarded, bool isAnimated)
    {
        var isNew = State != state;
        (mission, State) = (row, state);
        TitleLbl.Show((SysMessageType)row.NameId);
        Info.Show((SysMessageType)row.InfoId);
        Info.SetActive(IsLarge && !IsOpening);
        Reward.SetActive(!IsBox);
        Glow.SetActive(IsOpening);
        RewardType.SpriteName = MissionIcons.GetRewardIcon(row);
        RewardCount.Show(row.RewardItemCount);
        StartBtn.SetActive(!IsBox && state == MissionState.Ing);
        ClearBtn.SetActive(state == MissionState.Cleared);
        Picture.Get<Touchable>()!.IsEnabled = ClearBtn.IsActiveSelf;
        ClearBtn.SetUnavailable(false);
        ClearMark.SetActive(state == MissionState.Rewarded);
        Padlock.SetActive(state == MissionState.Locked);
        ShowProgress(rewarded, isShown: IsBox && state == MissionState.Ing);
        ApplyLayout();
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

    void ApplyLayout()
    {
        Back.SpriteName =
            IsBox ? "panel_night" : IsLarge ? "panel_white" : State == MissionState.Locked ? "tile_stone" : "tile_cream";
        Seam.SetActive(IsBox || IsLarge);
        Number.SpriteName = IsLarge ? "round_coral" : "round_stone";
        var layout = Layout;
        TitleLbl.Width = Info.Width = layout.Size.X - layout.Margins;
        if (layout == current && Info.LineCount <= 2)
            layout = currentShort;
        var top = layout.Size.Y / 2;
        Back.Size = layout.Size;
        Number.LocalPosition = new Vector3(0, top - layout.Number, 0);
        Number.LocalScale = new Vector3(IsLarge ? 1.2f : 1);
        Picture.LocalPosition = Glow.LocalPosition = new Vector3(0, top - layout.Picture, 0);
        Picture.LocalScale = new Vector3(layout.PictureScale);
        TitleLbl.LocalPosition = new Vector3(0, top - layout.Title, 0);
        var moreTitle = IsBox ? TitleLbl.LineCount * 16 : 0;
        Info.LocalPosition = new Vector3(0, top - layout.Info - moreTitle, 0);
        Reward.LocalPosition = new Vector3(0, top - layout.Reward, 0);
        StartBtn.LocalPosition = ClearBtn.LocalPosition = new Vector3(0, layout.Button - top, 0);
        ClearBtn.LocalScale = new Vector3(layout.ButtonScale);
        ClearMark.LocalPosition = new Vector3(0, 74 - top, 0);
        Padlock.LocalPosition = new Vector3(0, 62 - top, 0);
    }

    void ShowProgress(int rewarded, bool isShown)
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
        answer => LocalMatchLauncher.BeginMission(mission, answer));

    void OnClickReward()
    {
        ClearBtn.SetUnavailable(true);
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
        Currency.SetBurstForGains(CoinBurstSize.Small, Owner.Position);
        RewardRevealScreen.Open(User.GetShownItems(answer.Rewards?.Items), BoxOrCardPack.Box(mission.BoxId), next: () =>
        {
            LobbyController.Current?.TopUI.GoldGemAni();
            Claimed();
        });
    }
}
