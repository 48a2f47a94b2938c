using Engine;
using G.Network;
using Swingvale;
using SwingvaleGame;
using Tamrik;

/// <summary>Test screens for the connection to the servers and for logins.</summary>
static class StartScenes
{
    [Scene("SceneStart")]
    static SceneObject BuildStart() => ServiceTestScreen.Build("SceneStart", static bench =>
    {
        bench.Add("Gate", AskGate);
        bench.Add("Handshake", static answer => WebClient.GetInstance().RequestHandshake(
            GameConfig.ProtocolVersion, GameConfig.ClientVersion, TextManager.GetLanguageSetting(),
            (error, code, news) =>
            {
                answer.Text = error == WebClient.ErrorCode.SUCCESS ? $"{code}" : $"{error}";
                if (code == WebClient.VersionCheckCode.LATEST)
                    return;
                UIManager.Instance.Create<UpdatePopupUI>(UIPanelName.Popup, UpdatePopupUI.Path)!
                    .Setting(static () => { }, isOption: true, news ?? "");
            }));
        bench.Add("Login", static answer => Account.LoginAccountGuest(
            (isOk, code, _, _) => answer.Text = isOk ? $"Player {WebClient.GetInstance().Client.Suid}" : $"{code}"));
        bench.Add("Terms", static answer => EULA.CheckEULA(SwingvaleDialogController.Instance.OpenEULADialog, isAccepted =>
        {
            Web.SetIndicator(false);
            SwingvaleDialogController.Instance.DestroyEULAPopup();
            answer.Text = isAccepted ? "Accepted" : "Not accepted";
        }));
        bench.Add("Notes", static answer =>
        {
            Notification.RegisterPushNotificationDevice();
            Notification.CreateChannel("quiet", Notification.Importance.Min);
            Notification.CancelNotification(
                Notification.SendNotification(TimeSpan.FromSeconds(90), "Swingvale", "Content 3", "quiet"));
            Notification.ScheduleUserNotification(
                "2", "Swingvale", "Content 2", 60,
                (isKept, id) => answer.Text = $"Note {id}: {(isKept ? "in a minute" : "refused")}");
        });
        bench.Add("Promotions", static answer =>
        {
            var shown = 0;
            PromoEvents.CheckPromoEvents(
                (image, target, closed) =>
                {
                    shown++;
                    SwingvaleDialogController.Instance.OpenPromoEventWindow(image, target, closed);
                },
                () => answer.Text = $"{shown} shown");
        });
        bench.Add("Patch", Patch);
        bench.Add("Link", static answer =>
        {
            var links = URLScheme.Instance();
            links.OnOpenWithURLScheme += (address, parameters) =>
                answer.Text = $"{address}    [{parameters.GetValueOrDefault("match")}]";
            links.NativeOpenURL(BuildSettings.UrlScheme + "bench?match=7");
            links.ClearUrlScheme();
        });
        bench.Add("Next", static _ => ServiceTestScreen.GoTo("SceneLogin"));
    });

    [Scene("SceneLogin")]
    static SceneObject BuildLogin() => ServiceTestScreen.Build("SceneLogin", static bench =>
    {
        bench.Add("Guest", static answer => Account.LoginAccountGuest((_, code, _, _) => answer.Text = $"{code}"));
        bench.Add("Game account", static answer => LogIn(TamrikAccountType.GooglePlayGameService, answer));
        bench.Add("Friends account", static answer =>
        {
            if (Account.IsLoggedInFacebook())
            {
                Account.LogoutFacebook();
                answer.Text = "Signed out";
            }
            else
            {
                LogIn(TamrikAccountType.Facebook, answer);
            }
        });
        bench.Add("Other accounts", static answer =>
        {
            var (client, pass) = (WebClient.GetInstance(), Account.GetAccountId());
            client.RequestAuthApple("1", "Wren", new(), pass, LinkOption.None, apple =>
                client.RequestSteamAuth(1, [1], pass, "Wren", LinkOption.None, steam =>
                    answer.Text = $"{apple.Code} {steam.Code}"));
        });
        bench.Add("Next", static _ => ServiceTestScreen.GoTo("SceneGameService"));
    });

