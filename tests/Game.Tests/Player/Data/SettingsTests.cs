using System.Globalization;
using System.Reflection;
using Engine;
using Swingvale;

public class SettingsTests
{
    [Fact]
    public void NewInstallation_HasDefaultSettings()
    {
        using var player = new TestPlayer();
        var settings = SaveData.Instance;

        Assert.Equal((OperationType.TouchDrag, 1f, 1f), (settings.GameOperation, settings.BGMVolume, settings.SFXVolume));
        Assert.True(settings.Vibration && settings.Push && settings.EmoticonUse);
        Assert.Equal(GraphicsOption.None, settings.Graphic);
        Assert.False(AudioManager.Instance.MuteBGM || AudioManager.Instance.MuteSFX);
    }

    [Fact]
    public void SavedSettings_AreRestoredUnlessInvalid()
    {
        var store = new InMemoryPreferences();
        using (var player = new TestPlayer(preferences: store))
        {
            var settings = SaveData.Instance;
            settings.BGMVolume = 0;
            settings.SFXVolume = 0.5f;
            settings.Vibration = false;
            settings.GameOperation = OperationType.Gyro;
        }
        store.Set("Graphics", 5);
        store.Set("Push", " false ");
        store.Set("EmoticonUse", "perhaps");

        using var again = new TestPlayer(preferences: store);
        var stored = SaveData.Instance;
        Assert.True(AudioManager.Instance.MuteBGM);
        stored.BGMVolume = 0.5f;
        Assert.False(AudioManager.Instance.MuteBGM || AudioManager.Instance.MuteSFX);
        Assert.Equal((0.5f, GraphicsOption.Low), (stored.SFXVolume, stored.Graphic));
        Assert.Equal(OperationType.Gyro, stored.GameOperation);
        Assert.Equal((false, false, true), (stored.Vibration, stored.Push, stored.EmoticonUse));
    }

