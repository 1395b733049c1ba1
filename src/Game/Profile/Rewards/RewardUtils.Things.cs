/*
 * Hands out rewards that change the player's records in some other way than adding to a balance.
 * GiveThing picks the handler by item type; each handler changes its record under User and mostly
 * ends in Done, Save or Refuse, whose result becomes its own. Containers go back through Apply
 * with what they unpack to. Several setters leave saving to their caller, so a handler has to
 * change the record first and then see that it is saved.
 */
namespace Lampway;

// Items that are no amount: heroes, outfits, runes, levels, and those that stand for others.
public static partial class RewardUtils
{
    sealed partial record Grant
    {
        /// <summary>False if it is none of these.</summary>
        bool GiveThing(BaseItem item)
        {
            var shop = User.ShopData;
            switch (item.ItemType)
            {
                case ItemType.CustomItem or ItemType.GiftRandom:
                    Apply(Unpack(item));
                    return true;
                case ItemType.Rune:
                    return GiveRunes(item);
                // Has to stay above the next two hero cases: they look the hero up again with !
                // and rely on this one having caught an unknown id.
                case ItemType.Hero or ItemType.UpLevelHero when User.InfoData.GetHeroItem(item.Id) == null:
                    return Refuse($"[Hero] Hero null: {item.Id}");
                case ItemType.Hero:
                    return GiveHero(User.InfoData.GetHeroItem(item.Id)!, item.Quantity);
                case ItemType.UpLevelHero:
                    return SetHeroLevel(User.InfoData.GetHeroItem(item.Id)!, item.Quantity);
                case ItemType.UnlockTowerPurple:
                    return GivePurpleTower(item);
                case ItemType.UnlockMap or ItemType.UnlockMapTo:
                    return SetStars(item);
                case ItemType.UnlockEncylopedia:
                    return OpenEncyclopedia();
                case ItemType.CrystalMineLevel:
                    return SetMineLevel(item);
                case ItemType.CrystalMineStorage:
                    User.CrystalMine.SetStorage(item.Quantity);
                    return true;
                case ItemType.Invest:
                    shop.SetNumberInvestRemain(item.Quantity);
                    return Done(new BaseItem(item.Id, 1, item.Type), remaining: 1, shop);
                case ItemType.TimeEndSalebundleChampion:
                    shop.SetTimeRemainSalebundleChampion(item.Quantity);
                    return Save(shop);
                // Reached only by types that no case above names; the type decides which event's
                // pass becomes premium.
                case var type when User.EventData.FeastOfPass(type) is { } feast:
                    feast.IsBattlePassPremium = true;
                    return Done(item, remaining: 0, feast);
                default:
                    // GiveSkin runs only for outfit types; any other type ends here as false.
                    return IsTypeHeroSkin(item.ItemType) && GiveSkin(item);
            }
        }

        bool GiveRunes(BaseItem item)
        {
            if ((item is GiftItem gift ? new RuneItem(gift) : item as RuneItem) is not { } model)
                return Refuse("[Data] Info AddData type rune type fail");
            // Checked before the first rune is made, so a refused stack leaves the bag untouched.
            // The kind may be Random itself but must lie below None.
            if (item.Quantity > SpecialItem.MaxQuantity || item.Id is < (int)RuneType.Random or >= (int)RuneType.None)
                return Refuse($"[Reward] {item.Quantity} runes of kind {item.Id} can't be made; none is given");

            var bag = User.Accessories.RuneData;
            // Each pass needs a RuneItem of its own, because AddRune writes a unique id into it.
            // Random is drawn anew each time, so a stack of five can hold several kinds, all with
            // the model's star and level.
            for (var i = 0; i < item.Quantity; i++)
                bag.AddRune(new RuneItem(model.RuneType == RuneType.Random ? RandomUtils.GetRandomRuneType() : model.RuneType, model.Star, model.Level));
            bag.AddStackSaveData();
            return Done(item, bag.GetNumberRunes());
        }