    static void AskGate(Label answer)
    {
        MaintenancePopupUI? closed = null;
        ServiceMaintenance.CheckStatus(
            GameConfig.Settings.Addresses.Gate, GameConfig.ServerName,
            (isError, contents, window, retry) =>
            {
                answer.Text = $"{(isError ? "No answer" : "Closed")} {contents} {window}";
                closed?.Owner.Destroy(); // its gate server no longer answers
                closed = isError ? null : MaintenancePopupUI.Open(contents, window, retry);
                if (isError)
                    UIManager.Instance.ShowError(TextManager.GetString(StringTag.MaintenanceNetworkErrorMessage), retry);
            },
            (action, contents, window) => closed?.Follow(action, contents, window),
            (serverUrl, patchUrl) =>
            {
                closed?.Owner.Destroy();
                Web.SetUrl(serverUrl);
                Global.Instance.CdnUrl = patchUrl;
                answer.Text = serverUrl;
            });
    }

    static void LogIn(TamrikAccountType kind, Label answer) => Account.LoginAccount(
        kind, AccountDialogController.OpenSelectDialog, (_, code, _, _) =>
            answer.Text = $"{code} {ServiceOf(kind)?.PlayerName}");

    static ISignInService? ServiceOf(TamrikAccountType kind) =>
        kind == TamrikAccountType.Facebook ? Account.SignInServices?.Social : Account.SignInServices?.Game;

    static void Patch(Label answer)
    {
        var folder = Directory.CreateTempSubdirectory("patched").FullName;
        var patcher = new PatcherAsyncBG(Global.Instance.CdnUrl);
        patcher.TotalProgressed += (received, total, count, all) => answer.Text = $"{received}/{total}  [{count}/{all}]";
        patcher.ErrorOccurred += (file, message) => answer.Text = $"{file}: {message}";
        patcher.AllCompleted += count =>
        {
            answer.Text = Describe(folder, count);
            Directory.Delete(folder, recursive: true);
        };
        patcher.Patch(
            PatchWriter.SetName, folder, GameConfig.Settings.Keys.Downloads, null, PatchList.FileName, -1, deleteObb: false);
    }

    /// <summary>Describes the downloaded files, and proves that they work by reading the texts of a language.</summary>
    static string Describe(string folder, int count)
    {
        var file = TextManager.GetLanguageSetting() + TableSource.FileEnding;
        using var table = new BundleAssets(Path.Combine(folder, "table"));
        return $"{count} files, {table.Read(file)?.Length ?? 0} bytes of {file}";
    }
}

/// <summary>Test screens for friends, achievements, leaderboards and purchases.</summary>
static class PlayerScenes
{
    const float RowsX = 470, RowsY = 200, RowStep = 90;

    [Scene("SceneGameService")]
    static SceneObject BuildGameService() => ServiceTestScreen.Build("SceneGameService", static bench =>
    {
        bench.Add("UserName", answer => GameServiceSocial.LoadMyInfo(PhotoLoad.HiRes, (result, me) =>
        {
            answer.Text = me?.Name ?? $"{result}";
            if (me?.Photo is { } photo)
                bench.Screen.AddChild(new Image("UserPhoto", "", 300, 330, 120, 120) { Picture = photo });
        }));
        bench.Add(
            "Friends", answer =>
                GameServiceSocial.LoadFriendsList((result, friends) => ShowRows(bench, answer, result, friends)));
        bench.Add("Achievement", static answer =>
            GameServiceAchievements.ProgressAchievement(LocalGameRecords.Practice, 5, result =>
            {
                answer.Text = $"{result}";
                GameServiceAchievements.ShowAchievementsUI();
            }));
        bench.Add("Leaderboard", static answer =>
            GameServiceLeaderboards.SubmitScore(LocalGameRecords.HomeRuns, 100, result =>
            {
                answer.Text = $"{result}";
                GameServiceLeaderboards.ShowLeaderboardUI(LocalGameRecords.HomeRuns);
            }));
        bench.Add("All boards", static answer =>
        {
            GameServiceLeaderboards.ShowLeaderboardUI();
            answer.Text = "Opened";
        });
        bench.Add("Invite", static _ => ServiceTestScreen.GoTo("SceneFBInvite"));
        bench.Add("Next", static _ => ServiceTestScreen.GoTo("SceneStore"));
    });

