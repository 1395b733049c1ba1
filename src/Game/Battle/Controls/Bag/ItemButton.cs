namespace Lampway;

/// <summary>One power-up in the open bag. Shows how many the player has, and how long it takes until the next can be used.</summary>
public class ItemButton : Component
{
    static readonly PerWorld<Action<Item.BaseItem>?> Chosen = new(() => null);

    public Box box = null!;
    public Image frame = null!, myImage = null!;
    public Text quantity = null!;
    public SkillCooldown mask = null!;

    InventoryButton _bag = null!;

    /// <summary>Called when a power-up is about to be aimed. Listeners must remove themselves.</summary>
    [Kept] public static event Action<Item.BaseItem> OnButtonPressed { add => Chosen.Value += value; remove => Chosen.Value -= value; }

    /// <summary>The power-up, which is on the same object. A button without one is hidden.</summary>
    public Item.BaseItem? myItem { get; private set; }

    /// <summary>True if the power-up isn't cooling down.</summary>
    public bool isAvailable => mask.SecondsLeft <= 0;

    /// <summary>The button's area on the screen, in screen units.</summary>
    public Rect Area => box.WorldArea;

    PowerItem Stock => BaseUser.Instance.InfoData.GetItem(myItem!.id)!;

    public override void Activated()
    {
        if (myItem == null)
            return;

        quantity.Write($"{Stock.Quantity}");
        Step();
    }

    /// <summary>Greys the button as long as the power-up can't be used.</summary>
    public override void Step() => frame.look = myImage.look = isAvailable && Stock.Quantity > 0 ? Look.Normal : Look.Grey;

    public void Init(InventoryButton bag)
    {
        _bag = bag;
        myItem = Node.Get<Item.BaseItem>();
        Node.Active = myItem != null;
        if (myItem == null)
            return;

        myItem.SetData(BaseData.Instance.GetLocalData<PowerUpItemData>(LocalDataType.Item, myItem.id));
        myImage.picture = myItem.myIcon;
        mask.Clear();
    }

    public void OnPressed()
    {
        if (!isAvailable || Stock.Quantity <= 0)
        {
            _bag.Refuse(frame.Node);
            return;
        }

        Chosen.Value?.Invoke(myItem!);
        _bag.OnItemSelected(myItem!.id);
    }

    /// <summary>Takes one power-up from the player's stock, and starts its cooldown.</summary>
    public void UseItem()
    {
        mask.Play(myItem!.cooldown);
        Stock.Quantity--;
        BaseUser.Instance.InfoData.AddStackSaveData();
        EventManager.OnUseItem(myItem.id, 1);
    }

    /// <summary>Shortens the cooldown by that many seconds.</summary>
    public void UpdateTimeRemainCooldown(float seconds)
    {
        var left = mask.SecondsLeft - Math.Max(seconds, 0);
        if (left > 0)
            mask.Play(left, left / myItem!.cooldown);
        else
            mask.Clear();
    }
}
