using System.Numerics;
using Engine;

/// <summary>
/// A small window that shows an opponent batting. It has its own camera for the opponent's figures, in front of a still picture
/// of the ballpark. At the lowest graphics quality, the batter is a still picture, too.
/// </summary>
public sealed class OpponentView : InGameMember
{
    const float ResultTime = 2.2f, CyclingTime = 2.5f, AttackTime = 1.2f;

    /// <summary>Resolution of the opponent's picture, in pixels per unit of its size in the HUD.</summary>
    const float Sharpness = 1.5f;

    /// <summary>Minimum drawing distance from the camera, in metres. Closer balls would cover the whole window.</summary>
    const float Closest = 1.2f;

    /// <summary>Position and target of the camera for right-handed batters. Both are mirrored for left-handed batters.</summary>
    static readonly Vector3 eyePlace = new(0.35f, 1.35f, 3.4f), batterPlace = new(-0.85f, 0.95f, 0);

    static readonly (SysMessageType Word, TextStyle Style)[] results =
    [
        (SysMessageType.Ingame_Foul, Style.ButtonSmall with { Color = Palette.Stone }),
        (SysMessageType.Ingame_BannerHit, Style.ButtonSmall),
        (SysMessageType.Ingame_BannerHomerun, Style.ButtonMedium with { LowerColor = Palette.Sun }),
        (SysMessageType.Ingame_BannerHomerun, Style.ButtonMedium with { LowerColor = Palette.Mint }),
        (SysMessageType.Ingame_BannerHomerun, Style.ButtonMedium with { LowerColor = Palette.Coral }),
        (SysMessageType.Ingame_BannerHomerun, Style.ButtonMedium with { LowerColor = Palette.Coral }),
    ];

    int followed;
    Camera? camera;
    Coroutine? cycling;

    public required Image OpponentChar { get; init; }
    public required Image OpponentBack { get; init; }
    public required CyclingDirectionUI CyclingDirectionUI { get; init; }

    /// <summary>The result of the opponent's ball, or the rating of the swing.</summary>
    public required Label Result { get; init; }

    /// <summary>The skill that was just used against the opponent.</summary>
    public required Image Attack { get; init; }

    /// <summary>The opponent's name. It is only visible if there are several opponents.</summary>
    public required Label NameLabel { get; init; }

    /// <summary>Covers the picture while the opponent isn't connected.</summary>
    public required Widget NetworkOff { get; init; }
    public required Label NetworkLabel { get; init; }

    public bool NetworkOn
    {
        set
        {
            NetworkOff.SetActive(!value);
            OpponentChar.TreeTint = value ? Color.White : Palette.Stone;
        }
    }

    public override void Init()
    {
        base.Init();
        followed = 0;
        Owner.Show();
        Result.Hide();
        Attack.Hide();
        OpponentBack.SetPicture("Texture/OpponentView/View_" + Match.SelectBaseballStadium?.StadiumResource);
        if (SaveData.Instance.Graphic == GraphicsOption.Low)
            ShowStill();
        else
            ShowLive();
        CyclingDirectionUI.ResetMarks();
        CyclingDirectionUI.Owner.SetActive(Match.Rules.Players == 2);
        NameLabel.Parent!.SetActive(Match.Rules.Players > 2);
        NameLabel.Text = Match.OpponentInfo.NickName;
        SetNetwork(); // the opponent may have disconnected during loading
    }

    /// <summary>Switches the window to the opponent in the given seat.</summary>
    public void Follow(int seat)
    {
        if (seat == followed || !Owner.IsActiveSelf)
            return;
        followed = seat;
        NameLabel.Text = Match.UserInfos[seat].NickName;
        Result.Hide();
        Attack.Hide();
        ShowLayer(seat);
        SetNetwork();
    }

    public bool Shows(long playerId) => Match.UserInfos[followed].PlayerId == playerId;

    /// <summary>Sets the camera to show only the opponent in this seat.</summary>
    public void ShowLayer(int seat)
    {
        if (camera is null)
            return;
        camera.LayerMask = 1u << LayerNumber.Opponent(seat) | 1u << LayerNumber.OpponentBall(seat);
        var side = new Vector3(Match.UserInfos[seat].IsRightSideFree ? 1 : -1, 1, 1);
        camera.Owner.Position = eyePlace * side;
        camera.Owner.LookAt(batterPlace * side);
    }

    public void SetNetwork()
    {
        var opponent = Match.UserInfos[followed];
        NetworkLabel.Show(
            opponent.IsOpponentExist ? SysMessageType.Network_InGameUnstable : SysMessageType.Network_InGameBeenTerminated);
        NetworkOn = opponent is { IsOpponentExist: true, IsAlive: true };
    }

    public void PlayAnimation(EnemyScreenType type)
    {
        if (type is < 0 or >= EnemyScreenType.Max)
            return;
        Play(results[(int)type].Word, results[(int)type].Style);
        if (type is EnemyScreenType.CyclingHR or EnemyScreenType.CYAnHR)
        {
            cycling?.Stop();
            cycling = After(CyclingTime, CyclingDirectionUI.ResetMarks);
        }
    }

    public void PlayAnimation(HitSpot spot)
    {
        if (spot is >= HitSpot.CRITICAL and <= HitSpot.Miss)
            Play(HitJudge.GetText(spot), Style.ButtonSmall);
    }

    public void PlayAttack(int skillId)
    {
        if (SkillIcons.GetSpriteName(skillId) is not { } sprite)
            return;
        Attack.SpriteName = sprite;
        Attack.ShowFor(AttackTime);
    }

    protected override void OnHidden() => camera?.Owner.Hide();

    protected override void OnShown() => camera?.Owner.Show();

    protected override void OnDestroyed() => camera?.Owner.Destroy();

    void Play(SysMessageType message, TextStyle style)
    {
        Result.Style = style;
        Result.Show(message);
        Result.ShowFor(ResultTime);
    }

    void ShowStill()
    {
        camera?.Owner.Hide();
        OpponentChar.SetPicture("Texture/OpponentView/View_" + Match.OpponentInfo.Batter?.Card.BatterResource);
    }

    void ShowLive()
    {
        if (camera is null)
        {
            var eye = new SceneObject("Opponent camera");
            camera = eye.Attach(new Camera
            {
                Target = Picture.Target(
                    "Opponent", (int)(OpponentChar.Width * Sharpness), (int)(OpponentChar.Height * Sharpness)),
                SkyGradient = new SkyGradient(Color.Clear, Color.Clear),
                Near = Closest,
                IsSecondary = true,
            });
            App.Scenes.Enter(eye);
        }
        camera.Owner.Show();
        OpponentChar.Picture = camera.Target;
        ShowLayer(0);
    }
}