    [Scene("SceneFBInvite")]
    static SceneObject BuildInvite() => ServiceTestScreen.Build("SceneFBInvite", static bench =>
    {
        bench.Add("Friends to invite", answer =>
            GameServiceSocial.LoadFBInvitableFriendsList((result, friends) => ShowRows(bench, answer, result, friends)));
        bench.Add("Share", static answer =>
        {
            Share.OpenShareDialog("Swingvale", BuildSettings.UrlScheme + "bench");
            answer.Text = "Opened";
        });
        bench.Add("Next", static _ => ServiceTestScreen.GoTo("SceneGameService"));
    });

    [Scene("SceneStore")]
    static SceneObject BuildStore() => ServiceTestScreen.Build("SceneStore", static bench =>
    {
        IAPProduct? product = null;
        bench.Add("Product", answer => Web.Request(new ShopProductListGetReq(), shop =>
        {
            Global.Instance.ShopData = new ShopData(shop);
            IAP.Init((_, _) =>
            {
                product = IAP.RequestProductData(Global.Instance.ShopData.GetProductCodes()).FirstOrDefault();
                answer.Text = product is null ? "Nothing is on sale" : string.Join('\n',
                    TextManager.GetString(StringTag.NameTag) + product.Title,
                    TextManager.GetString(StringTag.DescTag) + product.Description,
                    TextManager.GetString(StringTag.PriceTag) + product.Price);
            });
        }));
        bench.Add("Buy", answer =>
        {
            if (product is null)
                return;
            answer.Text = TextManager.GetString(StringTag.Purchasing);
            IAP.PurchaseProduct(product, (result, _) =>
            {
                if (result != IAP.PurchaseResultCode.PURCHASE_DEFERRED)
                    answer.Text = TextManager.GetString(StringTag.Purchased + (int)result);
            });
        });
        bench.Add("Help", static answer => ShowHelp(answer, Help.HelpItem.Main));
        bench.Add("Terms", static answer => ShowHelp(answer, Help.HelpItem.TermsOfService));
        bench.Add("Privacy", static answer => ShowHelp(answer, Help.HelpItem.PrivacyPolicy));
        bench.Add("Community", static answer =>
        {
            var addresses = GameConfig.Settings.Addresses;
            var page = addresses.ToAbsoluteUrl(addresses.Community);
            Help.OpenHelpWebView(Help.HelpItem.None, page, "", "", "");
            answer.Text = page;
        });
        bench.Add("Mail", static answer => answer.Text = Help.SupportMail("userid", "nickname", "appversion"));
    });

    static void ShowHelp(Label answer, Help.HelpItem item)
    {
        Help.OpenHelpWebView(item, Global.Instance.HelpUrl, "UserId", "Nickname", "AppVersion");
        answer.Text = Help.AddressOf(item, Global.Instance.HelpUrl);
    }

    static void ShowRows(ServiceTestScreen bench, Label answer, GameServiceResult result, List<SocialPlayerInfo>? players)
    {
        answer.Text = players is null ? $"{result}" : $"{players.Count} players";
        for (var i = 0; i < players?.Count; i++)
        {
            var (y, player) = (RowsY - i * RowStep, players[i]);
            GameServiceSocial.LoadPlayerInfo(player, PhotoLoad.Normal, (_, known) =>
            {
                bench.Screen.Label("Friend", RowsX, y, 420, Style.Text, $"{known!.Name}({known.Id})", TextAlign.Left);
                if (known.Photo is { } photo)
                    bench.Screen.AddChild(new Image("Photo", "", RowsX - 60, y, 76, 76) { Picture = photo });
            });
        }
    }
}
