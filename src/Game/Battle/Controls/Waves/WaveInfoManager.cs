namespace Lampway;

/// <summary>The card beside an opened call-wave button: who comes through its gates, how many, and who comes by the other roads meanwhile.</summary>
public class WaveInfoManager : Component
{
    /// <summary>Screen units from the middle of the button to its rim.</summary>
    const float Reach = 42;
    const int Columns = 2;
    const float GrowSeconds = .18f, FadeSeconds = .1f;

    public WaveInfoUnit template = null!;
    public Box box = null!;
    public Group group = null!;
    public Stack entries = null!, others = null!;
    public Node othersTitle = null!;

    /// <summary>Each kind with its number, in the order in which the kinds first come in the next wave.</summary>
    public static List<(int Id, int Count)> GetEnemyQuanlities(List<int> gates) => Count(enemy => gates.Contains(enemy.gate));

    public void ShowWaveInfo(Vector2 button, List<int> gates)
    {
        World.Tweens.Stop(group);
        (Node.Active, group.alpha) = (true, 1);
        Fill(entries, GetEnemyQuanlities(gates));
        Fill(others, Count(enemy => !gates.Contains(enemy.gate)));
        othersTitle.Active = others.Node.Active;
        box.LayOut();
        box.offset = CardPlace.Beside(new(button - new Vector2(Reach), button + new Vector2(Reach)), box.Area.Size, TowerOption.Instance.Room, near: button);
        Node.Scale = new Vector2(.6f);
        Node.ScaleTo(1, GrowSeconds).Ease(Ease.OutBack).RealTime();
    }

    public void Hide() => group.FadeTo(0, FadeSeconds).RealTime().OnDone(() => Node.Active = false);

    static List<(int Id, int Count)> Count(Func<EnemySpawnInfo, bool> isMeant)
    {
        var wave = GameData.Instance.GetListEnemyStartInfoByWave(GameData.Instance.CurrentWave) ?? [];
        return [.. wave.GroupBy(enemy => enemy.id).Select(kind => (kind.Key, Count: kind.Count(isMeant))).Where(kind => kind.Count > 0)];
    }

    void Fill(Stack list, List<(int Id, int Count)> kinds)
    {
        (list.columns, list.Node.Active) = (Math.Clamp(kinds.Count, 1, Columns), kinds.Count > 0);
        while (list.Node.Children.Count < kinds.Count)
            template.Node.Copy(list.Node);
        for (var i = 0; i < list.Node.Children.Count; i++)
        {
            var unit = list.Node.Children[i];
            unit.Active = i < kinds.Count;
            if (unit.Active)
                unit.Get<WaveInfoUnit>()!.Init(kinds[i].Id, kinds[i].Count);
        }
    }
}

/// <summary>One kind of enemy on that card.</summary>
public class WaveInfoUnit : Component
{
    public Image icon = null!;
    public Text quantity = null!;
    public Node fast = null!;

    public void Init(int id, int count)
    {
        fast.Active = ConfigStatics.IsFast(id);
        icon.picture = BaseData.Instance.GetImageFromResources(PathUtils.EnemyMiniIcon(id));
        quantity.Write($"x {count}");
    }
}
