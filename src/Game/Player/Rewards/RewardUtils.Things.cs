namespace Lampway;

// Items that can't be spent: grants heroes, outfits, runes and so on, and the contents of items that contain others.
public static partial class RewardUtils
{
    sealed partial record Grant
    {
        /// <summary>What granting does for items such as heroes and runes; null for others, such as currencies and support items.</summary>
        Delivery? PrepareThing(BaseItem item)
        {
            var shop = User.ShopData;
            var mine = User.CrystalMine;
            var quantity = item.Quantity;
            switch (item.ItemType)
            {
                case ItemType.CustomItem when IsCustomSelected(item):
                    return new(LocalizeKey.POPUP_NOTIFY_CHOOSE_FIRST, () => Apply(Unpack(item)));
                case ItemType.HeroSelectedSpecial:
                    return Impossible("[Reward] The hero to choose hasn't been chosen; none is given") with { WhyNot = LocalizeKey.POPUP_NOTIFY_CHOOSE_FIRST };
                case ItemType.CustomItem or ItemType.GiftRandom:
                    return Unpack(item) is { Count: > 0 } contents ? Prepare(contents) : Nothing;
                case ItemType.Rune:
                    return PrepareRunes(item);
                case ItemType.Hero or ItemType.UpLevelHero:
                    return User.InfoData.GetHeroItem(item.Id) is { } hero ? PrepareHero(item, hero) : Impossible($"[Hero] Hero null: {item.Id}");
                case ItemType.UnlockTowerPurple:
                    return PreparePurpleTower(item);
                case ItemType.UnlockMap or ItemType.UnlockMapTo:
                    return PrepareStars(item);
                case ItemType.UnlockEncylopedia:
                    return Once(item, User.GuideData.Enemies.Concat(User.GuideData.Towers.Values).All(page => page.IsUnlock), OpenEncyclopedia);
                case ItemType.CrystalMineLevel:
                    return Once(item, mine.level >= quantity || mine.IsMaxLevel(), () => SetMineLevel(item));
                case ItemType.CrystalMineStorage:
                    return Once(item, mine.currentStorage >= quantity, () => mine.SetStorage(quantity));
                case ItemType.Invest:
                    return Once(item, shop.NumberInvestRemain >= quantity, () =>
                    {
                        shop.SetNumberInvestRemain(quantity);
                        Done(new BaseItem(item.Id, 1, item.Type), remaining: 1, shop);
                    });
                case ItemType.TimeEndSalebundleChampion:
                    return Once(item, shop.TimeRemainSalebundleChampion >= quantity, () =>
                    {
                        shop.SetTimeRemainSalebundleChampion(quantity);
                        Save(shop);
                    });
                case var type when FeastKind.WithPass(type) is { Record: var feast }:
                    return Once(item, feast.IsBattlePassPremium, () =>
                    {
                        feast.IsBattlePassPremium = true;
                        Done(item, remaining: 0, feast);
                    });
                default:
                    return IsTypeHeroSkin(item.ItemType) ? PrepareSkin(item) : null;
            }
        }

        Delivery PrepareRunes(BaseItem item)
        {
            if ((item is GiftItem gift ? new RuneItem(gift) : item as RuneItem) is not { } model)
                return Impossible("[Data] Info AddData type rune type fail");
            if (item.Quantity > SpecialItem.MaxQuantity || item.Id is < (int)RuneType.Random or >= (int)RuneType.None)
                return Impossible($"[Reward] {item.Quantity} runes of kind {item.Id} can't be made; none is given");

            // Runes are also added to a bag that is full.
            var bag = User.Accessories.RuneData;
            return new(item.Quantity == 0 ? Nothing.WhyNot : null, () =>
            {
                for (var i = 0; i < item.Quantity; i++)
                    bag.AddRune(new RuneItem(model.RuneType == RuneType.Random ? RandomUtils.GetRandomRuneType() : model.RuneType, model.Star, model.Level));
                bag.AddStackSaveData();
                Done(item, bag.GetNumberRunes());
            });
        }

