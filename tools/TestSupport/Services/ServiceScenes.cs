/*
 * Defines test scenes for the connection, logins, social services and the shop. Each scene method
 * gives GameServiceTestScreen.Build a callback that adds the buttons, and each button starts an
 * operation that writes its outcome to the label. The Next buttons lead from SceneStart through
 * SceneLogin and SceneGameService to SceneStore, while SceneFBInvite is a detour that returns to
 * SceneGameService. Some buttons build on others: Gate sets the server address and the address
 * that Patch downloads from, and Product has to find a product before Buy does anything.
 */
using Engine;
using G.Network;
using Swingvale;
using SwingvaleGame;
using Tamrik;

/// <summary>Test screens for the connection to the servers and for logins.</summary>
static class LoginTestScreens
{
    [Scene("SceneStart")]
    static SceneObject BuildStart() => GameServiceTestScreen.Build("SceneStart", static screen =>
    {
        screen.Add("Gate", AskGate);
        screen.Add("Handshake", static label => WebClient.GetInstance().RequestHandshake(
            GameConfig.ProtocolVersion, GameConfig.ClientVersion, TextManager.GetLanguageSetting(),
            (error, code, news) =>
            {
                // Shows the version code if the request succeeded, and otherwise the error. The
                // popup below depends on the version code alone.
                label.Text = error == WebClient.ErrorCode.SUCCESS ? $"{code}" : $"{error}";
                if (code == WebClient.VersionCheckCode.LATEST)
                    return;
                UIManager.Instance.Create<UpdatePopupUI>(UIPanelName.Popup, UpdatePopupUI.Path)!
                    .Setting(static () => { }, isOption: true, news ?? "");
            }));
        screen.Add("Login", static label => Account.LoginAccountGuest(
            (isOk, code, _, _) => label.Text = isOk ? $"Player {WebClient.GetInstance().Client.Suid}" : $"{code}"));
        screen.Add("Terms", static label => EULA.CheckEULA(SwingvaleDialogController.Instance.OpenEULADialog, isAccepted =>
        {
            // The check leaves it to this callback to stop the indicator and remove the popup,
            // whichever answer the player gave.
            Web.SetIndicator(false);
            SwingvaleDialogController.Instance.DestroyEULAPopup();
            label.Text = isAccepted ? "Accepted" : "Not accepted";
        }));
        screen.Add("Notes", static label =>
        {
            Notification.RegisterPushNotificationDevice();
            // The channel has to exist before the notification below names it.
            Notification.CreateChannel("quiet", Notification.Importance.Min);
            // Cancels the notification at once by the id that sending it returned, which tries
            // both calls and leaves only the scheduled one below.
            Notification.CancelNotification(
                Notification.SendNotification(TimeSpan.FromSeconds(90), "Swingvale", "Content 3", "quiet"));
            // The delay of 60 is in seconds, hence the answer "in a minute".
            Notification.ScheduleUserNotification(
                "2", "Swingvale", "Content 2", 60,
                (isKept, id) => label.Text = $"Note {id}: {(isKept ? "in a minute" : "refused")}");
        });
        screen.Add("Promotions", static label =>
        {
            // Shared by both callbacks: the first counts each window as it opens, and the second
            // reports the total at the end, which is 0 if there were no events.
            var shown = 0;
            PromoEvents.CheckPromoEvents(
                (image, target, closed) =>
                {
                    shown++;
                    SwingvaleDialogController.Instance.OpenPromoEventWindow(image, target, closed);
                },
                () => label.Text = $"{shown} shown");
        });
        screen.Add("Patch", Patch);
        screen.Add("Link", static label =>
        {
            var links = URLScheme.Instance();
            // The handler is added before the link is opened, as the result only arrives through
            // this event. The brackets show the match parameter, or stay empty if the link has
            // none.
            links.OnOpenWithURLScheme += (address, parameters) =>
                label.Text = $"{address}    [{parameters.GetValueOrDefault("match")}]";
            links.NativeOpenURL(BuildSettings.UrlScheme + "bench?match=7");
            links.ClearUrlScheme();
        });
        screen.Add("Next", static _ => GameServiceTestScreen.GoTo("SceneLogin"));
    });

