namespace Lampway;

/// <summary>Manages the buttons at the screen's edge that call the next wave, near the gates where enemies enter the map.</summary>
public class StartButtonManager : SceneService<StartButtonManager>
{
    /// <summary>Gates that are nearer to each other than this share a button. In world units.</summary>
    const float Together = 1;

    public StartWaveButton button = null!;

    readonly List<StartWaveButton> _buttons = [];
    bool _canShowButton = true;

    /// <summary>All buttons that call the next wave, shown or not, by the number of their gate.</summary>
    public IReadOnlyList<StartWaveButton> btnInUsed => _buttons;

    public override void Created()
    {
        base.Created();
        World.Screen.Resized += PinAnew;
    }

    public override void Destroyed()
    {
        base.Destroyed();
        World.Screen.Resized -= PinAnew;
    }

    public void RegisterButton(Vector3 position, int id)
    {
        _buttons.Add(button.Node.Copy(Node).Get<StartWaveButton>()!);
        _buttons[^1].Init(position, id);
    }

    public void ShowButton(int id, float duration)
    {
        if (_canShowButton)
            _buttons.Find(it => it.id == id)?.Show(duration);
    }

    /// <summary>
    /// Merges buttons whose gates are close together, and keeps the one with the most dangerous enemy.
    /// Of the buttons that are left, only the first shows the gold for an early call.
    /// </summary>
    public void SortAllBtn()
    {
        for (var i = 0; i < _buttons.Count; i++)
        {
            for (var j = i + 1; j < _buttons.Count; j++)
            {
                var one = _buttons[i];
                var other = _buttons[j];
                if (!one.IsShown || !other.IsShown || Vector3.Distance(one.TargetPosition, other.TargetPosition) >= Together)
                    continue;

                if (one.EnemyIcon > other.EnemyIcon)
                    one.MergeGates(other);
                else
                    other.MergeGates(one);
            }
        }

        var first = _buttons.Find(it => it.IsShown);
        _buttons.ForEach(it => it.look.TellsBonus = it == first);
    }

    public void HideAllBtn() => _buttons.ForEach(it => it.Hide());

    [Kept] public void SetCanShowButton(bool isShow) => _canShowButton = isShow;

    /// <summary>Places the buttons for a new window size. Closes them first, because the card of an open one would stay behind.</summary>
    void PinAnew()
    {
        foreach (var button in _buttons)
        {
            button.Close();
            button.look.PinFor(button.TargetPosition);
        }
    }
}
