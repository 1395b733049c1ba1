namespace Lampway;

// Gifts from which the player chooses: a rune, a hero or an outfit.
public static partial class RewardUtils
{
    static readonly PerWorld<HashSet<string>> KeysBeingPicked = new(() => []);

    /// <summary>Turns gifts into the items that the player will get: unpacks them, draws random ones and lets the player choose. Grants nothing.</summary>
    /// <param name="callback">Called once, with false if the player declines a choice or is being asked already. If null, they aren't asked.</param>
    /// <param name="key">Where the first of the choices is stored, so it isn't asked for again. If empty, gifts with a choice give nothing.</param>
    /// <returns>The list that the callback gets, too. The player's choices are added to it as they are made.</returns>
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
            callback?.Invoke(false, items);   // the player has tapped twice, and the first popup is still open
        return items;

        void AskForNext()
        {
            var gift = open.Dequeue();
            var count = 1;
            var (candidates, kind) = Candidates(gift, taken: [.. items, .. User.ShopData.GetAllItemSelectedByProduct(key)]);
            for (; kind == TypeSelectItem.Rune && open.TryPeek(out var next) && next == gift; count++)   // several runes are chosen together, because they may form a set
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

    /// <summary>For a gift with a choice: true if any is left. Heroes and outfits that the player has can't be chosen again; runes can.</summary>
    public static bool HasChoice(BaseItem gift) => Candidates(SpecialItem.GetType(gift.Id), taken: []).Item1.Count > 0;

    /// <summary>Chooses at random for a player who hasn't chosen; null if nothing is left to choose.</summary>
    public static BaseItem? PickByChance(BaseItem gift) => RandomUtils.GetRandomList(Candidates(SpecialItem.GetType(gift.Id), taken: []).Item1).ElementAtOrDefault(0);

    /// <summary>One rune of each kind, with that star, from 0, and that level.</summary>
    public static List<RuneItem> GetRunes(int star, int level) =>
        [.. Enumerable.Range(0, BaseData.Instance.configData.MaxNumberRune).Select(kind => new RuneItem((RuneType)kind, star, level))];

    /// <summary>The heroes, outfits or runes from which the player can choose for that gift.</summary>
    /// <param name="taken">What else the offer gives. Heroes and outfits among it are left out, because having them twice is worth nothing.</param>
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