    [Scene("SceneLogin")]
    static SceneObject BuildLogin() => GameServiceTestScreen.Build("SceneLogin", static screen =>
    {
        screen.Add("Guest", static label => Account.LoginAccountGuest((_, code, _, _) => label.Text = $"{code}"));
        screen.Add("Game account", static label => LogIn(TamrikAccountType.GooglePlayGameService, label));
        screen.Add("Friends account", static label =>
        {
            // The button works as a toggle: it signs out if the player is signed in, and signs in
            // otherwise.
            if (Account.IsLoggedInFacebook())
            {
                Account.LogoutFacebook();
                label.Text = "Signed out";
            }
            else
            {
                LogIn(TamrikAccountType.Facebook, label);
            }
        });
        screen.Add("Other accounts", static label =>
        {
            var (client, pass) = (WebClient.GetInstance(), Account.GetAccountId());
            // The second request is only sent from the answer to the first, so the label shows
            // both codes together once both have arrived.
            client.RequestAuthApple("1", "Wren", new(), pass, LinkOption.None, apple =>
                client.RequestSteamAuth(1, [1], pass, "Wren", LinkOption.None, steam =>
                    label.Text = $"{apple.Code} {steam.Code}"));
        });
        screen.Add("Next", static _ => GameServiceTestScreen.GoTo("SceneGameService"));
    });

    static void AskGate(Label label)
    {
        // The maintenance popup that is open now, or null. The callbacks below share it, so that
        // each can replace, update or close what an earlier one opened.
        MaintenancePopupUI? closed = null;
        ServiceMaintenance.CheckStatus(
            GameConfig.Settings.Addresses.Gate, GameConfig.ServerName,
            (isError, contents, window, retry) =>
            {
                label.Text = $"{(isError ? "No answer" : "Closed")} {contents} {window}";
                closed?.Owner.Destroy(); // an error message replaces the open maintenance popup
                // After an error there is no popup to keep, so updates from the next callback have
                // no effect until a new one opens.
                closed = isError ? null : MaintenancePopupUI.Open(contents, window, retry);
                if (isError)
                    UIManager.Instance.ShowError(TextManager.GetString(StringTag.MaintenanceNetworkErrorMessage), retry);
            },
            (action, contents, window) => closed?.Follow(action, contents, window),
            (serverUrl, patchUrl) =>
            {
                // The servers are open, so the popup goes away and the addresses are stored for
                // later requests and for the Patch button.
                closed?.Owner.Destroy();
                Web.SetUrl(serverUrl);
                Global.Instance.CdnUrl = patchUrl;
                label.Text = serverUrl;
            });
    }

    /// <summary>
    /// Logs in with the given kind of account. Questions on the way are asked by
    /// AccountDialogController, and the label ends up with the result code and the player's name,
    /// if the service is there to give one.
    /// </summary>
    static void LogIn(TamrikAccountType kind, Label label) => Account.LoginAccount(
        kind, AccountDialogController.OpenSelectDialog, (_, code, _, _) =>
            label.Text = $"{code} {ServiceOf(kind)?.PlayerName}");

    /// <summary>
    /// Facebook belongs to the social service, and every other kind to the game service. Returns
    /// null if there are no sign-in services.
    /// </summary>
    static ISignInService? ServiceOf(TamrikAccountType kind) =>
        kind == TamrikAccountType.Facebook ? Account.SignInServices?.Social : Account.SignInServices?.Game;

