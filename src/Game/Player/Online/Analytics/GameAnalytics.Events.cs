namespace Lampway;

// Most events that the game reports: the name of each, and its parameters in their order. Reports are evaluated by these names, so a spelling
// mistake has to stay.
public partial class GameAnalytics
{
    const int LastMilestone = 10;

    // The title screen

    public void CanTapToPlay() => WhileOpen?.Send("can_tap_to_play");
    public void PressTapToPlay() => WhileOpen?.Send("press_tap_to_play");
    public void TapToPlay() => WhileOpen?.Send("tap_to_start");

    /// <summary>Reports that the game has been started. Called only if the profile doesn't say that this was already reported.</summary>
    public void FirstOpen()
    {
        WhileOpen?.SendWidely("first_open_game");
        WhileOpen?.Attribute("af_first_open");
    }

    /// <summary>Reports a signed-in account as new, because the server has no record of it yet.</summary>
    public void NewRegisterUser(string userId)
    {
        WhileOpen?.SendWidely("new_user_register");
        WhileOpen?.Identify(userId);
    }

    public void Login(string userId)
    {
        WhileOpen?.Send("login");
        WhileOpen?.Identify(userId);
    }

    // The tutorial

    public void TutorialStart() => WhileOpen?.Send("tutorial_start");

    public void TutorialStep(int tutId)
    {
        WhileOpen?.Send("tutorial", new("step_id", tutId), new("step_name", $"{tutId}"));
        WhileOpen?.Send($"tutorial_step_{tutId}");
    }

    public void TutorialSkip()
    {
        WhileOpen?.Send("tutorial_skip");
        TutorialStep(ConfigStatics.SKIP_TUT_ID);
    }

    public void TutorialEnd()
    {
        WhileOpen?.Send("tutorial_end");
        WhileTracked?.Attribute("af_complete_tut", PlayerId);
    }

    // Battles

    /// <summary>Reports the player's progress when a map is won for the first time, and when all its stars on a difficulty are won.</summary>
    public void CheckAndSendStageUnlock(int mapId, int world, int numberStarOld, int numberStarCurrent)
    {
        const int Full = ConfigStatics.CAMPAIGN_MAX_NUMBER_STAR;
        if (numberStarOld > 0 && numberStarCurrent / Full <= numberStarOld / Full)
            return;

        MaxNormalStage();
        if (mapId <= LastMilestone && world == 0)
            WhileOpen?.Attribute($"af_complete_stage_{mapId}", PlayerId);
    }

    /// <param name="level">The id of the farthest map that the player has won, not of the battle's map.</param>
    public void WinOrLoseLevel(int level, DifficultyType difficulty, bool isWin) =>
        WhileOpen?.Send(isWin ? "event_win_level" : "event_lose_level", new("level", $"{level}"), new("difficulty", Lower(difficulty)));

    /// <summary>Reports that the player has clicked a button on the result of a battle, such as the one to play it again.</summary>
    public void LogAction() => WhileOpen?.Send("action");

    // The state of a replay says how the battle before it ended: see DataUtils.GetStateAnalytics. Outside the campaign, it always says "left".

    public void ReplayCampaign(GameMode gameMode, DifficultyType difficulty, int mapId, int state) =>
        WhileOpen?.Send("replay_campaign", new("id", mapId), new("game_mode", $"{gameMode}"), new("dificulty", $"{difficulty}"), new("state", state));

    public void ViewTournament() => WhileOpen?.Send("tournament_view");

    public void ReplayTournament(int wave, int state) => WhileOpen?.Send("replay_tournament", new("wave", wave), new("state", state));

    public void ReplayTrialHero(int mapId, int heroId, int state) =>
        WhileOpen?.Send("replay_trial", new("id", mapId), new("hero_id", heroId), new("state", state));

    public void ReplayDailyDungeonTopaz(DifficultyType difficulty) => WhileOpen?.Send("replay_daily_dungeon_topaz", [new("dificulty", $"{difficulty}")]);

    // Buttons

    public void ButtonClick(string category, string name, int id) =>
        WhileOpen?.Send("button_click", new("category", category), new("name", name), new("id", id));

