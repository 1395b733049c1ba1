namespace Lampway;

// Support items, which the game's makers send to players with a problem. They reset a part of the profile, for example, or show diagnostics.
public static partial class RewardUtils
{
    /// <summary>The source of items from gift codes. From others, support items (such as a reset of the profile) only work in test builds.</summary>
    public const string GiftCodeSource = "gift_code";

    const int ShortestDaySeconds = 60;

    sealed partial record Grant
    {
        /// <summary>What granting a support item does, such as deleting all runes to solve a player's problem. Null for other items.</summary>
        Delivery? PrepareSupport(BaseItem item)
        {
            if (SupportActionOf(item) is not { } action)
                return null;

            return Source == GiftCodeSource || LockScene.Instance.IsTest
                ? Nothing with { Give = action }
                : Impossible($"[Reward] {item.ItemType} came from '{Source}', but only a gift code may bring it; it is ignored");
        }

        Action? SupportActionOf(BaseItem item) => item.ItemType switch
        {
            ItemType.RuneResetTimeFree => FreeTheSummon,
            ItemType.RuneClearAll => ClearRunes,
            ItemType.ResetNewDay => User.Daily.BeginNewDay,
            ItemType.ResetBackupRestore => AllowBackups,
            ItemType.ClearData => BeginAnew,
            ItemType.SetTimeInDaySeconds => () => SetDayLength(item.Quantity),
            ItemType.UnlockLog => ShowDiagnostics,
            ItemType.UnlockLogInit => () => ShowDiagnosticsAtEveryStart(item.Quantity),
            _ => null,
        };

        void FreeTheSummon()
        {
            User.ShopData.ResetTimeFreeOpenRune();
            Save(User.ShopData);
        }

        void ClearRunes()
        {
            User.Accessories.RuneData.ClearAllRune();
            BaseData.Instance.UpdateCacheHero();
            Save(User.Accessories);
            StopTracking();
        }

        static void AllowBackups()
        {
            User.Daily.BackupRestore.InitData();
            User.Daily.AddStackSaveData();
        }

        static void BeginAnew()
        {
            BaseUser.BeginAnew();
            StopTracking();
            Tell(EventManager.RestoreData);
        }

        static void SetDayLength(long seconds)
        {
            if (seconds < ShortestDaySeconds)
            {
                Log.Error($"[Reward] A day of {seconds} s is too short; its length stays as it is");
                return;
            }

            LockScene.Instance.SetTimeOfDay(seconds);
            World.Current.Settings.Set(PlayerPrefsConstants.TIME_IN_DAY_SECONDS, seconds);
        }

        static void ShowDiagnosticsAtEveryStart(int level)
        {
            World.Current.Settings.Set(PlayerPrefsConstants.UNLOCK_LOG_INIT, level);
            ShowDiagnostics();
        }

        static void ShowDiagnostics()
        {
            var build = LockScene.Instance;
            var root = RootScene.Instance;
            Log.IsTest = build.ShowFPS = build.ShowLog = root.fps.Active = root.LogGo.Active = true;
            StopTracking();
            Analytics.Init();
        }
    }
}