    /// <summary>
    /// Downloads the patch files to a new temporary folder, so that the game's own files aren't
    /// touched, and shows the progress in the label. The address comes from the Gate button.
    /// </summary>
    static void Patch(Label label)
    {
        var folder = Directory.CreateTempSubdirectory("patched").FullName;
        var patcher = new PatcherAsyncBG(Global.Instance.CdnUrl);
        patcher.TotalProgressed += (received, total, count, all) => label.Text = $"{received}/{total}  [{count}/{all}]";
        patcher.ErrorOccurred += (file, message) => label.Text = $"{file}: {message}";
        patcher.AllCompleted += count =>
        {
            // The folder is read before it is deleted, as Describe opens the downloaded text table
            // in it.
            label.Text = Describe(folder, count);
            Directory.Delete(folder, recursive: true);
        };
        // Starts only after the handlers are attached, so that they don't miss an event.
        patcher.Patch(
            PatchWriter.SetName, folder, GameConfig.Settings.Keys.Downloads, null, PatchFileList.FileName, -1, deleteObb: false);
    }

    /// <summary>Returns the number of downloaded files and the size of the text table, to check that it can be read.</summary>
    static string Describe(string folder, int count)
    {
        var file = TextManager.GetLanguageSetting() + TableFileReader.FileExtension;
        // Closed on return, before the caller deletes the folder that holds it.
        using var table = new BundleAssetSource(Path.Combine(folder, "table"));
        // A table that can't be found in the bundle counts as 0 bytes.
        return $"{count} files, {table.Read(file)?.Length ?? 0} bytes of {file}";
    }
}

/// <summary>Test screens for friends, achievements, leaderboards and purchases.</summary>
static class GameServiceTestScenes
{
    const float RowsX = 470, RowsY = 200, RowStep = 90;

    [Scene("SceneGameService")]
    static SceneObject BuildGameService() => GameServiceTestScreen.Build("SceneGameService", static screen =>
    {
        screen.Add("UserName", label => GameServiceSocial.LoadMyInfo(PhotoLoad.HiRes, (result, me) =>
        {
            // Falls back to the result code if no player was loaded.
            label.Text = me?.Name ?? $"{result}";
            if (me?.Photo is { } photo)
                screen.Screen.AddChild(new Image("UserPhoto", "", 300, 330, 120, 120) { Picture = photo });
        }));
        screen.Add(
            "Friends", label =>
                GameServiceSocial.LoadFriendsList((result, friends) => ShowRows(screen, label, result, friends)));
        // The list is opened from the callback, so it can already include the progress that was
        // just reported. The leaderboard below works the same way.
        screen.Add("Achievement", static label =>
            GameServiceAchievements.ProgressAchievement(InMemorySocialPlatform.Practice, 5, result =>
            {
                label.Text = $"{result}";
                GameServiceAchievements.ShowAchievementsUI();
            }));
        screen.Add("Leaderboard", static label =>
            GameServiceLeaderboards.SubmitScore(InMemorySocialPlatform.HomeRuns, 100, result =>
            {
                label.Text = $"{result}";
                GameServiceLeaderboards.ShowLeaderboardUI(InMemorySocialPlatform.HomeRuns);
            }));
        screen.Add("All boards", static label =>
        {
            GameServiceLeaderboards.ShowLeaderboardUI();
            label.Text = "Opened";
        });
        screen.Add("Invite", static _ => GameServiceTestScreen.GoTo("SceneFBInvite"));
        screen.Add("Next", static _ => GameServiceTestScreen.GoTo("SceneStore"));
    });

    [Scene("SceneFBInvite")]
    static SceneObject BuildInvite() => GameServiceTestScreen.Build("SceneFBInvite", static screen =>
    {
        screen.Add("Friends to invite", label =>
            GameServiceSocial.LoadFBInvitableFriendsList((result, friends) => ShowRows(screen, label, result, friends)));
        screen.Add("Share", static label =>
        {
            Share.OpenShareDialog("Swingvale", BuildSettings.UrlScheme + "bench");
            label.Text = "Opened";
        });
        screen.Add("Next", static _ => GameServiceTestScreen.GoTo("SceneGameService"));
    });