    public void LanguageButton(string code) => ButtonClick("language", code, 0);

    /// <param name="choice">What the player chose in the pause menu: to leave the battle, or to start it again.</param>
    public void StageButton(PopupCallbackType choice, int mapId) => WhileOpen?.ButtonClick("stage", Lower(choice), mapId);

    /// <param name="deed">What the player is about to do for the game on its social network.</param>
    public void FacebookClick(FBType deed) => WhileOpen?.Send($"facebook_like_{(deed == FBType.LIKE ? "click" : Lower(deed))}");

    // Videos

    public void AdsClick(AdsPlacementType placement, int id) => WhileOpen?.Send("ads_click", new("source", Lower(placement)), new("source_id", id));

    /// <summary>Reports that the player has watched a video to its end.</summary>
    /// <param name="id">What the video is for, if the placement has several uses.</param>
    public void AdsReward(AdsPlacementType placement, int id)
    {
        WhileOpen?.Send($"ad_reward_{(int)placement}");
        WhileOpen?.Send("ads_reward", new("source", Lower(placement)), new("source_id", id));
        WhileOpen?.Attribute("af_ad_complete", PlayerId, new("ad_type", "reward"), new("ad_location", Lower(placement)));
    }

    public void RewardVideo(RewardVideoType video) => WhileOpen?.Send($"reward_video_{(int)video}");

    // Purchases, and changes of what the player owns

    public void PurchaseClick(string productId) => WhileOpen?.Send("purchase_click", [new("Param0", productId)]);

    /// <param name="level">The id of the farthest map that the player has won.</param>
    public void LogIapPurchaseSuccess(string productId, StoreProduct product, int level) => WhileOpen?.SendWidely("event_purchase_package", new("level", $"{level}"),
        new("package_id", productId), new("package_name", product.Title), new("package_price", $"{product.Price}"), new("package_currency", product.Currency));

    /// <summary>Reports the purchase of those offers that have an event of their own.</summary>
    public void OfferPurchase(LocalDataType table)
    {
        if (table == LocalDataType.BUNDLE_FIRST_PURCHASE)
            WhileOpen?.Send("purchase_first_open");
        else if (table == LocalDataType.BUNDLE_STARTER_PACK)
            WhileOpen?.Send("purchase_start_pack");
        else if (table == LocalDataType.ShopTowerBundle)
            WhileOpen?.Send("purchase_tower_bundle");
    }

    /// <summary>Reports that the player has bought, earned or, with a negative quantity, spent something.</summary>
    /// <param name="remain">How much of it the player has afterwards. Means nothing for what can only be had once, such as outfits.</param>
    /// <param name="source">Where they got it, or what they spent it on.</param>
    public void LogResource(string category, string branch, int itemId, double quantity, double remain, string source, string sourceId, bool isPurchase)
    {
        if (!IsOpen || (!isPurchase && quantity == 0))
            return;

        if (source == "")
            Log.Error("[Analytics] Source null");
        Send("resource_update", new("type", isPurchase ? "buy" : quantity > 0 ? "earn" : "spend"), new("item_category", category), new("item_name", branch),
            new("item_id", itemId), new("value", Math.Abs(quantity)), new("remaining", remain), new("source", source), new("source_id", sourceId));
    }

    public void BuyRunes(bool isOne, bool isForKeys) => WhileOpen?.Send($"buy_item_Rune{(isOne ? "Once" : "Multi")}{(isForKeys ? "Key" : "Gem")}");
    public void EquipRune(RuneType type) => WhileOpen?.Send($"equip_rune_{type}");

    public void CrystalMineCollect() => WhileOpen?.Send("crystal_mine_collect");
    public void CrystalMineCollectDouble() => WhileOpen?.Send("crystal_mine_collect_double");
    public void CrystalMineUpgrade() => WhileOpen?.Send("crystal_mine_upgrade");
    public void CrystalMineSpeedUp() => WhileOpen?.Send("crystal_mine_speed_up");

    static string Lower(Enum value) => value.ToString().ToLowerInvariant();
}
