namespace Lampway;

/// <summary>Where a battle's soldiers come from, and wait once they have left the field.</summary>
public class SoldierSpawner : Spawner<SoldierSpawner, Soldier>
{
    /// <summary>The caller places it, and calls its <c>Init</c>.</summary>
    public Soldier? GetSoldier(int id) => Get(id);

    public void PushSoldier(Soldier soldier) => Push(soldier);

    protected override string TemplateOf(int id) => PrefabPathUtils.Soldier(id);

    protected override void Made(Soldier soldier) => EventManager.OnSoldierObjectCreated(soldier);
}