        bool GiveHero(HeroItem hero, int quantity)
        {
            hero.SetUnlock(true);
            hero.UpdatePointSkill();
            EventDispatcher.Instance.PostEvent(EventID.HeroUnlock, hero);
            Tell(() => EventManager.OnBuyHero(hero.Id, quantity));
            // Counted after SetUnlock, so the new hero is included.
            Analytics.LogProperty(AnalyticsConstants.heroes_owned, User.InfoData.GetNumberUnlockedHero());
            return Done(new BaseItem(hero.Id, 1, ItemType.Hero), remaining: 1, User.InfoData, User.QuestData);
        }

        /// <summary>Raised, he stands at the beginning of the new level; lowered, at its end.</summary>
        bool SetHeroLevel(HeroItem hero, int level)
        {
            level = Math.Clamp(level, 1, LockScene.Instance.LimitMaxLevelHero);
            // Must run before SetLevel, as it compares with the old level. Going from 3 to 7 looks
            // up the experience for 6; going from 7 to 3 looks up that for 3.
            hero.Exp = StatsUtils.GetExpHeroUpLevel(level > hero.Level ? level - 1 : level);
            hero.SetLevel(level);
            hero.UpdatePointSkill();
            return Save(User.InfoData);
        }

        bool GiveSkin(BaseItem item)
        {
            // The default of -1 marks a type that the table lacks, which the next check refuses.
            var (hero, skinId) = ((int)GetHeroType(item.ItemType), BaseData.Instance.GetSkinId(item.ItemType, defaultSkinId: -1));
            if (skinId < 0)
                return Refuse($"[Reward] {item.ItemType} is not in the table of outfits; it is not given");

            User.Accessories.AddHeroSkin(hero, skinId);
            return Done(new BaseItem(skinId, item.Quantity, item.Type), branch: $"skin_hero_{hero}", remaining: 0, User.Accessories);
        }

        bool GivePurpleTower(BaseItem item)
        {
            // Without an offer for this id nothing is unlocked, yet the item counts as handled.
            if (BaseData.Instance.GetLocalData<ShopUnlockHeroItemData>(LocalDataType.ShopUnlockPurpleTower, item.Id) is not { } offer)
                return true;

            User.ShopData.SetUnlockTowerPurple(offer.GetUnlockTowerPurpleType());
            User.ShopData.AddStackSaveData();
            return Done(item, remaining: 0);
        }

        bool SetStars(BaseItem item)
        {
            var info = User.InfoData;
            if (info.GetMap(item.Id) == null)
                return true;

            // UnlockMapTo with id 3 sets maps 0 to 3, UnlockMap only map 3. Star is one running
            // total across the difficulties, so the cap is the highest total on hell. The quantity
            // replaces the old value and is not added to it.
            foreach (var map in info.Maps.Where(map => item.ItemType == ItemType.UnlockMapTo ? map.Id <= item.Id : map.Id == item.Id))
                map.Star = Math.Min(item.Quantity, DataUtils.GetMaxStar(DifficultyType.HELL));
            // The wallet's star counts follow from the maps, so this comes after the loop.
            User.MoneyData.UpdateStar();
            if (IsSaveData)
                StopTracking();
            return Done(item, remaining: 0, info);
        }

        static bool OpenEncyclopedia()
        {
            User.GuideData.UnlockAllEnemy();
            User.GuideData.UnlockAllTower();
            User.GuideData.AddStackSaveData();
            StopTracking();
            return true;
        }

        bool SetMineLevel(BaseItem item)
        {
            // Taken before SetLevel overwrites the old level. From 2 to 5, Done gets 3 gained and
            // 5 remaining; an equal or lower level is still set, but without a call to Done.
            var gained = item.Quantity - User.CrystalMine.level;
            User.CrystalMine.SetLevel(item.Quantity);
            return gained <= 0 || Done(new BaseItem(item.Id, gained, item.Type), remaining: item.Quantity);
        }

        /// <summary>Progress that wasn't played for would spoil the figures.</summary>
        static void StopTracking()
        {
            User.UserInfoData.IgnoreTracking = true;
            User.UserInfoData.AddStackSaveData();
        }
    }
}