    [Scene("SceneStore")]
    static SceneObject BuildStore() => GameServiceTestScreen.Build("SceneStore", static screen =>
    {
        // Shared by the two buttons below: Product sets it, and Buy reads it. It stays null until
        // a product has been found.
        IAPProduct? product = null;
        screen.Add("Product", label => Web.Request(new ShopProductListGetReq(), shop =>
        {
            // The steps are nested because each needs the one before: the list from the server,
            // then the start of the store, then the details of the products.
            Global.Instance.ShopData = new ShopData(shop);
            IAP.Init((_, _) =>
            {
                product = IAP.RequestProductData(Shop.GetProductCodes()).FirstOrDefault();
                label.Text = product is null ? "Nothing is on sale" : string.Join('\n',
                    TextManager.GetString(StringTag.NameTag) + product.Title,
                    TextManager.GetString(StringTag.DescTag) + product.Description,
                    TextManager.GetString(StringTag.PriceTag) + product.Price);
            });
        }));
        screen.Add("Buy", label =>
        {
            // Nothing to buy until the Product button has found something.
            if (product is null)
                return;
            label.Text = TextManager.GetString(StringTag.Purchasing);
            IAP.PurchaseProduct(product, (result, _) =>
            {
                // A deferred purchase has no outcome yet, so the label keeps the text set above.
                // Other results are added to the first tag: result 0 shows Purchased itself, and
                // result 2 the tag two places after it. The tags therefore have to stay in the
                // order of the result codes.
                if (result != IAP.PurchaseResultCode.PURCHASE_DEFERRED)
                    label.Text = TextManager.GetString(StringTag.Purchased + (int)result);
            });
        });
        screen.Add("Help", static label => ShowHelp(label, Help.HelpItem.Main));
        screen.Add("Terms", static label => ShowHelp(label, Help.HelpItem.TermsOfService));
        screen.Add("Privacy", static label => ShowHelp(label, Help.HelpItem.PrivacyPolicy));
        screen.Add("Community", static label =>
        {
            var addresses = GameConfig.Settings.Addresses;
            var page = addresses.ToAbsoluteUrl(addresses.Community);
            Help.OpenHelpWebView(Help.HelpItem.None, page, "", "", "");
            label.Text = page;
        });
        screen.Add("Mail", static label => label.Text = Help.SupportMail("userid", "nickname", "appversion"));
    });

    /// <summary>
    /// Opens a help page with sample user details, and shows the address for the same item and base
    /// address, so that the two can be compared.
    /// </summary>
    static void ShowHelp(Label label, Help.HelpItem item)
    {
        Help.OpenHelpWebView(item, Global.Instance.HelpUrl, "UserId", "Nickname", "AppVersion");
        label.Text = Help.AddressOf(item, Global.Instance.HelpUrl);
    }

    /// <summary>
    /// Lists players below each other with their photos. A null list shows the result code and adds
    /// no rows, while an empty one shows "0 players".
    /// </summary>
    static void ShowRows(GameServiceTestScreen screen, Label label, GameServiceResult result, List<SocialPlayerInfo>? players)
    {
        label.Text = players is null ? $"{result}" : $"{players.Count} players";
        for (var i = 0; i < players?.Count; i++)
        {
            // Copies the values for this row, because the callback may run after the loop has
            // moved i on. The first three rows are at 200, 110 and 20.
            var (y, player) = (RowsY - i * RowStep, players[i]);
            GameServiceSocial.LoadPlayerInfo(player, PhotoLoad.Normal, (_, known) =>
            {
                screen.Screen.Label("Friend", RowsX, y, 420, Style.Text, $"{known!.Name}({known.Id})", TextAlign.Left);
                if (known.Photo is { } photo)
                    screen.Screen.AddChild(new Image("Photo", "", RowsX - 60, y, 76, 76) { Picture = photo });
            });
        }
    }
}