    /// <summary>Changes each setting and each stored property of <see cref="Global"/> alone, to find mixed-up keys.</summary>
    [Fact]
    public void ChangingOneSetting_DoesNotChangeOthersAfterRestart()
    {
        var faults = new List<string>();
        var usual = Read(new InMemoryPreferences());
        foreach (var property in usual.Keys)
        {
            var store = new InMemoryPreferences();
            var expected = new Dictionary<PropertyInfo, object>(usual) { [property] = AnotherThan(usual[property]) };
            using (new TestPlayer(preferences: store))
                property.SetValue(HolderOf(property), expected[property]);
            faults.AddRange(Read(store).Except(expected).Select(found =>
                $"{property.Name} was set to {expected[property]}, but after a restart {found.Key.Name} is {found.Value}"));
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        static Dictionary<PropertyInfo, object> Read(IPreferenceStore store)
        {
            const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly;
            using var player = new TestPlayer(preferences: store);
            return typeof(SaveData).GetProperties(own).Concat(typeof(Global).GetProperties(own).Where(IsRemembered))
                .Where(static property => property is { GetMethod.IsPublic: true, SetMethod.IsPublic: true })
                .ToDictionary(static property => property, static property => property.GetValue(HolderOf(property))!);
        }

        // Properties with a backing field only exist in memory. The others read and write the stored settings.
        static bool IsRemembered(PropertyInfo property) => typeof(Global).GetField(
            $"<{property.Name}>k__BackingField", BindingFlags.Instance | BindingFlags.NonPublic) is null;

        static object HolderOf(PropertyInfo property) =>
            property.DeclaringType == typeof(SaveData) ? SaveData.Instance : Global.Instance;

        static object AnotherThan(object value) => value switch
        {
            bool isOn => !isOn,
            int number => number + 7,
            float share => share / 2,
            DateTime time => time.AddDays(-1),
            Enum choice => Enum.GetValues(choice.GetType()).Cast<object>().Last(other => !other.Equals(choice)),
            _ => throw new NotSupportedException($"Add another value for the type {value.GetType().Name} here."),
        };
    }

    /// <summary>The game can be closed from the options window.</summary>
    [Fact]
    public void GraphicsQuality_IsSavedIfGameIsClosedInOptionsWindow()
    {
        var store = new InMemoryPreferences();
        using (new TestGame(new AppOptions { Assets = GameFiles.Assets, Preferences = store }, GameFiles.Tables))
        {
            var options = UIManager.Instance.Create<OptionPopupUI>(UIPanelName.Popup, OptionPopupUI.Path)!;
            options.GraphicsToggle.Select((int)GraphicsOption.Low);
        }
        using var again = new TestPlayer(preferences: store);
        Assert.Equal(GraphicsOption.Low, SaveData.Instance.Graphic);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ScreenShakeInRewardVideo_CanBeDisabledInSettings(bool isWanted)
    {
        using var game = new LocalizedTestGame();
        SaveData.Instance.Vibration = isWanted;
        var animation = game.Show<VideoPlayerUI>(VideoPlayerUI.Path).Animation;
        var (home, hasMoved) = (animation.Owner.Position, false);
        game.Play(() => animation.Share >= 1, atMost: 20, () => hasMoved |= animation.Owner.Position != home);
        Assert.Equal(isWanted, hasMoved);
    }

    [Theory]
    [InlineData("ko-KR", "KR")]
    [InlineData("zh-TW", "TW")]
    [InlineData("zh-CN", "EN")]
    [InlineData("es-MX", "ES")]
    [InlineData("fr-FR", "EN")]
    public void InitialLanguage_IsDeviceLanguageIfSupported(string device, string shortName) =>
        Assert.Equal(shortName, LanguageSettings.GetShortName(LanguageSettings.GetDeviceLanguage(new CultureInfo(device))));

    [Fact]
    public void GameLanguage_DoesNotChangeWithDeviceLanguageLater()
    {
        var (store, device) = (new InMemoryPreferences(), CultureInfo.CurrentUICulture);
        try
        {
            foreach (var spoken in new[] { "es-MX", "ko-KR" })
            {
                CultureInfo.CurrentUICulture = new(spoken);
                using var game = new TestGame(
                    new AppOptions { Assets = GameFiles.Assets, Preferences = store }, GameFiles.Tables);
                Assert.Equal("ES", LanguageSettings.GetShortName());
            }
        }
        finally
        {
            CultureInfo.CurrentUICulture = device;
        }
    }

    [Theory]
    [InlineData("KR", true)]
    [InlineData("kr", false)]
    [InlineData("FR", false)]
    public void LanguageCode_IsOnlyRecognisedInUpperCase(string code, bool isKnown) =>
        Assert.Equal(isKnown, LanguageSettings.IsShortName(code));

    [Fact]
    public void ChosenLanguage_IsUsedUnlessInvalid()
    {
        using var player = new TestPlayer();
        LanguageSettings.Current = Language.Japanese;
        Assert.Equal("JP", LanguageSettings.GetShortName());
        player.App.Options.Preferences.Set("Language", 99);
        Assert.Contains(LanguageSettings.Current, LanguageSettings.LanguageList);
    }

    [Theory]
    [InlineData("Dev_S", "DevForServer")]
    [InlineData("QA", "DevForQA")]
    [InlineData("Real", "Production.Desktop.1.0.3.0")]
    public void VersionText_NamesBuildTypeExceptInProduction(string kind, string name)
    {
        using var player = new TestPlayer();
        player.App.SetService(GameConfig.Settings with { Versions = new([1, 0, 0, 0], [1, 0, 3, 0], kind, Number: 57) });
        Assert.Equal(name, GameConfig.ServerName);
        Assert.Equal(
            kind == "Real" ? "version.1.0.3.0" : $"version.{kind.ToLowerInvariant()}_57.1.0.3.0", Global.Instance.Version);
        Assert.EndsWith($"/{(kind == "QA" ? "HelpTemp" : "Help")}/Swingvale/v1_0_3", Global.Instance.HelpUrl);
    }

    [Fact]
    public void GameTexts_AreLoadedInChosenLanguage()
    {
        using var app = new App(new AppOptions { Assets = new FolderAssetSource(ContentFolder.Find()) });
        LanguageSettings.Current = Language.Korean;
        Tables.LoadGameFiles();
        var korean = TextOf(SysMessageType.MainLobby_Box_D);
        LanguageSettings.Current = Language.English;
        Tables.LoadGameFiles();
        Assert.NotEqual(korean, TextOf(SysMessageType.MainLobby_Box_D));
        Assert.StartsWith("version.", Global.Instance.Version);
    }
}
