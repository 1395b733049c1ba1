namespace Lampway;

// Gifts that the player picks himself: a rune, a hero or an outfit.
public static partial class RewardUtils
{
    static readonly PerWorld<HashSet<string>> KeysBeingPicked = new(() => []);

    /// <summary>Unpacks special items, draws random gifts, and puts the player's pick in place of each gift to choose. It grants nothing.</summary>
    /// <param name="callback">
    /// Is called once, when he has made every pick that is open, or with false when he declines one. Without it he isn't asked.
    /// </param>
    /// <param name="key">Under which the list's first pick is kept, so that he isn't asked again. Without one, a gift to choose gives nothing.</param>
    /// <returns>The list that the callback gets; picks join it as they are made.</returns>
    public static List<BaseItem> CheckGifts(List<BaseItem> gifts, Action<bool, List<BaseItem>>? callback, string key)
    {
        List<BaseItem> items = [];
        Queue<SpecialItemType> open = [];
        var kept = User.ShopData.GetItemSelected(key);
        var keepsNextPick = kept == null;
        foreach (var gift in gifts)
        {
            if (!IsCustomSelected(gift))
            {
                items.AddRange(Unpack(gift));
            }
            else if (kept != null)
            {
                items.Add(kept);
                kept = null;
            }
            else if (key != "" && User.IsDataLoaded)
            {
                open.Enqueue(SpecialItem.GetType(gift.Id));
            }
        }

        if (open.Count == 0)
            callback?.Invoke(true, items);
        else if (callback != null && KeysBeingPicked.Value.Add(key))
            AskForNext();
        else
            callback?.Invoke(false, items);   // a second tap, while the first one's popup is up
        return items;

        void AskForNext()
        {
            var gift = open.Dequeue();
            var count = 1;
            var (candidates, kind) = Candidates(gift, taken: [.. items, .. User.ShopData.GetAllItemSelectedByProduct(key)]);
            for (; kind == TypeSelectItem.Rune && open.TryPeek(out var next) && next == gift; count++)   // they may make a set
                open.Dequeue();
            PopUpUtils.ShowSelectItemPopup(new SelectItemData(candidates, Picked, kind, count));
        }

        void Picked(List<BaseItem> picks)
        {
            if (picks is [var pick, ..])
            {
                items.AddRange(picks);
                if (keepsNextPick)
                    User.ShopData.SetItemSelected(key, pick);
                keepsNextPick = false;
            }

            if (picks.Count > 0 && open.Count > 0)
            {
                AskForNext();
                return;
            }

            KeysBeingPicked.Value.Remove(key);
            callback(picks.Count > 0, items);
        }
    }

    public static bool IsCustomSelected(BaseItem baseItem) => baseItem.ItemType == ItemType.CustomItem && SpecialItem.IsChoice(SpecialItem.GetType(baseItem.Id));

    /// <summary>There is something to pick that the player lacks.</summary>
    public static bool HasChoice(BaseItem gift) => Candidates(SpecialItem.GetType(gift.Id), taken: []).Item1.Count > 0;

    /// <summary>For a gift to pick that nobody has picked; null if there is nothing left to pick.</summary>
    public static BaseItem? PickByChance(BaseItem gift) => RandomUtils.GetRandomList(Candidates(SpecialItem.GetType(gift.Id), taken: []).Item1).ElementAtOrDefault(0);

    /// <summary>One rune of each kind.</summary>
    public static List<RuneItem> GetRunes(int star, int level) =>
        [.. Enumerable.Range(0, BaseData.Instance.configData.MaxNumberRune).Select(kind => new RuneItem((RuneType)kind, star, level))];

    /// <param name="taken">What the same offer gives already: a second hero or outfit of the kind would be worth nothing.</param>
    static (List<BaseItem>, TypeSelectItem) Candidates(SpecialItemType gift, List<BaseItem> taken)
    {
        var info = User.InfoData;
        var events = BaseData.Instance.EventData;
        return gift switch
        {
            SpecialItemType.SelectedHero => ([
                .. from hero in info.GetListHeroNotUnlock()
                   where events.heroesSelected.Contains(hero.GetHeroType()) && !taken.Exists(hero.CheckSame)
                   select new BaseItem(hero.Id, 1, ItemType.Hero)], TypeSelectItem.Hero),
            SpecialItemType.SelectedSkin => ([
                .. from skin in info.GetListSkinNotUnlock()
                   where events.skinsSelected.Contains(skin.ItemType) && !taken.Exists(item => item.Type == skin.Type)
                   select skin], TypeSelectItem.Skin),
            _ => ([.. GetRunes(SpecialItem.GetStarRune((int)gift), LevelOf(gift))], TypeSelectItem.Rune),
        };
    }

    static int LevelOf(SpecialItemType rune) => rune switch
    {
        SpecialItemType.SelectedRune5StarLevel5 => 5,
        SpecialItemType.SelectedRune5StarLevel10 => 10,
        SpecialItemType.SelectedRune5StarLevel15 => 15,
        SpecialItemType.SelectedRune6StarLevel20 => 20,
        _ => 0,
    };
}