        Delivery PrepareHero(BaseItem item, HeroItem hero)
        {
            if (item.ItemType == ItemType.Hero)
                return Once(item, hero.IsUnlock, () => GiveHero(hero, item.Quantity), LocalizeKey.POPUP_NOTIFY_EXIST_UNLOCK_HERO);

            var level = Math.Clamp(item.Quantity, 1, LockScene.Instance.LimitMaxLevelHero);
            return Once(item, hero.Level >= level, () => SetHeroLevel(hero, level));
        }

        void GiveHero(HeroItem hero, int quantity)
        {
            hero.SetUnlock(true);
            hero.UpdatePointSkill();
            EventDispatcher.Instance.PostEvent(EventID.HeroUnlock, hero);
            Tell(() => EventManager.OnBuyHero(hero.Id, quantity));
            Analytics.HeroesOwned();
            Done(new BaseItem(hero.Id, 1, ItemType.Hero), remaining: 1, User.InfoData, User.QuestData);
        }

        /// <summary>Changes a hero's level. Their experience is then the least for that level if they were raised, otherwise the most.</summary>
        void SetHeroLevel(HeroItem hero, int level)
        {
            hero.Exp = StatsUtils.GetExpHeroUpLevel(level > hero.Level ? level - 1 : level);
            hero.SetLevel(level);
            hero.UpdatePointSkill();
            BaseData.Instance.UpdateCacheHero(hero.Id);
            Save(User.InfoData);
        }

        Delivery PrepareSkin(BaseItem item)
        {
            var hero = (int)GetHeroType(item.ItemType);
            var skinId = BaseData.Instance.GetSkinId(item.ItemType, defaultSkinId: -1);
            if (skinId < 0)
                return Impossible($"[Reward] {item.ItemType} is not in the table of outfits; it is not given");

            return Once(item, User.Accessories.CheckSkinOwner(hero, skinId), () =>
            {
                User.Accessories.AddHeroSkin(hero, skinId);
                Done(new BaseItem(skinId, item.Quantity, item.Type), branch: $"skin_hero_{hero}", remaining: 0, User.Accessories);
            });
        }

        Delivery PreparePurpleTower(BaseItem item)
        {
            if (BaseData.Instance.GetLocalData<ShopUnlockHeroItemData>(LocalDataType.ShopUnlockPurpleTower, item.Id) is not { } offer)
                return Nothing;

            var shop = User.ShopData;
            var tower = offer.GetUnlockTowerPurpleType();
            return Once(item, shop.CheckUnlockTowerPurple(tower), () =>
            {
                shop.SetUnlockTowerPurple(tower);
                shop.AddStackSaveData();
                Done(item, remaining: 0);
            });
        }

        Delivery PrepareStars(BaseItem item)
        {
            var info = User.InfoData;
            if (info.GetMap(item.Id) == null)
                return Nothing;

            var maps = info.Maps.FindAll(map => item.ItemType == ItemType.UnlockMapTo ? map.Id <= item.Id : map.Id == item.Id);
            var stars = Math.Min(item.Quantity, DataUtils.GetMaxStar(DifficultyType.HELL));
            return Once(item, maps.TrueForAll(map => map.Star >= stars), () =>
            {
                maps.ForEach(map => map.Star = stars);
                User.MoneyData.UpdateStar();
                if (IsSaveData)
                    StopTracking();
                Done(item, remaining: 0, info);
            });
        }

        static void OpenEncyclopedia()
        {
            User.GuideData.UnlockAllEnemy();
            User.GuideData.UnlockAllTower();
            User.GuideData.AddStackSaveData();
            StopTracking();
        }

        void SetMineLevel(BaseItem item)
        {
            var gained = item.Quantity - User.CrystalMine.level;
            User.CrystalMine.SetLevel(item.Quantity);
            if (gained > 0)
                Done(new BaseItem(item.Id, gained, item.Type), remaining: item.Quantity);
        }

        /// <summary>Excludes this player from analytics, from the game's next start at the latest.</summary>
        static void StopTracking()
        {
            User.UserInfoData.IgnoreTracking = true;
            User.UserInfoData.AddStackSaveData();
        }
    }
}
