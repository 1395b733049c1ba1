namespace Lampway;

/// <summary>The bag of power-ups. It opens a bar with all of them. The player chooses one, then taps a place for it.</summary>
public class InventoryButton : SceneService<InventoryButton>, UIGameplay
{
    const float PunchShare = .15f, PunchSeconds = .3f;

    /// <summary>The buttons of the power-ups, by <see cref="PowerType"/>.</summary>
    public List<ItemButton> myItemButton = [];
    public Image face = null!, myImage = null!;
    public Node book = null!, selectedImage = null!, itemBar = null!, imgLock = null!, allowance = null!;
    [Authored] public Text ItemLb = null!;
    public Button button = null!;
    public TipCard card = null!;
    public SoundClip? refusal;

    /// <summary>The template of the circle that shows where a power-up would be used. Its copy lies on the battle's ground.</summary>
    public ItemAim aimMark = null!;

    ItemAim _aim = null!;
    ItemButton? _armed;

    /// <summary>How many more power-ups a tournament battle allows, all kinds together. In other battles, a number that never runs out.</summary>
    public int NumberItem { get; private set; }

    public bool IsOpen => itemBar.Active;

    /// <summary>True while a chosen power-up waits for the player to tap a place for it.</summary>
    public bool IsArmed => _armed != null;

    static bool IsTrial => StartGameData.selectedMode == GameMode.HERO_TRIAL;

    public override void Started()
    {
        _aim = aimMark.Node.Copy(CameraController.Instance.Node.Parent).Get<ItemAim>()!;
        NumberItem = StartGameData.numberItem;
        foreach (var button in myItemButton)
            button.Init(this);
        ShowNumberItem();

        // This listener needn't be removed, because it is discarded with the battle.
        GameData.OnWaveChange += UnlockWithFirstWave;
    }

    public override void Step()
    {
        Component? subject = itemBar.Active ? ItemUnderPointer() : null;
        card.Show(subject ?? (allowance.Active && button.IsPointedAt ? this : null));
    }

    public override void Destroyed()
    {
        base.Destroyed();
        StopListening();
    }

    public void ShowButton() => imgLock.Active = false;
    [Kept] public void HideButton() => imgLock.Active = true;

    /// <summary>Returns the button of the first power-up, so that tutorials can point at it.</summary>
    public Node GetPowerJupiter() => myItemButton[(int)PowerType.Jupiter].Node;

    public void OnPressed()
    {
        if (IsOpen)
            UIManager.Instance.CloseCurrentUI(isFree: true);
        else if (imgLock.Active || NumberItem < 1)
            StayShut();
        else
            UIManager.Instance.TryOpenUI(this);
    }

    public UI_STATE GetUIType() => UI_STATE.NORMAL;

    public void Open()
    {
        EventManager.OnDeselectUnit(UIManager.Instance.currentUnit);
        itemBar.Active = true;
        face.Node.Punch(PunchShare, PunchSeconds).RealTime();
    }

    public void Close() => itemBar.Active = false;

    /// <summary>Chooses the power-up with this id (a <see cref="PowerType"/>). The player's next tap on the map chooses its place.</summary>
    public void OnItemSelected(int id)
    {
        var manager = UIManager.Instance;
        manager.CloseCurrentUI(isFree: false);

        // This also ends any other aiming.
        manager.myUIState = UI_STATE.TARGET;

        _armed = myItemButton[id];
        myImage.picture = _armed.myItem!.myIcon;
        ShowArmed(true);
        _aim.Follow(_armed.myItem);
        EventManager.TargetDone += EventManager_TargetDone;
        EventManager.UIStateChanged += RestoreState;
        SoundManager.Instance.PlayUISound(SoundManager.UI_SOUND.SKILL_SELECT);
    }

    public void EventManager_TargetDone(Vector3 point, bool isSuccess)
    {
        var used = _armed;
        RestoreState();
        if (!isSuccess || used == null || NumberItem < 1)
            return;

        used.myItem!.Init(MapController.OnMap(point.AsVector2()));
        used.UseItem();
        NumberItem--;
        GameData.Instance.PowerUpUsed++;
        ShowNumberItem();
    }

    /// <summary>Ends the aiming. A power-up that wasn't used goes back into the bag, at no cost.</summary>
    public void RestoreState()
    {
        StopListening();
        _armed = null;
        _aim.Leave();
        ShowArmed(false);
    }

    /// <summary>Shakes a button and plays a sound, because its press has no effect now.</summary>
    public void Refuse(Node button) => button.Refuse(refusal);

    void StayShut()
    {
        face.Node.Refuse(refusal);
        if (GameData.Instance.CurrentWave == 0 && !IsTrial)
            NativeHelper.Instance.ShowToast(LocalizeUtils.GetText("gameplay/powerups_locked"), isLong: false);
    }

    Item.BaseItem? ItemUnderPointer()
    {
        foreach (var button in myItemButton)
        {
            if (button.Node.Active && button.Area.Contains(World.Input.Primary.Place))
                return button.myItem;
        }
        return null;
    }

    void UnlockWithFirstWave()
    {
        if (GameData.Instance.CurrentWave > 0 && !IsTrial)
            ShowButton();
    }

    /// <summary>Shows how many more power-ups the battle allows, but only in the tournament.</summary>
    void ShowNumberItem()
    {
        allowance.Active = StartGameData.selectedMode == GameMode.TOURNAMENT;
        ItemLb.Write($"{NumberItem}");
    }

    void ShowArmed(bool isArmed)
    {
        selectedImage.Active = isArmed;
        myImage.Node.Active = isArmed;
        book.Active = !isArmed;
    }

    void StopListening()
    {
        EventManager.TargetDone -= EventManager_TargetDone;
        EventManager.UIStateChanged -= RestoreState;
    }
}
